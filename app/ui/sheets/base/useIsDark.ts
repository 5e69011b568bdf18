import { useColorScheme } from 'react-native';

/** True if the device is in dark mode. Sheets follow the device, not the app's theme. */
export const useIsDark = () => useColorScheme() === 'dark';
