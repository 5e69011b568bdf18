import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import type { MealFoodEntry, SavedMealEntry } from '@/common/nutrition/types';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { removeMealTrackedFood } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { useRecipeEditor } from '@/feature/nutrition/mealTracker/screens/recipes/useRecipeEditor';

const food = (foodId: number, name: string): MealFoodEntry => ({
  ...{ foodId, name, unit: 'g', amount: 100 },
  ...{ calories: 100, proteins: 10, carbs: 10, fat: 2 },
});

test('doesn\'t save a food that was deleted right before "Save", also if React hasn\'t rendered yet', () => {
  const store = keepingStore(stateOf('fullClient'), { mealTracker: mealTrackerReducer });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const recipe: SavedMealEntry = {
    mealTemplateId: 5,
    mealName: 'Soup',
    templateType: 'client',
    foods: [food(1, 'Leek'), food(2, 'Cream')],
  };
  const onSave = jest.fn();
  const { result } = renderHook(() => useRecipeEditor(recipe, onSave), { wrapper });
  act(() => {
    store.dispatch(removeMealTrackedFood(2));
    result.current.save();
  });
  expect(onSave).toHaveBeenCalledTimes(1);
  expect(onSave.mock.calls[0][0].values.foods).toEqual([expect.objectContaining({ name: 'Leek' })]);
});
