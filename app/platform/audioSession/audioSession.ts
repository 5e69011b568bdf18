import { setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';
import { system } from '@/platform/system/system';
import type { AudioSession, OtherSound } from './types';

type Claim = { others: OtherSound; isForRecording: boolean };

/** Oldest first. */
const claims = new Set<Claim>();
const interruptionModes = { stop: 'doNotMix', duck: 'duckOthers', mix: 'mixWithOthers' } as const;

const share = async () => {
  const all = [...claims];
  const latest = all.at(-1);
  if (latest) {
    await setAudioModeAsync({
      playsInSilentMode: true,
      interruptionMode: interruptionModes[latest.others],
      // Without it a recording that runs is ended.
      allowsRecording: all.some(({ isForRecording }) => isForRecording),
    });
  }
  // On Android the players claim and release the sound themselves.
  if (!system.isIOS) return;
  if (latest) return setIsAudioActiveAsync(true);
  // The phone refuses as long as there is sound, and a player that was just paused needs a moment to fall silent.
  await new Promise((resolve) => setTimeout(resolve, 250));
  if (!claims.size) await setIsAudioActiveAsync(false);
};

let settled: Promise<void> = Promise.resolve();
/** One step after the other, for the last to count. During a call the phone refuses, and what plays does so without. */
const shareInTurn = () => {
  settled = settled.then(share).catch(() => undefined);
};

export const audioSession: AudioSession = {
  claim(others, isForRecording = false) {
    const claim = { others, isForRecording };
    claims.add(claim);
    shareInTurn();
    return () => {
      if (claims.delete(claim)) shareInTurn();
    };
  },
  settled: () => settled,
};
