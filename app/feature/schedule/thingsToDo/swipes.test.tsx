import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { dayChanged } from '@/common/today/actions';
import { todayReducer } from '@/common/today/reducer';
import type { CalendarItem } from '@/feature/schedule/calendar/types';
import { useCalendarItemSwipeableConfig } from '@/feature/schedule/thingsToDo/useCalendarItemSwipeableConfig';

test('items of tomorrow can be completed after midnight, if the screen stays open', () => {
  jest.useFakeTimers({ now: new Date('2026-01-05T23:59:00') });
  const client = stateOf('fullClient');
  const store = createStore((state: typeof client = { ...client, today: '2026-01-05' }, action) => ({
    ...state,
    today: todayReducer(state.today, action),
  }));
  const item = { id: 7, type: 'habit', status: 'scheduled' } as CalendarItem;
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = renderHook(() => useCalendarItemSwipeableConfig(item, '2026-01-06'), { wrapper });
  expect(result.current.complete).toMatchObject({ visible: true, disabled: true });
  jest.setSystemTime(new Date('2026-01-06T00:00:00'));
  act(() => void store.dispatch(dayChanged('2026-01-06', '2026-01-05')));
  expect(result.current.complete).toMatchObject({ visible: true, disabled: false });
});
