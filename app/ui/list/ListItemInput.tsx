import { InputRow } from '@/ui/list/InputRow';

type Props = {
  title?: string;
  /** An empty one, like 0, lets the placeholder show. */
  value?: string | number;
  placeholder?: number;
  autoFocus?: boolean;
  disabled?: boolean;
  wholeNumber?: boolean;
  onChange?: (text: string) => void;
};

const isNumber = (text: string) => !text || /^\d*\.?\d*$/.test(String(Number(text)));

/** A row for an amount. What isn't a number is dropped. */
export const ListItemInput = ({
  title = '',
  value = '',
  placeholder = 2400,
  autoFocus = false,
  disabled = false,
  wholeNumber = false,
  onChange,
}: Props) => (
  <InputRow
    autoFocus={autoFocus}
    disabled={disabled}
    keyboardType="number-pad"
    maxLength={5}
    onChangeText={(typed) => {
      const text = typed.replace(',', '.');
      if (isNumber(text)) onChange?.(text);
    }}
    placeholder={String(placeholder)}
    title={title}
    value={value ? String(value) : ''}
    wholeNumber={wholeNumber}
  />
);
