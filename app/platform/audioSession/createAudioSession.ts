import type { AudioSession, OtherSound, SoundUse } from './types';

export type Claim = { others: OtherSound; use?: SoundUse };

export const interruptionModes = { stop: 'doNotMix', duck: 'duckOthers', mix: 'mixWithOthers' } as const;

/** Creates an audio session. `share` applies the claims to the phone; they are in order, oldest first. */
export const createAudioSession = (share: (claims: ReadonlySet<Claim>) => Promise<void>): AudioSession => {
  const claims = new Set<Claim>();
  let settled: Promise<void> = Promise.resolve();
  /**
   * Runs one `share` at a time, so that the latest claims are applied last. During a phone call the system refuses them. Ignore
   * that error, because players can still play.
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
