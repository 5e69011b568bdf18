import { useColorScheme } from 'react-native';

/** Sheets follow the phone's colour scheme, not the app's theme. */
export const useIsDark = () => useColorScheme() === 'dark';
