import { renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { useLoadedTimes } from '@/feature/schedule/appointments/components/booking/useFreeTimes';
import { appState } from '@/platform/appState/appState';

test('free times are reloaded after a menu on top of the screen has closed, and after a return to the app', () => {
  const listen = jest.spyOn(appState, 'listen');
  const load = jest.fn();
  const store = createStore(() => stateOf('fullClient'));
  const { rerender } = renderHook(({ inFront }: { inFront: boolean }) => useLoadedTimes(load, undefined, inFront), {
    initialProps: { inFront: true },
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>,
  });
  rerender({ inFront: false });
  expect(load).toHaveBeenCalledTimes(1);
  rerender({ inFront: true });
  expect(load).toHaveBeenCalledTimes(2);
  listen.mock.lastCall?.[0]('active');
  expect(load).toHaveBeenCalledTimes(3);
});
