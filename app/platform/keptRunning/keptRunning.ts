import type { KeptRunning } from './types';

/** Does nothing: iOS gives the app a short time in the background, and there is no way to ask for more. */
export const keptRunning: KeptRunning = {
  begin: () => ({ report: () => undefined, end: () => undefined }),
  beginCall: () => () => undefined,
  expire: () => undefined,
  stop: async () => undefined,
};
