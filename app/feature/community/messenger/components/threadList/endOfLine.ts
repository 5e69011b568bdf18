import type { TextStyle } from 'react-native';

/** Empty, because `numberOfLines` is enough on phones. Only browsers need further styles. */
export const endsAfterWord: TextStyle = {};
