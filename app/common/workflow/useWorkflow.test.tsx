import { NavigationRouteContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { useWorkflow } from '@/common/workflow/useWorkflow';

const nothing: { name?: string } = {};

test('entries stay with their item while another client is in view, and aren’t there for the next one that the screen is opened for', () => {
  const store = keepingStore(stateOf('trainer'));
  let params = { id: 'Rex' };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <NavigationRouteContext value={{ key: 'Pet', name: 'Pet', params }}>{children}</NavigationRouteContext>
    </Provider>
  );
  const { result, rerender } = renderHook(({ id }: { id: string }) => useWorkflow('pet', id, nothing), {
    wrapper,
    initialProps: { id: 'Rex' },
  });
  act(() => result.current[1]({ name: 'Max' }));
  rerender({ id: 'Bella' });
  expect(result.current[0]).toEqual({ name: 'Max' });

  params = { id: 'Bella' };
  rerender({ id: 'Bella' });
  expect(result.current[0]).toEqual({});
  expect(store.getState().workflowState.byKey).toEqual({});
});
