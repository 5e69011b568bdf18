import type { TextStyle } from 'react-native';

/** Empty, because only browsers need these styles. On phones, `numberOfLines` is enough. */
export const endsAfterWord: TextStyle = {};
