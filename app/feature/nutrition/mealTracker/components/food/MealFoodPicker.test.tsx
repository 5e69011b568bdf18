import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { formatMealFoodToTracking } from '@/common/nutrition/foods';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import type { Action } from '@/core/store/action';
import {
  addSelectedFood,
  removeSelectedFood,
  setFoodSelectedServing,
  setInitialSelectedFoods,
} from '@/feature/nutrition/mealTracker/actions/foodPicker';
import { MealFoodPicker } from '@/feature/nutrition/mealTracker/components/food/MealFoodPicker';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { alert } from '@/platform/alert/alert';

const food = (foodId: number) => ({
  ...{ foodId, name: `Food ${foodId}`, unit: 'g', amount: 100 },
  ...{ calories: 100, proteins: 10, carbs: 10, fat: 2 },
});
const [egg, toast, milk] = [1, 2, 3].map(food);
const { selectedFood } = formatMealFoodToTracking([egg]);
const more = { ...selectedFood[1].sampleServing, amount: 250 };

test.each<[string, boolean, { selected?: (typeof egg)[]; changes?: Action[] }]>([
  ['doesn’t ask if nothing was changed', false, {}],
  [
    'doesn’t ask if a food was deselected and selected again in another list',
    false,
    { changes: [removeSelectedFood(1), addSelectedFood(1, { ...selectedFood[1], type: 'customFood' })] },
  ],
  ['asks if an amount was changed', true, { changes: [setFoodSelectedServing(1, more)] }],
  ['asks if it opened with unsaved foods, such as after a kill of the app', true, { selected: [egg, toast, milk] }],
])('closing the food picker %s', (_, isAsked, { selected = [egg, toast], changes = [] }) => {
  const ask = jest.spyOn(alert, 'show').mockReset();
  const store = keepingStore(stateOf('fullClient'), { mealTracker: mealTrackerReducer });
  store.dispatch(setInitialSelectedFoods(selected));
  const onClose = jest.fn();
  render(
    <Provider store={store}>
      <FeatureFlagProvider>
        <NavigationContainer>
          <MealFoodPicker foods={[egg, toast]} onClose={onClose} onSubmit={jest.fn()} visible />
        </NavigationContainer>
      </FeatureFlagProvider>
    </Provider>,
  );
  act(() => {
    for (const change of changes) store.dispatch(change);
  });
  fireEvent.press(screen.getByLabelText('Close'));
  expect([ask.mock.calls.length, onClose.mock.calls.length]).toEqual(isAsked ? [1, 0] : [0, 1]);
});
