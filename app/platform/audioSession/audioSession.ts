import { setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';
import { system } from '@/platform/system/system';
import type { AudioSession } from './types';

const claims = new Set<symbol>();
let settled: Promise<void> = Promise.resolve();

/** One step after the other, for the last to count. During a call the phone refuses, and what plays does so without. */
const inTurn = (step: () => Promise<void>) => {
  settled = settled.then(step).catch(() => undefined);
};

const activate = (isExclusive: boolean) => async () => {
  const interruptionMode = isExclusive ? 'doNotMix' : 'mixWithOthers';
  await setAudioModeAsync({ playsInSilentMode: true, interruptionMode });
  await setIsAudioActiveAsync(true);
};
const deactivate = async () => {
  // The phone refuses as long as there is sound, and a player that was just paused needs a moment to fall silent.
  await new Promise((resolve) => setTimeout(resolve, 250));
  if (!claims.size) await setIsAudioActiveAsync(false);
};

export const audioSession: AudioSession = {
  claim: (isExclusive) => {
    // On Android the players claim and release the sound themselves.
    if (!system.isIOS) return () => undefined;
    const claim = Symbol();
    claims.add(claim);
    inTurn(activate(isExclusive));
    return () => {
      claims.delete(claim);
      if (!claims.size) inTurn(deactivate);
    };
  },
};
