import { setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';
import { createAudioSession, interruptionModes } from './createAudioSession';

export const audioSession = createAudioSession(async (claims) => {
  const all = [...claims];
  const latest = all.at(-1);
  if (latest) {
    await setAudioModeAsync({
      playsInSilentMode: true,
      interruptionMode: interruptionModes[latest.others],
      // Without this option, iOS ends a recording that is running.
      allowsRecording: all.some(({ use }) => use === 'recording' || use === 'call'),
    });
    return setIsAudioActiveAsync(true);
  }
  // iOS refuses to end the audio session while there is sound, and a player that was just paused needs a moment to fall silent.
  await new Promise((resolve) => setTimeout(resolve, 250));
  if (!claims.size) await setIsAudioActiveAsync(false);
});
