/*
 * Fixes the three colours of a pressable row for lists on the grey settings background. They come
 * after the spread props, so a caller's own `color`, `hoverColor` or `pressedColor` has no effect.
 */
import type { ReactNode } from 'react';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { RowTouchable, type RowTouchableProps } from '@/ui/list/RowTouchable';

const { highlightColor, settingsBackgroundReimagine } = colorTable.colors;

/** Makes a row on a grey background pressable. */
export const ListTouchableReimagine = (props: RowTouchableProps & { children?: ReactNode }) => (
  <RowTouchable
    {...props}
    color={settingsBackgroundReimagine}
    hoverColor={colors.gray[200]}
    pressedColor={highlightColor}
  />
);
