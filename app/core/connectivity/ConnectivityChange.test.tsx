import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { ConnectivityChange } from '@/core/connectivity/ConnectivityChange';
import { connectivityEpic } from '@/core/connectivity/epics';
import {
  connectionTypeReducer as connectionType,
  connectivityStateReducer as connectivityState,
} from '@/core/connectivity/reducer';
import { getConnectivityInfo } from '@/core/connectivity/selectors';
import { reception } from '@/core/server/reception';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { network } from '@/platform/network/network';
import type { NetworkState } from '@/platform/network/types';

test('stores the connection state that the system reports, until the component unmounts', () => {
  let report: (state: NetworkState) => void = () => undefined;
  const stop = jest.fn();
  jest.spyOn(network, 'listen').mockImplementation((callback) => {
    report = callback;
    return stop;
  });
  const middleware = createEpicMiddleware(servicesWith());
  const store = createStore(combineReducers({ connectivityState, connectionType }), applyMiddleware(middleware));
  middleware.run(connectivityEpic);
  const isConnected = () => getConnectivityInfo(store.getState() as RootState);

  const { unmount } = render(
    <Provider store={store}>
      <ConnectivityChange />
    </Provider>,
  );
  expect(isConnected()).toBe(true);
  act(() => report({ isConnected: false, type: 'none' }));
  expect(isConnected()).toBe(false);
  expect(store.getState().connectionType).toEqual({ type: 'none' });
  expect(reception.cutOffAt).toBeGreaterThan(0);
  unmount();
  expect(stop).toHaveBeenCalled();
  expect(reception.cutOffAt).toBe(0);
});
