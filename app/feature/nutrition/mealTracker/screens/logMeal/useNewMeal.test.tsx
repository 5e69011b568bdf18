import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { stateOf } from '@/common/testing/people';
import { finishSpecificWorkflow } from '@/common/workflow/actions';
import { beginSaving } from '@/common/workflow/saving';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { useNewMeal } from '@/feature/nutrition/mealTracker/screens/logMeal/useNewMeal';

test('the photo of the next meal is a meal of its own while the first one is still being sent', () => {
  const store = keepingStore(stateOf('fullClient'), { mealTracker: mealTrackerReducer });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const open = (uri: string) =>
    renderHook(() => useNewMeal({ photo: { uri, size: { width: 4, height: 3 } } }), { wrapper });
  const first = open('soup');
  const { entries } = first.result.current;
  let end = () => {};
  act(() => {
    end = beginSaving(entries);
  });
  first.unmount();

  const next = open('salad');
  expect(next.result.current).toMatchObject({ isSaving: false, meal: { photo: { uri: 'salad' } } });
  act(() => {
    end();
    store.dispatch(finishSpecificWorkflow(entries));
  });
  expect(next.result.current.meal.photo?.uri).toBe('salad');
});
