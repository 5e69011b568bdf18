import { NavigationContext } from '@react-navigation/native';
import { renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import { appState } from '@/platform/appState/appState';

test('loads an item again when its screen or the app comes back to the front, unless the store still holds it', () => {
  const listen = jest.spyOn(appState, 'listen');
  let held: number | undefined;
  const store = createStore((loads: number[] = [], { id }: any) => (id === undefined ? loads : [...loads, id]));
  const listeners: Record<string, () => void> = {};
  const navigation: any = {
    isFocused: () => true,
    addListener: (type: string, listener: () => void) => {
      listeners[type] = listener;
      return () => undefined;
    },
  };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <NavigationContext value={navigation}>{children}</NavigationContext>
    </Provider>
  );
  const load = (id: number) => ({ type: 'LOAD', id });
  renderHook(() => useLoadInFront(load, 7, () => held === 7), { wrapper });
  expect(store.getState()).toEqual([7]);
  for (const next of [7, 8]) {
    held = next;
    listeners.blur();
    listeners.focus();
  }
  expect(store.getState()).toEqual([7, 7]);
  listen.mock.lastCall?.[0]('active');
  expect(store.getState()).toEqual([7, 7, 7]);
});
