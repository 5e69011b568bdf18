import type { TextInput } from 'react-native';

/** In browsers the keyboard opens and closes with the focus. */
export const writeIn = (field: TextInput | null) => field?.focus();
