import { act, screen } from '@testing-library/react-native';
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
  const calendar = { data: [], startDate: '2024-03-05', endDate: '2024-03-06' } as unknown as CalendarState;
  renderIn(<TimelineConnected getClickAction={() => NO_OP} />, { slices: stateOf(key, { calendar }) });
  expect(screen.getByText('6 Mar')).toBeOnTheScreen();
  expect(screen.queryAllByLabelText(/^Add to /)).toHaveLength(count);
});

test('days that could not be loaded are not shown as free', () => {
  jest.useFakeTimers();
  const calendar = { data: [], startDate: '', endDate: '', isLoading: false } as unknown as CalendarState;
  renderIn(<TimelineConnected getClickAction={() => NO_OP} />, { slices: { calendar } });
  act(() => jest.advanceTimersByTime(6000));
  expect(screen.getByText('TRY AGAIN')).toBeOnTheScreen();
  expect(screen.queryAllByLabelText(/^Add to /)).toEqual([]);
});
