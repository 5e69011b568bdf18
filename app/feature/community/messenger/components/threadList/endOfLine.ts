import type { TextStyle } from 'react-native';

/** Empty, because phones only need `numberOfLines`. */
export const endsAfterWord: TextStyle = {};
