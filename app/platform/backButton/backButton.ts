/*
 * Connects handlers to the phone's back button.
 */
import { BackHandler, DeviceEventEmitter } from 'react-native';
import type { BackButton } from './types';

export const backButton: BackButton = {
  onPress(handler) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
    return () => subscription.remove();
  },
  // Emits the event that `BackHandler` itself listens for on Android, so handlers run as after a
  // real press.
  press: () => DeviceEventEmitter.emit('hardwareBackPress'),
  follow: () => () => undefined,
};
