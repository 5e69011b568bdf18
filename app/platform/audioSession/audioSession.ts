import { setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';
import { createAudioSession, interruptionModes } from './createAudioSession';

export const audioSession = createAudioSession(async (claims) => {
  const all = [...claims];
  const latest = all.at(-1);
  if (latest) {
    await setAudioModeAsync({
      playsInSilentMode: true,
      interruptionMode: interruptionModes[latest.others],
      // Without it a recording that runs is ended.
      allowsRecording: all.some(({ use }) => use === 'recording' || use === 'call'),
    });
    return setIsAudioActiveAsync(true);
  }
  // The phone refuses as long as there is sound, and a player that was just paused needs a moment to fall silent.
  await new Promise((resolve) => setTimeout(resolve, 250));
  if (!claims.size) await setIsAudioActiveAsync(false);
});
