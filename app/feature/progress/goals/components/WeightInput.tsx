import { readTypedNumber } from '@/ui/inputs/readTypedNumber';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { InputRow } from '@/ui/list/InputRow';

type Props = {
  label?: string;
  value?: string | number | null;
  placeholder?: string;
  onChange?: (text: string) => void;
  autoFocus?: boolean;
  units: 'kg' | 'lbs';
  maxLength?: number;
};

/** A row with a field for a body weight. Text that isn't a number is ignored. */
export const WeightInput = ({
  label = '',
  value = 0,
  placeholder = '',
  onChange,
  autoFocus = false,
  units,
  maxLength = 6,
}: Props) => {
  const shown = value ? String(value) : '';
  return (
    <InputRow
      autoFocus={autoFocus}
      keyboardType="decimal-pad"
      maxLength={maxLength}
      onChangeText={(text) => {
        const weight = readTypedNumber(text, shown);
        if (weight !== undefined) onChange?.(weight);
      }}
      placeholder={placeholder}
      testID={getTestID(TEST_ID.GOALS.WEIGHT_GOAL.INPUT, label)}
      title={label}
      unit={units}
      value={shown}
    />
  );
};
