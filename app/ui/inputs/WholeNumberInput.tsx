import { useState } from 'react';
import { BaseInput, type BaseInputProps } from '@/ui/inputs/BaseInput';

/** "2.5" is 3, and "1,250" a thousand and more. Any other text stays as it is. */
export const toWhole = (text: string) => {
  if (/^[1-9]\d{0,2},\d{3}$/.test(text)) return text.replace(/\D/, '');
  if (!/^\d*[.,]\d*$/.test(text)) return text;
  return /\d/.test(text) ? String(Math.round(Number(text.replace(',', '.')))) : '';
};

/**
 * Tells a whole number, and shows what was typed until it is left. If it refused the point, those who type "2.5" would have
 * 25.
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
