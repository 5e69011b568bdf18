import type { TextInput } from 'react-native';

/** A browser's keyboard comes and goes with the focus. */
export const writeIn = (field: TextInput | null) => field?.focus();
