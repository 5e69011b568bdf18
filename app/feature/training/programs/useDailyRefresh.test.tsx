import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import type { Action } from '@/core/store/action';
import { refreshProgramsAndPhases, userProgramsStoreStatus } from '@/feature/training/programs/actions';
import { userProgramsReducer } from '@/feature/training/programs/reducer';
import { useDailyRefresh } from '@/feature/training/programs/useDailyRefresh';

let mockVisit = (): unknown => undefined;
jest.mock('@/common/navigation/navigationService', () => ({
  ...jest.requireActual('@/common/navigation/navigationService'),
  useFocusEffect: (effect: typeof mockVisit) => {
    mockVisit = effect;
  },
}));

test('programs are loaded once a day, and again if the first load of the day has failed', () => {
  const asked: boolean[] = [];
  const log = (slice = null, action: Action) => {
    if (refreshProgramsAndPhases.match(action)) asked.push(action.payload.keepsChoice);
    return slice;
  };
  const state = stateOf('fullClient');
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const reducer = combineReducers({ ...others, userPrograms: userProgramsReducer, log });
  const store = createStore(reducer, { ...state, userPrograms: undefined } as any);
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
  renderHook(() => useDailyRefresh(11, false), { wrapper });
  const visitAfter = (status: Status) => {
    act(() => void store.dispatch(userProgramsStoreStatus(11, configFetchStatus(status))));
    mockVisit();
  };
  mockVisit();
  visitAfter(Status.Error);
  visitAfter(Status.Success);
  // The selected phase stays.
  expect(asked).toEqual([false, true]);
});
