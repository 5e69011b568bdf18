/** What happens to the sound of other apps while this app plays or records: it stops, gets quieter, or goes on. */
export type OtherSound = 'stop' | 'duck' | 'mix';

/** The purpose for which the app uses the audio. Missing for short sounds. */
export type SoundUse = 'recording' | 'video' | 'call';

/**
 * The phone's audio, which all apps share. To play or record, call `claim`, and call the returned function when done. After the
 * last release, the music of other apps goes on as before. If there are several claims, the latest one decides what happens to
 * the sound of other apps. The app's players for sounds and videos call `claim` by themselves.
 */
export type AudioSession = {
  claim: (others: OtherSound, use?: SoundUse) => () => void;
  /** Resolves when all claims and releases so far have taken effect. */
  settled: () => Promise<void>;
  /** Applies all current claims again. Call this after other code has changed the phone's audio mode. */
  restore: () => void;
};
