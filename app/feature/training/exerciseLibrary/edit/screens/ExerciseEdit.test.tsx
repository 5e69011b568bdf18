import { NavigationContainer } from '@react-navigation/native';
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { strings } from '@/core/strings/strings';
import { manageExerciseReducer } from '@/feature/training/exerciseLibrary/edit/reducer';
import { ExerciseEdit } from '@/feature/training/exerciseLibrary/edit/screens/ExerciseEdit';

test.each([
  ['without a connection', false, strings.nullScreen.connection.title],
  ['with a connection', true, strings.nullScreen.somethingWentWrong.title],
])('an exercise that could not be loaded %s shows the reason', (_when, connectivityInfo, title) => {
  const store = keepingStore(stateOf('trainer'), {
    connectivityState: () => ({ connectivityInfo }),
    manageExercise: manageExerciseReducer,
    workoutBuilder: () => ({ search: { selected: [] } }),
  });
  const screenProps: any = { route: { params: { id: 5 } } };
  render(
    <Provider store={store}>
      <FeatureFlagProvider>
        <NavigationContainer>
          <ExerciseEdit {...screenProps} />
        </NavigationContainer>
      </FeatureFlagProvider>
    </Provider>,
  );
  expect(screen.getByText(title)).toBeOnTheScreen();
});
