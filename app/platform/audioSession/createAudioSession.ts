import type { AudioSession, OtherSound, SoundUse } from './types';

export type Claim = { others: OtherSound; use?: SoundUse };

export const interruptionModes = { stop: 'doNotMix', duck: 'duckOthers', mix: 'mixWithOthers' } as const;

/**
 * Creates an audio session. `share` changes the phone's audio mode to suit all current calls of `claim`, which it gets in their
 * order, oldest first.
 */
export const createAudioSession = (share: (claims: ReadonlySet<Claim>) => Promise<void>): AudioSession => {
  const claims = new Set<Claim>();
  let settled: Promise<void> = Promise.resolve();
  /**
   * Runs one `share` at a time, so that the latest claims are applied last. Ignores errors, because the system refuses a change
   * during a phone call, but players can still play.
   */
  const shareInTurn = () => {
    settled = settled.then(() => share(claims)).catch(() => undefined);
  };
  return {
    claim(others, use) {
      const claim = { others, use };
      claims.add(claim);
      shareInTurn();
      return () => {
        if (claims.delete(claim)) shareInTurn();
      };
    },
    settled: () => settled,
    restore() {
      if (claims.size) shareInTurn();
    },
  };
};
