import type { TextInput } from 'react-native';
import { KeyboardController } from 'react-native-keyboard-controller';
import { system } from '@/platform/system/system';

/**
 * Gives a field the focus and opens the keyboard. On Android the back button closes the keyboard but leaves the focus in the
 * field, and then `focus` does nothing.
 */
export const writeIn = (field: TextInput | null) => {
  if (system.isAndroid && field?.isFocused()) KeyboardController.setFocusTo('current');
  else field?.focus();
};
