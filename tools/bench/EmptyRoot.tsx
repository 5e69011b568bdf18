// These imports stay as they were when the goal was set, so that results remain comparable. The app itself no longer loads
// Reanimated and axios at its start.
import '@gorhom/portal';
import '@react-native-async-storage/async-storage';
import '@react-navigation/native';
import '@react-navigation/stack';
import '@reduxjs/toolkit';
import 'axios';
import 'dayjs';
import 'expo-constants';
import 'expo-font';
import 'expo-screen-orientation';
import 'expo-splash-screen';
import 'react-native-popup-menu';
import 'react-native-reanimated';
import 'react-native-safe-area-context';
import 'react-native-screens';
import 'react-redux';
import 'reselect';
import 'rxjs';
import { Text } from 'react-native';

/** Libraries that the real app contains but loads later. */
export const later = () => [
  require('@gorhom/bottom-sheet'),
  require('@react-navigation/bottom-tabs'),
  require('expo-audio'),
  require('expo-calendar'),
  require('expo-camera'),
  require('expo-contacts'),
  require('expo-file-system'),
  require('expo-image-manipulator'),
  require('expo-image-picker'),
  require('expo-location'),
  require('expo-media-library'),
  require('expo-notifications'),
  require('expo-video'),
  require('lottie-web'),
  require('react-native-calendars'),
  require('react-native-svg'),
  require('zxing-wasm'),
];

/** An app with the same libraries that does nothing. The benchmark compares the real app's start with its start. */
export function Root() {
  return <Text>Nothing</Text>;
}
