import type { TextStyle } from 'react-native';

/** Phones need no more than `numberOfLines`. */
export const endsAfterWord: TextStyle = {};
