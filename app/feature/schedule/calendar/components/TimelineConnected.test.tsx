import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useDispatch } from 'react-redux';
import { DisplayDayMonthFormat, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { type PersonKey, stateOf } from '@/common/testing/people';
import { NO_OP } from '@/core/requests/helpers';
import { TimelineConnected } from '@/feature/schedule/calendar/components/TimelineConnected';
import type { CalendarState } from '@/feature/schedule/calendar/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each<[PersonKey, number]>([
  ['fullClient', 2],
  ['basicClient', 2],
  // Guests of a club book in the club's own system.
  ['prospect', 0],
])('a %s can add something to %i of two days', (key, count) => {
  const tomorrow = dayjs().add(1, 'day');
  const days = { startDate: getAPIFormattedDate(), endDate: getAPIFormattedDate(tomorrow) };
  const calendar = { data: [], ...days } as unknown as CalendarState;
  renderIn(<TimelineConnected getClickAction={() => NO_OP} />, { slices: stateOf(key, { calendar }) });
  expect(screen.getByText(tomorrow.format(DisplayDayMonthFormat))).toBeOnTheScreen();
  expect(screen.queryAllByLabelText(/^Add to /)).toHaveLength(count);
});

const Calendar = () => {
  const dispatch = useDispatch();
  return (
    <>
      <Text onPress={() => dispatch(NO_OP)}>Go on</Text>
      <TimelineConnected getClickAction={() => NO_OP} />
    </>
  );
};

test('days that couldn’t be loaded aren’t shown as free, and no error appears before the first load', () => {
  jest.useFakeTimers();
  const unknown = { data: [], startDate: '', endDate: '', isLoading: false } as unknown as CalendarState;
  const slices = { calendar: unknown };
  renderIn(<Calendar />, { slices });
  const show = (calendar: CalendarState) => {
    slices.calendar = calendar;
    fireEvent.press(screen.getByText('Go on'));
  };
  const wait = () => act(() => jest.advanceTimersByTime(6000));
  wait();
  expect(screen.queryAllByLabelText(/^Add to /)).toEqual([]);
  fireEvent.press(screen.getByText('TRY AGAIN'));
  expect(screen.queryByText('TRY AGAIN')).toBeNull();
  wait();
  screen.getByText('TRY AGAIN');

  // The next client's phases are loaded before their days.
  show({ ...unknown, startDate: '2024-03-05', endDate: '2024-03-06' });
  show(unknown);
  expect(screen.queryByText('TRY AGAIN')).toBeNull();
});

test('a calendar in which all days have passed opens on the last one', () => {
  const calendar = { data: [], startDate: '2024-01-01', endDate: '2024-02-20' } as unknown as CalendarState;
  renderIn(<TimelineConnected getClickAction={() => NO_OP} />, { slices: { calendar } });
  expect(screen.getByText('20 Feb')).toBeOnTheScreen();
  expect(screen.queryByText('3 Jan')).toBeNull();
});
