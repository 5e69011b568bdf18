import { useState } from 'react';
import { BaseInput, type BaseInputProps } from '@/ui/inputs/BaseInput';

/** Rounds a number: "2.5" becomes "3", and "1,250" becomes "1250". Any other text stays unchanged. */
export const toWhole = (text: string) => {
  if (/^[1-9]\d{0,2},\d{3}$/.test(text)) return text.replace(/\D/, '');
  if (!/^\d*[.,]\d*$/.test(text)) return text;
  return /\d/.test(text) ? String(Math.round(Number(text.replace(',', '.')))) : '';
};

/**
 * Passes only whole numbers to the parent, but shows the typed text until the field loses the focus. If the field removed the
 * decimal point at once, a user who types "2.5" would get 25.
 */
export const WholeNumberInput = ({ value = '', onChangeText, onBlur, ...rest }: BaseInputProps) => {
  const [typed, setTyped] = useState('');
  return (
    <BaseInput
      {...rest}
      onBlur={(event) => {
        setTyped('');
        onBlur?.(event);
      }}
      onChangeText={(text) => {
        setTyped(text);
        onChangeText?.(toWhole(text));
      }}
      value={toWhole(typed) === value ? typed : value}
    />
  );
};
