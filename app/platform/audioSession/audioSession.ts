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
  // Wait until the players are silent, because iOS refuses to end the audio session while there is sound. A player that was
  // just paused needs a moment for that.
  await new Promise((resolve) => setTimeout(resolve, 250));
  if (!claims.size) await setIsAudioActiveAsync(false);
});
