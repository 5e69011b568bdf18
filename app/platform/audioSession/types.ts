/** What the sound of other apps does meanwhile: it stops, is turned down, or goes on beside ours. */
export type OtherSound = 'stop' | 'duck' | 'mix';

/** What the sound is for, where it isn't a clip. */
export type SoundUse = 'recording' | 'video' | 'call';

/**
 * The phone's sound, of which every app gets its share. Who plays or records something claims it and calls what it is
 * given when done: with the last claim gone, the music of other apps goes on as before. The claim made last counts.
 * Sounds and videos do so by themselves.
 */
export type AudioSession = {
  claim: (others: OtherSound, use?: SoundUse) => () => void;
  /** What was claimed and released so far has taken effect. */
  settled: () => Promise<void>;
  /** Something else has changed what the phone does for the claims. */
  restore: () => void;
};
