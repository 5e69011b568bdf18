import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { AppState } from 'react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { useLoadMore } from '@/feature/home/more/useLoadMore';
import { getClubOccupancy } from '@/feature/schedule/club/actions';

let mockVisit = (): unknown => undefined;
jest.mock('@/common/navigation/navigationService', () => ({
  ...jest.requireActual('@/common/navigation/navigationService'),
  useFocusEffect: (effect: typeof mockVisit) => {
    mockVisit = effect;
  },
}));

test("the club's occupancy is loaded at each visit, and when the app returns to the foreground", () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  let asked = 0;
  const store = legacy_createStore((state = stateOf('clubClient'), action: Action) => {
    if (getClubOccupancy.match(action)) asked += 1;
    return state;
  });
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  renderHook(useLoadMore, { wrapper });
  mockVisit();
  mockVisit();
  expect(asked).toBe(2);
  listen.mock.lastCall?.[1]('active');
  expect(asked).toBe(3);
});
