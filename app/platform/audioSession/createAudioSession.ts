import type { AudioSession, OtherSound, SoundUse } from './types';

export type Claim = { others: OtherSound; use?: SoundUse };

export const interruptionModes = { stop: 'doNotMix', duck: 'duckOthers', mix: 'mixWithOthers' } as const;

/** `share` has the phone do what the claims ask for, which come oldest first. */
export const createAudioSession = (share: (claims: ReadonlySet<Claim>) => Promise<void>): AudioSession => {
  const claims = new Set<Claim>();
  let settled: Promise<void> = Promise.resolve();
  /** One step after the other, for the last to count. During a call the phone refuses, and what plays does so without. */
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
