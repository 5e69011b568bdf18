import { type AudioPlayer, createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';
import { createAudioSession, interruptionModes } from './createAudioSession';
import { freePlayer } from './freePlayer';
import type { OtherSound } from './types';

/**
 * An app has the phone's sound only while one of its players plays. Without this one, music would swell between two words,
 * and go on under a recording and under a voice that reads.
 */
let silence: AudioPlayer | undefined;
let shared: OtherSound | undefined;

export const audioSession = createAudioSession(async (claims) => {
  const all = [...claims];
  // Videos and calls take the sound by themselves, and a call's would be sent elsewhere by what is set here.
  const isInCall = all.some(({ use }) => use === 'call');
  const others = isInCall ? undefined : all.findLast(({ use }) => use !== 'video')?.others;
  if (others === shared) return;
  shared = others;
  if (silence) freePlayer(silence);
  silence = undefined;
  if (!others) {
    // A player that was stopped before it had begun leaves the sound with the app.
    await setIsAudioActiveAsync(false);
    return setIsAudioActiveAsync(true);
  }
  await setAudioModeAsync({ playsInSilentMode: true, interruptionMode: interruptionModes[others] });
  if (others === 'mix') return;
  silence = createAudioPlayer(require('@/assets/sounds/voices/silence.mp3'), { keepAudioSessionActive: true });
  silence.loop = true;
  silence.play();
});
