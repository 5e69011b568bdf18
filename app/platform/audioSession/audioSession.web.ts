import type { AudioSession } from './types';

/** In the browser each player shares the sound by itself. */
export const audioSession: AudioSession = {
  claim: () => () => undefined,
  settled: async () => undefined,
  restore: () => undefined,
};
