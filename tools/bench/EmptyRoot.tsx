import '@gorhom/bottom-sheet';
import '@gorhom/portal';
import '@react-native-async-storage/async-storage';
import '@react-native-community/netinfo';
import '@react-navigation/bottom-tabs';
import '@react-navigation/stack';
import '@reduxjs/toolkit';
import 'axios';
import 'expo-audio';
import 'expo-camera';
import 'expo-font';
import 'expo-image';
import 'expo-notifications';
import 'expo-video';
import 'react-native-calendars';
import 'react-native-popup-menu';
import 'react-native-reanimated';
import 'react-native-safe-area-context';
import 'react-native-svg';
import 'react-redux';
import 'rxjs';
import { Text } from 'react-native';

/** An app of the same libraries that does nothing: what the real one's start is measured against. */
export function Root() {
  return <Text testID="first">Nothing</Text>;
}
