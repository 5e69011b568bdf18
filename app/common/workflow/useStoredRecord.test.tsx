/*
 * Checks when the copy of a record that is kept during a save goes back to the form through
 * `bringBack`. Each test opens the hook under the key `pet_7` on one store, so what one opening
 * leaves behind is what the next one finds. A save begins with `beginSaving` and ends with the
 * function it returns, while `keepEntries` marks the entries as still needed after a failure.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { stateOf } from '@/common/testing/people';
import { updateWorkflowState } from '@/common/workflow/actions';
import { beginSaving, keepEntries } from '@/common/workflow/saving';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { useStoredRecord } from '@/common/workflow/useStoredRecord';

const start = () => {
  const store = keepingStore(stateOf('fullClient'));
  const bringBack = jest.fn();
  // The wrapper copies this object at each render, so a test can replace `params` and rerender to
  // imitate opening the same item again.
  const route = { key: 'Pet', name: 'Pet', params: {} };
  const wrapper = ({ children }: { children: ReactNode }) => (
    <Provider store={store}>
      <NavigationRouteContext value={{ ...route }}>{children}</NavigationRouteContext>
    </Provider>
  );
  const open = (record: string) => renderHook(() => useStoredRecord('pet', '7', record, bringBack), { wrapper });
  return { bringBack, open, route, store };
};
const save = () => {
  let end = () => {};
  act(() => {
    end = beginSaving('pet_7');
  });
  return () => act(() => end());
};

test('a record that failed to save after the user had left is restored once, at the next opening', () => {
  const { bringBack, open } = start();
  const form = open('Rex');
  const end = save();
  form.unmount();
  keepEntries('pet_7');
  end();
  // This opening brings the copy back and then deletes it, so the next opening has nothing to
  // restore.
  open('').unmount();
  open('').unmount();
  expect(bringBack.mock.calls).toEqual([['Rex']]);
});

test("a record that failed to save in front of the user and was changed since isn't restored after a kill", () => {
  const { bringBack, open } = start();
  open('Rex');
  // The form stays open here, so the copy made when saving begins is deleted when saving ends.
  save()();
  // After a kill no form is marked as left after a failure.
  open('Max');
  expect(bringBack).not.toHaveBeenCalled();
});

test('opening a form again while it is open keeps its record', () => {
  const { bringBack, open, route, store } = start();
  const form = open('Rex');
  // The same as `setAside` does before the next record replaces this one in the store.
  keepEntries('pet_7');
  act(() => void store.dispatch(updateWorkflowState({ sent: 'Rex' }, 'pet_7')));
  // The effects compare `params` by identity, so a new empty object is enough to run them again.
  // The store update above doesn't run them.
  route.params = {};
  form.rerender(undefined);
  expect(bringBack.mock.calls).toEqual([['Rex']]);
  form.unmount();
  expect(store.getState().workflowState.byKey).toEqual({});
});
