/*
 * Renders the pickers as a user sees them, taps days by their screen reader labels, and checks
 * what the callbacks receive. The clock is fixed at 10 March 2025, so "today", the opening month
 * and the limits are the same in each run. The callbacks and the alert spy are shared by the tests
 * and are cleared before each one.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import * as redux from 'react-redux';
import { alert } from '@/platform/alert/alert';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { buildMarkedDates } from '@/ui/calendar/marking';
import { XolCalendarPicker } from '@/ui/calendar/reimagine/XolCalendarPicker';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { DatePickerContext, defaultDatePicker } from '@/ui/pickers/repeat/DatePickerContext';
import { Coverable, CoversProvider } from '@/ui/screen/Cover';

// Jest moves this call above the imports, so the factory has to load the library's mock with
// `require`.
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

const onDatesPicked = jest.fn();
const onRequestClose = jest.fn();
/**
 * Replaces the real message, so that tests can read its title from the recorded calls.
 */
const showAlert = jest.spyOn(alert, 'show').mockImplementation();
const callbacks = { visible: true, onDatesPicked, onRequestClose };

beforeEach(() => {
  // Clears the recorded calls but keeps the empty implementation of the alert spy.
  jest.clearAllMocks();
  // Months count from zero, so 2 is March. The day is a Monday, which the repeat tests depend on.
  jest.useFakeTimers({ now: new Date(2025, 2, 10, 15) });
});
afterEach(() => jest.useRealTimers());

/** Returns days of March 2025. */
const march = (...days: number[]) => days.map((day) => `2025-03-${`${day}`.padStart(2, '0')}`);
/**
 * The space before the number keeps 2 from also matching 12.
 */
const day = (number: number) => screen.getByLabelText(new RegExp(` ${number} March 2025`));
const tap = (...days: number[]) => {
  for (const number of days) fireEvent.press(day(number));
};
/**
 * Counts selected days by their label, so it also covers days between the two ends of a range.
 */
const picked = () => screen.queryAllByLabelText(/ March 2025 selected/).length;
const press = (text: string) => fireEvent.press(screen.getByText(text));
const isDisabled = (name: string) => screen.getByRole('button', { name }).props.accessibilityState.disabled;

test("screen readers can't reach the content behind an open picker", () => {
  const draw = (visible: boolean) => (
    <CoversProvider>
      <Coverable>
        <Text>Below</Text>
      </Coverable>
      <CalendarPicker {...callbacks} mode="pick" visible={visible} />
    </CoversProvider>
  );
  renderIn(draw(true));
  expect(screen.queryByText('Below')).toBeNull();
  // `getByText` throws if it finds nothing, so the last line checks that closing the picker makes
  // the content reachable again.
  screen.rerender(draw(false));
  screen.getByText('Below');
});

test('consecutive days form a band, also when the clocks change', () => {
  const bands = (days: string[]) =>
    Object.values(buildMarkedDates(days, 'blue')).map(({ startingDay, endingDay }) => [startingDay, endingDay]);
  // Clocks change on 9 March in the US and on 30 March in the EU, so neighbouring days there
  // aren't 24 hours apart. 2 April stands alone because 1 April is missing, so it both starts and
  // ends a band.
  expect(bands(['2025-03-08', '2025-03-09', '2025-03-10', '2025-03-30', '2025-03-31', '2025-04-02'])).toEqual([
    [true, false],
    [false, false],
    [false, true],
    [true, false],
    [false, true],
    [true, true],
  ]);
});

test('the second tap extends a range forwards or backwards, and the third one clears it', () => {
  renderIn(<CalendarPicker {...callbacks} closePickerOnNext={false} maxDate="" minDate="" mode="range" />);
  // Without limits the span is 0, and the subtitle adds 1.
  screen.getByText('Select up to 1 day');
  expect(isDisabled('Apply')).toBe(true);
  tap(12, 14);
  press('Apply');
  expect(onDatesPicked).toHaveBeenLastCalledWith(march(12, 13, 14));
  tap(20);
  expect([picked(), isDisabled('Apply')]).toEqual([0, true]);
  // The second tap is earlier than the first, so 12 becomes the start and 14 stays the end.
  tap(14, 12);
  press('Apply');
  expect(onDatesPicked).toHaveBeenLastCalledWith(march(12, 13, 14));
  expect(onRequestClose).not.toHaveBeenCalled();
});

test("a range with a maximum length can't end after it", () => {
  renderIn(<CalendarPicker {...callbacks} maxDate="" maxRangeDays={5} minDate="" mode="range" />);
  // The tap on 12 limits the list to 12 to 17 March, five days after the start. So 11 and 18 are
  // ignored, and one day stays selected.
  tap(12, 11, 18);
  expect(picked()).toBe(1);
  // 12 to 17 March are six days, because the maximum counts the days after the first one.
  tap(17);
  expect(picked()).toBe(6);
  // After the range is cleared, a new range can't begin before today.
  tap(20, 9);
  expect(picked()).toBe(0);
  // Reset selects today and the six days after it.
  press('Reset');
  press('Apply');
  expect(onDatesPicked).toHaveBeenLastCalledWith(march(10, 11, 12, 13, 14, 15, 16));
  expect(onRequestClose).toHaveBeenLastCalledWith({ isSaved: false });
});

