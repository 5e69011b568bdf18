import { Keyboard } from 'react-native';
import { type Channel, createChannel } from '@/core/channel/createChannel';

/** Leads to a sheet that is mounted once for the whole app. */
export type SheetChannel<Data> = Channel<{ open: true; data: Data } | { open: false }>;

const closers: (() => void)[] = [];
/** Closes whatever is open of them, in every window. */
export const closeSheets = () => {
  for (const close of closers) close();
};

/** Returns the channel, for the sheet alone, and the functions by which any code opens and closes the sheet. */
export const createSheet = <Data = void>() => {
  const channel: SheetChannel<Data> = createChannel();
  const open = (data: Data) => {
    // An iPhone's would lie over the sheet.
    Keyboard.dismiss();
    channel.tell({ open: true, data });
  };
  const close = () => channel.tell({ open: false });
  closers.push(close);
  return [channel, open, close] as const;
};
