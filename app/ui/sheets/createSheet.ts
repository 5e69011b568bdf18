import { EventEmitter } from 'expo';

type SheetEvents<Data> = { open: (data: Data) => void; close: () => void };

/** Leads to a sheet that is mounted once for the whole app. What is said while it isn't mounted is lost. */
export type SheetChannel<Data> = InstanceType<typeof EventEmitter<SheetEvents<Data>>>;

const closers: (() => void)[] = [];
/** Closes whatever is open of them, in every window. */
export const closeSheets = () => {
  for (const close of closers) close();
};

/** Returns the channel, for the sheet alone, and the functions by which any code opens and closes the sheet. */
export const createSheet = <Data = void>() => {
  const channel: SheetChannel<Data> = new EventEmitter<SheetEvents<Data>>();
  const open = (data: Data) => channel.emit('open', data);
  const close = () => channel.emit('close');
  closers.push(close);
  return [channel, open, close] as const;
};