test("a club's range can't begin outside the allowed days", () => {
  // The dates are 89 calendar days apart, and the subtitle adds 1. The late and early hours leave
  // just 88 full days between them, so counting elapsed time would give a smaller number.
  const limits = { minDate: new Date(2024, 11, 11, 23), maxDate: new Date(2025, 2, 10, 1) };
  renderIn(<XolCalendarPicker {...callbacks} {...limits} mode="range" />, { look: 'redesigned' });
  screen.getByText('Select up to 90 days');
  tap(11);
  expect(picked()).toBe(0);
  tap(10);
  expect(picked()).toBe(1);
});

test('selecting another day replaces the first one', () => {
  renderIn(<CalendarPicker {...callbacks} dates={march(10, 11)} mode="select" />);
  tap(13, 14);
  press('Apply');
  expect(onDatesPicked.mock.calls).toEqual([[march(14)]]);
});

test('an item moves to the day that was tapped last', () => {
  const dispatch = jest.fn();
  jest.spyOn(redux, 'useDispatch').mockReturnValue(dispatch);
  const item = { type: 'cardio', id: 15, date: '2025-03-10' } as const;
  // Without a `mode`, the picker shows the page that moves an item.
  renderIn(<CalendarPicker itemToMove={item} onRequestClose={onRequestClose} visible />);
  screen.getByText('Today');
  tap(13, 14);
  press('Move');
  // The payload keeps the item's old date next to the new one.
  expect(dispatch.mock.calls).toEqual([
    [{ type: 'MOVE_ITEM', payload: { ...item, newDate: '2025-03-14', showInfoBlock: false } }],
  ]);
  expect(onRequestClose).toHaveBeenLastCalledWith({ isMoved: true });
});

describe('several days', () => {
  test('are returned in order, without unavailable days', () => {
    renderIn(<CalendarPicker {...callbacks} dates={march(12)} disabledDates={march(20)} mode="pick" />);
    // Starting from 12, the taps add 14 and 13, remove 12 again, and get a message for 20.
    tap(14, 13, 12, 20);
    expect(showAlert.mock.calls).toMatchObject([[{ title: 'Date not available' }]]);
    press('Save');
    expect([onDatesPicked.mock.calls, onRequestClose.mock.calls]).toEqual([[[march(13, 14)]], [[{ isSaved: true }]]]);
  });

  test('must include at least one, unless no day is required', () => {
    const picker = (requireDate: boolean) => <CalendarPicker {...callbacks} mode="pick" requireDate={requireDate} />;
    const { rerender } = renderIn(picker(true));
    press('Save');
    expect([showAlert.mock.calls.length, onDatesPicked.mock.calls]).toEqual([1, []]);
    // The same picker stays mounted, and now an empty selection is passed on as an empty list.
    rerender(picker(false));
    press('Save');
    expect(onDatesPicked.mock.calls).toEqual([[[]]]);
  });

  test('can be limited to the marked days', () => {
    renderIn(<CalendarPicker {...callbacks} markedDates={march(12, 13)} mode="add" />);
    // 11 isn't marked, so its tap does nothing and shows no message.
    tap(11, 12);
    press('Save');
    expect(onDatesPicked.mock.calls).toEqual([[march(12)]]);
  });

  test('follow changes of the unavailable days only on club screens', () => {
    const [classic, club] = [CalendarPicker, XolCalendarPicker].map((Picker) => {
      const picker = (...disabled: number[]) => (
        <Picker {...callbacks} disabledDates={march(...disabled)} mode="pick" />
      );
      const { rerender, unmount } = renderIn(picker(12));
      // 12 is unavailable when the picker mounts and becomes available here, before the tap.
      rerender(picker());
      tap(12);
      const count = picked();
      unmount();
      return count;
    });
    // `PickDates` keeps the lists from its first render, so the classic picker still refuses 12.
    expect([classic, club]).toEqual([0, 1]);
  });
});

describe('a repeat', () => {
  // Any `repeat` other than 0 makes the picker save the repeated days instead of the tapped ones.
  const weekly = { ...defaultDatePicker.options, repeat: 1, repeatFor: 1 };
  const pick = (repeatOn: number[], dates: string[]) =>
    renderIn(
      <DatePickerContext value={{ ...defaultDatePicker, options: { ...weekly, repeatOn } }}>
        <CalendarPicker {...callbacks} dates={dates} mode="pick" />
      </DatePickerContext>,
    );

  test('returns its days instead of the selected day', () => {
    pick([1, 3], march(10));
    press('Save');
    // From Monday 10 March, weekdays 1 and 3 give the Mondays and Wednesdays of two weeks.
    expect(onDatesPicked.mock.calls).toEqual([[march(10, 12, 17, 19)]]);
  });

  test('can be saved again unchanged, but not with other days', () => {
    pick([1, 3], march(10, 12, 17, 19));
    expect(isDisabled('Save')).toBe(false);
    // Removing 12 leaves three days, which are neither a single day nor the whole repeat.
    tap(12);
    expect(isDisabled('Save')).toBe(true);
  });

  test("without a weekday can't be saved", () => {
    // One selected day keeps Save enabled, but the repeat yields no days, so the press shows the
    // message and the picker stays open.
    pick([], march(10));
    press('Save');
    expect(showAlert.mock.calls).toMatchObject([[{ title: 'Please select a date.' }]]);
    expect([onDatesPicked.mock.calls, onRequestClose.mock.calls]).toEqual([[], []]);
  });
});
