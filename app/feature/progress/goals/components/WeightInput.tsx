import { isWeightValid } from '@/ui/inputs/inputValidators';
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

/** A row for a body weight. What can't be one empties it. */
export const WeightInput = ({
  label = '',
  value = 0,
  placeholder = '',
  onChange,
  autoFocus = false,
  units,
  maxLength = 6,
}: Props) => (
  <InputRow
    autoFocus={autoFocus}
    keyboardType="decimal-pad"
    maxLength={maxLength}
    onChangeText={(typed) => {
      // Many a keypad has a comma in place of the point.
      const text = typed.replace(',', '.');
      onChange?.(isWeightValid(text) ? text : '');
    }}
    placeholder={placeholder}
    testID={getTestID(TEST_ID.GOALS.WEIGHT_GOAL.INPUT, label)}
    title={label}
    unit={units}
    value={value ? String(value) : ''}
  />
);
