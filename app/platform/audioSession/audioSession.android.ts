import { type AudioPlayer, createAudioPlayer, setAudioModeAsync, setIsAudioActiveAsync } from 'expo-audio';
import { createAudioSession, interruptionModes } from './createAudioSession';
import { freePlayer } from './freePlayer';
import type { OtherSound } from './types';

/**
 * A silent clip that plays in a loop. Android gives an app the audio focus only while one of its players plays. Without the
 * clip, music of other apps would get louder between two spoken cues, and would go on during recordings and speech.
 */
let silence: AudioPlayer | undefined;
let shared: OtherSound | undefined;

export const audioSession = createAudioSession(async (claims) => {
  const all = [...claims];
  // Videos and calls take the audio focus by themselves. Don't set an audio mode during a call, because the call's sound would
  // move to another output.
  const isInCall = all.some(({ use }) => use === 'call');
  const others = isInCall ? undefined : all.findLast(({ use }) => use !== 'video')?.others;
  if (others === shared) return;
  shared = others;
  if (silence) freePlayer(silence);
  silence = undefined;
  if (!others) {
    // Tell Android that the app no longer needs the audio. Otherwise a player that was stopped before it had begun to play
    // would keep other apps silent.
    await setIsAudioActiveAsync(false);
    return setIsAudioActiveAsync(true);
  }
  await setAudioModeAsync({ playsInSilentMode: true, interruptionMode: interruptionModes[others] });
  if (others === 'mix') return;
  silence = createAudioPlayer(require('@/assets/sounds/voices/silence.mp3'), { keepAudioSessionActive: true });
  silence.loop = true;
  silence.play();
});
