import type { TextStyle } from 'react-native';

/** Only browsers need styles for cutting a one-line text. On phones, `numberOfLines` is enough. */
export const endsAfterWord: TextStyle = {};
