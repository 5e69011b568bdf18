import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { type EntrySource, useEntry } from '@/ui/loading/useEntry';

const mockScreen = { comeToFront: () => {} };
jest.mock('@/common/navigation/navigationService', () => ({
  useIsFocused: () => true,
  useFocusEffect: (effect: () => void) => {
    mockScreen.comeToFront = effect;
  },
}));

type Held = { entry?: { date: string }; isReading: boolean; clientContext?: { clientID: number } };
const held = (state: unknown) => state as Held;
const source: EntrySource<{ date: string }> = {
  entry: (state) => held(state).entry,
  error: () => null,
  inProgress: (state) => held(state).isReading,
  read: (id, userID) => ({ type: 'READ', payload: [id, userID] }),
};

test("an entry that is still loading isn't shown as deleted when another entry is loaded, and is loaded again when the user comes back", () => {
  const asked: unknown[] = [];
  const start = { ...stateOf('fullClient'), isReading: true };
  const store = createStore((state: object = start, action: { type: string; payload?: unknown }) => {
    if (action.type === 'READ') asked.push(action.payload);
    return action.type === 'SET' ? { ...state, ...(action.payload as object) } : state;
  });
  const set = (payload: Partial<Held>) => act(() => void store.dispatch({ type: 'SET', payload }));
  const { result } = renderHook(() => useEntry(source, { id: '7' }), {
    wrapper: ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>,
  });
  const comeToFront = () => act(() => mockScreen.comeToFront());
  const status = () => result.current.outcome.status;

  comeToFront();
  set({ isReading: false });
  expect([status(), result.current.inProgress]).toEqual(['loading', true]);
  expect(asked).toEqual([]);
  set({ clientContext: { clientID: 12 } });
  act(() => {
    store.dispatch({ type: 'SET', payload: { clientContext: { clientID: 11 } } });
    mockScreen.comeToFront();
  });
  expect(asked).toEqual([['7', 11]]);

  set({ entry: { date: '2024-03-05' } });
  expect(status()).toBe('success');
  set({ entry: undefined });
  expect(status()).toBe('ENTRY_DELETED');
  comeToFront();
  expect(asked).toHaveLength(1);
});
