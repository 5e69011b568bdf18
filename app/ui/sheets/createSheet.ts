import { Keyboard } from 'react-native';
import { type Channel, createChannel } from '@/core/channel/createChannel';

/** Tells a shared sheet to open or close. Any code can do this, because the sheet is mounted all the time. */
export type SheetChannel<Data> = Channel<{ open: true; data: Data } | { open: false }>;

const closers: (() => void)[] = [];
/** Closes all shared sheets in every window. */
export const closeSheets = () => {
  for (const close of closers) close();
};

/**
 * Returns `[channel, open, close]` for a new shared sheet. Any code can call `open` and `close`. The sheet itself listens to
 * `channel`, with `useCreateSheet` or `useSheetWithData`.
 */
export const createSheet = <Data = void>() => {
  const channel: SheetChannel<Data> = createChannel();
  const open = (data: Data) => {
    // On iOS the keyboard would cover the sheet.
    Keyboard.dismiss();
    channel.send({ open: true, data });
  };
  const close = () => channel.send({ open: false });
  closers.push(close);
  return [channel, open, close] as const;
};
