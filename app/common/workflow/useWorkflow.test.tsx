/*
 * Follows entries from `hold` through the store to what would be persisted. The first test changes
 * the item's id and the route's params separately, because only new params may switch the screen
 * to another item. The second one holds a request open and looks at the persisted entries before
 * it leaves, while it is under way and after it fails.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { stateOf } from '@/common/testing/people';
import { endForm } from '@/common/workflow/endForm';
import { persist } from '@/common/workflow/reducer';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import { RequestService } from '@/core/server/RequestService';
import { records } from '@/core/server/records';
import { fakeServer, later } from '@/core/server/testing/fakeServer';

/**
 * Shared by all renders, because `hold` is created anew whenever `nothing` is another object.
 */
const nothing: { name?: string } = {};

test('entries stay with their item when another client is selected or the screen is opened for another item', () => {
  const store = keepingStore(stateOf('trainer'));
  let params = { id: 'Rex' };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <NavigationRouteContext value={{ key: 'Pet', name: 'Pet', params }}>{children}</NavigationRouteContext>
    </Provider>
  );
  const { result, rerender, unmount } = renderHook(({ id }: { id: string }) => useWorkflow('pet', id, nothing), {
    wrapper,
    initialProps: { id: 'Rex' },
  });
  act(() => result.current[1]({ name: 'Max' }));
  // Only the id changes here, as when another client is selected. The params are still the same
  // object, so the key stays `pet_Rex`.
  rerender({ id: 'Bella' });
  expect(result.current[0]).toEqual({ name: 'Max' });

  params = { id: 'Bella' };
  rerender({ id: 'Bella' });
  // The effect for `pet_Rex` is cleaned up when the current key is already `pet_Bella`. So `end`
  // doesn't delete Rex's entries, and they can be shown again below.
  expect(result.current[0]).toEqual({});

  params = { id: 'Rex' };
  rerender({ id: 'Rex' });
  expect(result.current[0]).toEqual({ name: 'Max' });
  unmount();
  expect(store.getState().workflowState.byKey).toEqual({});
});

test("entries that were sent before the user left the form aren't persisted, unless saving them failed", async () => {
  const store = keepingStore(stateOf('trainer'));
  const [transform] = persist.transforms ?? [];
  // Applies the persisting transform to the current entries, to show what would survive a kill at
  // this moment.
  const stored = () =>
    transform?.onPersist(store.getState().workflowState.byKey, 'byKey', store.getState().workflowState);
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result, unmount } = renderHook(() => useWorkflow('pet', 'Rex', nothing), { wrapper });
  act(() => result.current[1]({ name: 'Max' }));
  const { promise, give } = later<{ status: number }>();
  const requests = fakeServer(() => promise);
  const service = new RequestService('https://api.quillmoor.com');
  // Resolves only when the save reports an error. If the save succeeded, the test would wait here
  // until it times out.
  const failed = new Promise((resolve) => {
    saveOn('pet_Rex', () =>
      service
        .set$({ url: 'pet', record: records.profile(1), isPlain: true, body: { name: 'Max' } })
        .pipe(endForm({ NavigationService: { selectors: { getSnapshot: () => undefined } } } as any, () => [])),
    ).subscribe({ next: store.dispatch, error: resolve });
  });
  const entries = { pet_Rex: { state: { name: 'Max' } } };
  await waitFor(() => expect(requests).toHaveLength(1));
  unmount();
  // The form is closed but the request hasn't left yet, so the entries must still be persisted.
  expect(stored()).toEqual(entries);
  requests[0].leave();
  expect(stored()).toEqual({});
  give({ status: 406 });
  await failed;
  // Nothing has entered the name again, so the failed save alone makes the entries persistent
  // again.
  expect(stored()).toEqual(entries);
});
