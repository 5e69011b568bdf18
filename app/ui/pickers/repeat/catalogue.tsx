import { useState } from 'react';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { defaultDatePicker } from '@/ui/pickers/repeat/DatePickerContext';
import { DatePickerRepeat } from '@/ui/pickers/repeat/DatePickerRepeat';

const weekly = {
  ...defaultDatePicker.options,
  repeat: 1,
  repeatOn: [1, 3],
  displayOptions: ['repeat', 'every', 'repeatOn', 'repeatFor'],
} satisfies typeof defaultDatePicker.options;

const Repeat = () => {
  const [options, setOptions] = useState<typeof defaultDatePicker.options>(weekly);
  return <DatePickerRepeat repeatOptions={options} saveRepeatOptions={setOptions} />;
};

const Disabled = () => <DatePickerRepeat disabled repeatOptions={weekly} saveRepeatOptions={() => {}} />;

export const entries: CatalogueEntry[] = [
  { title: 'Repeat options', Component: Repeat },
  { title: 'Disabled', Component: Disabled },
];
