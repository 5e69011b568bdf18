import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { FeatureFlagProvider } from '@/common/featureFlags/FeatureFlagProvider';
import { leaveForms$ } from '@/common/navigation/unsaved';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { strings } from '@/core/strings/strings';
import { exerciseLibraryReducer, knownExercisesReducer } from '@/feature/training/exerciseLibrary/reducer';
import { SearchBuilderExercises } from '@/feature/training/exerciseLibrary/screens/SearchBuilderExercises';
import { selectSearchExercise } from '@/feature/training/workoutBuilder/actions';
import { workoutBuilderReducer } from '@/feature/training/workoutBuilder/reducer';
import { alert } from '@/platform/alert/alert';

test('"Cancel" and a link ask before several selected exercises are discarded', () => {
  const ask = jest.spyOn(alert, 'show').mockReturnValue();
  const store = keepingStore(stateOf('trainer'), {
    exerciseLibrary: exerciseLibraryReducer,
    knownExercises: knownExercisesReducer,
    workoutBuilder: workoutBuilderReducer,
  });
  const screenProps: any = { route: { params: {} } };
  render(
    <Provider store={store}>
      <FeatureFlagProvider>
        <NavigationContainer>
          <SearchBuilderExercises {...screenProps} />
        </NavigationContainer>
      </FeatureFlagProvider>
    </Provider>,
  );
  const select = (id: number) => act(() => void store.dispatch(selectSearchExercise(id)));
  const selected = () => store.getState().workoutBuilder.search.selected;
  const cancel = () => fireEvent.press(screen.getByText(new RegExp(`^${strings.dialogs.cancel}$`, 'i')));
  select(7);
  cancel();
  // A single exercise is quickly selected again.
  expect([ask.mock.calls.length, selected()]).toEqual([0, []]);

  for (const leave of [cancel, () => leaveForms$().subscribe()]) {
    select(7);
    select(8);
    leave();
    expect(selected()).toEqual([7, 8]);
    act(() => ask.mock.lastCall?.[0].buttons?.at(-1)?.onPress?.());
    expect(selected()).toEqual([]);
  }
});
