import { renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { useLoadedTimes } from '@/feature/schedule/appointments/components/booking/useFreeTimes';

test('free times that a menu over the screen has taken away are there again when the screen is', () => {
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
});
