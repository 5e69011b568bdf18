import { OptionRow } from '@/ui/list/OptionRow';
import { PickerListWithHooks } from '@/ui/pickers/PickerListWithHooks';
import type { PickerChoice } from '@/ui/pickers/types';

type Props = {
  title: string;
  value: number;
  choices: readonly PickerChoice<number>[];
  onChange?: (value: number) => void;
  disabled?: boolean;
  /** The thickness of the line above the row. */
  lineHeight?: number;
};

/** A row whose value is selected from a short list. */
export const ChoiceRow = ({ value, choices, onChange, disabled = !onChange, ...row }: Props) => (
  <PickerListWithHooks data={choices} defaultValue={value} disabled={disabled} onSave={onChange} touchable={false}>
    <OptionRow {...row} disabled={disabled} value={choices.find((one) => one.value === value)?.label} />
  </PickerListWithHooks>
);
