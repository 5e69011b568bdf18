import type { AudioSession } from './types';

/** Does nothing: in browsers each player handles the sound of other apps by itself. */
export const audioSession: AudioSession = {
  claim: () => () => undefined,
  settled: async () => undefined,
  restore: () => undefined,
};
