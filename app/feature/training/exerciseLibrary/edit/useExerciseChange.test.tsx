/*
 * Mounts `useExerciseChange` on a store that already holds a sent change, as after a restart, and
 * checks when `reopen` gets it.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { stateOf } from '@/common/testing/people';
import { updateWorkflowState } from '@/common/workflow/actions';
import { beginSaving } from '@/common/workflow/saving';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { useExerciseChange } from '@/feature/training/exerciseLibrary/edit/useExerciseChange';

/**
 * The hook brings a change back only on a focused screen, so this one always reports focus.
 */
const navigation = { isFocused: () => true, addListener: () => jest.fn() } as any;

test("a change that wasn't sent before the app was killed opens again, unless it is still pending", () => {
  const sent = { description: 'Breathe out.' };
  const open = () => {
    const store = keepingStore(stateOf('trainer'));
    // The key has to match the one that the hook builds for exercise 5.
    store.dispatch(updateWorkflowState({ sent }, 'exerciseChange_5'));
    const wrapper = ({ children }: { children: ReactNode }) => (
      <Provider store={store}>
        <NavigationContext value={navigation}>{children}</NavigationContext>
      </Provider>
    );
    const reopen = jest.fn();
    renderHook(() => useExerciseChange(5, reopen), { wrapper }).unmount();
    return reopen.mock.calls;
  };
  expect(open()).toEqual([[sent]]);

  // The mark is kept outside the store, so it also applies to the new store that `open` creates.
  const end = beginSaving('exerciseChange_5');
  expect(open()).toEqual([]);
  act(end);
});
