import { Keyboard } from 'react-native';
import { type Channel, createChannel } from '@/core/channel/createChannel';

/** Opens and closes a sheet that is mounted once for the whole app. */
export type SheetChannel<Data> = Channel<{ open: true; data: Data } | { open: false }>;

const closers: (() => void)[] = [];
/** Closes all shared sheets in every window. */
export const closeSheets = () => {
  for (const close of closers) close();
};

/**
 * Returns the channel, which only the sheet itself uses, and the functions with which any code can open and close the sheet.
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
