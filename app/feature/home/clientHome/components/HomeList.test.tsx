/*
 * Renders the home list with one fake section and a small store whose loading flag the test
 * switches. It follows the refresh indicator through a load that nobody pulled for and then
 * through a pulled one, while counting how often the section is drawn.
 */
import { act, render, screen } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import type { RootState } from '@/core/store/state';
import { HomeList } from '@/feature/home/clientHome/components/HomeList';
import { clientDashboardReducer } from '@/feature/progress/progressTiles/reducer';

test("loading data doesn't render the home sections again, and the pull-to-refresh indicator shows until loading ends", () => {
  // Draws nothing and only counts its renders.
  const draw = jest.fn(() => null);
  const clientDashboard = clientDashboardReducer(undefined, { type: 'start' });
  const initial = { ...stateOf('fullClient'), clientDashboard, calendar: { isLoading: false } } as RootState;
  // Only types that begin with "load" change the state: "load" sets the flag and "loaded" clears
  // it. Other actions, such as those the components dispatch, return the same state object.
  const store = legacy_createStore((state: RootState = initial, { type }: { type: string }) =>
    /^load/.test(type) ? { ...state, calendar: { ...state.calendar, isLoading: type === 'load' } } : state,
  );
  render(
    <Provider store={store}>
      <HomeList sections={[{ name: 'section', Component: draw }]} />
    </Provider>,
  );
  // Looks the control up at each call, because props read before a dispatch would be out of date
  // after it.
  const control = () => screen.UNSAFE_getByType(RefreshControl).props;
  const send = (type: string) => act(() => void store.dispatch({ type }));
  // A load without a pull must leave the indicator hidden.
  send('load');
  expect(control().refreshing).toBe(false);
  send('loaded');
  expect(draw).toHaveBeenCalledTimes(1);

  // The pull has to come before the load, because the indicator waits for loading to start and
  // then to end.
  act(() => control().onRefresh());
  send('load');
  expect(control().refreshing).toBe(true);
  send('loaded');
  // The count is still 1 after both rounds, so neither load has drawn the section again.
  expect([control().refreshing, draw.mock.calls.length]).toEqual([false, 1]);
});
