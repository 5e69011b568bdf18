/*
 * Tests the strip and its calendar dialog through what a user sees and presses. The clock is
 * fixed, so the range of days and all indexes are known numbers. Scrolling is replaced by a spy
 * where it matters, and the tests check the index it was asked for.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { FlatList } from 'react-native';
import { DatePickerModal } from '@/ui/calendar/dayStrip/DatePickerModal';
import { DotMarkCalendar } from '@/ui/calendar/dayStrip/DotMarkCalendar';
import { renderIn } from '@/ui/kit/testing/renderIn';

// Jest lifts this call above the imports, so the factory has to use `require` itself.
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

/**
 * Months count from 0, so this is 15 March 2025. The time of 10:30 tells "now" apart from the
 * start of a day.
 */
const now = new Date(2025, 2, 15, 10, 30);
beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

const onSelectDate = jest.fn();
/**
 * Stands in for a parent: the mock records each call and also updates the state, so the strip
 * renders again with the new day.
 */
const Strip = ({ first = now }) => {
  const [date, setDate] = useState(first);
  onSelectDate.mockImplementation(setDate);
  return <DotMarkCalendar onSelectDate={onSelectDate} selectedCalendarDate={date} />;
};

test('the row contains each day of thirteen months once', () => {
  renderIn(<Strip />);
  // Six months before March 2025 is September 2024. The 365 days up to 1 September 2025 and the 30
  // of that month make 395.
  const days: Date[] = screen.UNSAFE_getByType(FlatList).props.data;
  expect([days[0], days.at(-1), days.length]).toEqual([new Date(2024, 8, 1), new Date(2025, 8, 30), 395]);
});

test('a day can be selected in the row, with the "Today" link or in the calendar', () => {
  const scroll = jest.spyOn(FlatList.prototype, 'scrollToIndex').mockImplementation();
  renderIn(<Strip />);
  fireEvent.press(screen.getByTestId('test:id/day_navigation_date-2025-03-17'));
  expect(onSelectDate).toHaveBeenLastCalledWith(new Date(2025, 2, 17));
  screen.getByText('March 17th');
  screen.getByTestId('test:id/day_navigation_selected_day-2025-03-17');
  // 1 March has index 181 (30 + 31 + 30 + 31 + 31 + 28), so 17 March has 197.
  expect(scroll).toHaveBeenLastCalledWith({ index: 197 });

  fireEvent.press(screen.getByText('Today'));
  // The link passes the current time, whereas a press on a day passes midnight.
  expect(onSelectDate.mock.lastCall[0].getHours()).toBe(10);

  fireEvent.press(screen.getByTestId('test:id/dashboard_open_calendar'));
  fireEvent.press(screen.getByLabelText(/ 30 March 2025/));
  expect(onSelectDate).toHaveBeenLastCalledWith(new Date(2025, 2, 30));
  act(() => jest.advanceTimersByTime(400));
  expect(screen.queryByLabelText(/ 30 March 2025/)).toBeNull();
});

test('the "Today" link works while today is out of view or not selected', () => {
  // The earlier test may have left its spy in place, so its calls are cleared first.
  const scroll = jest.spyOn(FlatList.prototype, 'scrollToIndex').mockClear().mockImplementation();
  renderIn(<Strip />);
  const link = screen.getByRole('button', { name: 'Today' });
  const moveTo = (x: number) =>
    fireEvent.scroll(screen.UNSAFE_getByType(FlatList), { nativeEvent: { contentOffset: { x, y: 0 } } });
  // Today is selected and in view, so the link is disabled and the press does nothing.
  fireEvent.press(link);
  expect(scroll).not.toHaveBeenCalled();
  moveTo(0);
  fireEvent.press(link);
  expect(scroll).toHaveBeenLastCalledWith({ index: 195 });
  // Each day takes 60 points, so this offset puts today, index 195, first again.
  moveTo(195 * 60);
  expect(link).toBeDisabled();
});

test("a selected day outside the row appears in the title, and the row doesn't scroll", () => {
  const scroll = jest.spyOn(FlatList.prototype, 'scrollToIndex').mockClear().mockImplementation();
  // This day would have index 853, far past the last one, 394.
  renderIn(<Strip first={new Date(2027, 0, 2)} />);
  screen.getByText('January 2nd');
  expect(scroll).not.toHaveBeenCalled();
});

test("days after the maximum date can't be selected", () => {
  const selectedDates = jest.fn();
  renderIn(<DatePickerModal maxDate={now} onClose={() => {}} selectedDates={selectedDates} visible />);
  // Presses the day after the limit first, then the limit itself, which can still be selected.
  for (const day of [16, 15]) fireEvent.press(screen.getByLabelText(new RegExp(` ${day} March 2025`)));
  expect(selectedDates.mock.calls).toMatchObject([[{ dateString: '2025-03-15' }]]);
});
