import type { TextInput } from 'react-native';
import { KeyboardController } from 'react-native-keyboard-controller';
import { system } from '@/platform/system/system';

/**
 * Gives a field the focus and the keyboard, for whoever presses something else to write in it. Android's "back" puts the keyboard
 * away and leaves the field the focus, and then `focus` does nothing.
 */
export const writeIn = (field: TextInput | null) => {
  if (system.isAndroid && field?.isFocused()) KeyboardController.setFocusTo('current');
  else field?.focus();
};
