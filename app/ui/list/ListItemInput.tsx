import { InputRow } from '@/ui/list/InputRow';

type Props = {
  title?: string;
  /** If this is empty or 0, the field shows the placeholder. */
  value?: string | number;
  placeholder?: number;
  autoFocus?: boolean;
  disabled?: boolean;
  wholeNumber?: boolean;
  onChange?: (text: string) => void;
};

const isNumber = (text: string) => !text || /^\d*\.?\d*$/.test(String(Number(text)));

/** A row with a field for an amount. Input that isn't a number is ignored. */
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
