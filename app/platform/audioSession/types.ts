/**
 * The phone's sound, of which every app gets its share. Who plays something claims it and calls what it is given when
 * done: with the last claim gone, the music of other apps goes on.
 */
export type AudioSession = {
  /** With `isExclusive`, other apps fall silent; otherwise they play along. */
  claim: (isExclusive: boolean) => () => void;
};
