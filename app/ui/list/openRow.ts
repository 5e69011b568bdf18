import type { RefObject } from 'react';
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';

type Row = RefObject<SwipeableMethods | null>;

/** The row whose hidden buttons are visible. Only one row is open at a time. */
let openRow: Row | undefined;

export const closeOpenRow = () => openRow?.current?.close();

export const rememberOpenRow = (row: Row) => {
  if (openRow !== row) closeOpenRow();
  openRow = row;
};
export const forgetOpenRow = (row: Row) => {
  if (openRow === row) openRow = undefined;
};
