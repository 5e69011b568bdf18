import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import type { RepeatOptionsRecord } from '@/feature/schedule/calendar/types';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { defaultDatePicker } from '@/ui/pickers/repeat/DatePickerContext';
import { DatePickerRepeat } from '@/ui/pickers/repeat/DatePickerRepeat';

jest.mock('@gorhom/bottom-sheet', () => require('@/ui/sheets/base/testing/bottomSheet'));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

let saved: RepeatOptionsRecord;
const Block = ({ disabled = false }) => {
  const [options, setOptions] = useState(defaultDatePicker.options);
  saved = options;
  return <DatePickerRepeat disabled={disabled} repeatOptions={options} saveRepeatOptions={setOptions} />;
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const press = (text: string) => {
  fireEvent.press(screen.getByText(text));
  act(() => jest.advanceTimersByTime(300));
};
const choose = (current: string, row: number) => {
  press(current);
  const rows = screen.getAllByText(current, { includeHiddenElements: true });
  fireEvent.scroll(rows.at(-1)!, { nativeEvent: { contentOffset: { x: 0, y: 36 * row } } });
  press('Apply');
};

test('each kind of repeat has its own options, and they start with their defaults', () => {
  renderIn(<Block />);
  expect(screen.queryByText('Every')).toBeNull();
  choose('Never', 1);
  choose('Week', 2);
  press('Select days');
  press('Wednesday');
  press('Monday');
  press('Apply');
  // Shown in the order of the week, not in the order of selection.
  screen.getByText('Mon, Wed');
  expect(saved).toMatchObject({ repeat: 1, every: 2, repeatOn: [3, 1] });

  choose('Weekly', 2);
  expect(saved).toMatchObject({ repeat: 2, every: 0, repeatOn: [] });
  expect(screen.queryByText('Repeat on')).toBeNull();
  screen.getByText('1st');
  choose('Monthly on a date', 3);
  screen.getByText('First Sunday');
});

test('days that were selected but not applied are forgotten', () => {
  renderIn(<Block />);
  choose('Never', 1);
  press('Select days');
  press('Monday');
  press('Close');
  press('Select days');
  press('Friday');
  press('Apply');
  expect(saved.repeatOn).toEqual([5]);
});

test('nothing opens while the repeat is disabled', () => {
  renderIn(<Block disabled />);
  press('Never');
  expect(screen.queryByText('Weekly')).toBeNull();
});
