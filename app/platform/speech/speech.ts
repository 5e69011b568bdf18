import { getAvailableVoicesAsync, speak, stop } from 'expo-speech';
import { Linking } from 'react-native';
import { activity } from '@/platform/restart/activity';
import { system } from '@/platform/system/system';
import type { Speech } from './types';

let language = '';

export const speech: Speech = {
  async prepare(wanted) {
    activity.isNeeded = true;
    // Leave out the country on Android. With it, Android finds no voice for the language, and uses the phone's default voice.
    language = system.isAndroid ? wanted.split('-')[0] : wanted;
    const voices = await getAvailableVoicesAsync();
    // Some Android phones have no speech engine, but a page where the user can install one.
    if (!voices.length && system.isAndroid) await Linking.sendIntent('android.speech.tts.engine.INSTALL_TTS_DATA');
    return voices.some((voice) => voice.language === wanted);
  },
  speak: (text) =>
    new Promise((resolve, reject) => speak(text, { language, onDone: resolve, onStopped: resolve, onError: reject })),
  stop,
};
