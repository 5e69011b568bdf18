/** What the sound of other apps does meanwhile: it stops, is turned down, or goes on beside ours. */
export type OtherSound = 'stop' | 'duck' | 'mix';

/**
 * The phone's sound, of which every app gets its share. Who plays or records something claims it and calls what it is
 * given when done: with the last claim gone, the music of other apps goes on as before. The claim made last counts.
 */
export type AudioSession = {
  claim: (others: OtherSound, isForRecording?: boolean) => () => void;
  /** What was claimed and released so far has taken effect. */
  settled: () => Promise<void>;
};
