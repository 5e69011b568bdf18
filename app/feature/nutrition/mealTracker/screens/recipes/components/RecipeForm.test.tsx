import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { navigationRef } from '@/common/navigation/navigationService';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { strings } from '@/core/strings/strings';
import { setInitialSelectedFoods } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { RecipeForm } from '@/feature/nutrition/mealTracker/screens/recipes/components/RecipeForm';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
jest.mock('@/platform/permissions/permissions', () => ({ permissions: {} }));

test('after a kill of the app, the food picker is still open, unless another meal’s foods have replaced its selection', () => {
  const store = keepingStore(stateOf('fullClient'), { mealTracker: mealTrackerReducer });
  const start = () =>
    render(
      <Provider store={store}>
        <FeatureFlagProvider>
          <NavigationContainer ref={navigationRef}>
            <RecipeForm />
          </NavigationContainer>
        </FeatureFlagProvider>
      </Provider>,
    );
  const findSearch = () => screen.queryByLabelText(strings.mealTrackerStrings.mealFood.searchPlaceholder);
  start();
  fireEvent.press(screen.getByText(/^add food$/i));
  expect(findSearch()).not.toBeNull();
  // Unmounting the whole app doesn't close the form.
  screen.unmount();
  start();
  expect(findSearch()).not.toBeNull();

  // A reminder has opened a day in front of the form, and the user selects foods there.
  act(() => void store.dispatch(setInitialSelectedFoods([])));
  screen.unmount();
  start();
  expect(findSearch()).toBeNull();
});
