import type { TextInputProps } from 'react-native';

const keyboards: TextInputProps['keyboardType'][] = ['decimal-pad', 'number-pad', 'numeric', 'phone-pad'];
/**
 * Zero in Arabic, Persian, Hindi and Bengali digits. The other digits follow in order. Full-width digits are not among them: a
 * Japanese keyboard on a computer is still composing them, and would write them twice if the field replaced them.
 */
const zeros = [0x06_60, 0x06_f0, 0x09_66, 0x09_e6];

const toLatin = (character: string) => {
  const digit = zeros.map((zero) => character.charCodeAt(0) - zero).find((value) => value >= 0 && value <= 9);
  return digit === undefined ? character : String(digit);
};

/**
 * Returns the field's `onChangeText`. If the field has a number keyboard, it gets "72.5" for "٧٢٫٥": these keyboards can have the
 * digits of the phone's language, which neither the app nor the server can read.
 */
export const readDigits = ({ keyboardType, onChangeText }: TextInputProps): TextInputProps['onChangeText'] =>
  onChangeText && keyboards.includes(keyboardType)
    ? (text) => onChangeText(text.replace('٫', '.').replace(/[^\0-\x7F]/g, toLatin))
    : onChangeText;
