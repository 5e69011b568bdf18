/*
 * Runs `MealPhotos` against the real meal tracker reducer and records the dispatched actions, to
 * check that giving up works on the failures in the store at the moment of the press.
 */
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { cancelUpload } from '@/core/appEvents/actions';
import { addFailedMealImage, saveTempMealImage } from '@/feature/nutrition/mealTracker/actions/photos';
import { MealPhotos } from '@/feature/nutrition/mealTracker/components/meal/MealPhotos';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { alert } from '@/platform/alert/alert';

const initial = {
  ...stateOf('fullClient'),
  ...{ calendar: { data: [] }, dailyNutrition: { days: {}, owners: {} } },
};

test('cancelling the failed uploads also cancels those that have failed since the question', () => {
  // The empty mock keeps the dialog from opening but records its arguments, so the test can press
  // a button later.
  const show = jest.spyOn(alert, 'show').mockImplementation();
  const sent: unknown[] = [];
  const store = legacy_createStore((state: any = initial, action: any) => {
    sent.push(action);
    return { ...state, mealTracker: mealTrackerReducer(state.mealTracker, action) };
  });
  render(
    <Provider store={store}>
      <MealPhotos date="2026-12-24" />
    </Provider>,
  );
  const fail = (mealGuid: string, upload: number) =>
    act(() => {
      store.dispatch(saveTempMealImage({ id: mealGuid, uri: `${mealGuid}.jpg` }));
      store.dispatch(addFailedMealImage(mealGuid, upload));
    });
  // The first failure opens the dialog and the second arrives while it is waiting. As `hasFailed`
  // simply stays true, the effect doesn't run again, hence one call.
  fail('lunch', 7);
  fail('dinner', 8);
  expect(show).toHaveBeenCalledTimes(1);
  // Presses the first button of the dialog from the first failure, whose handler must still find
  // both uploads.
  act(() => show.mock.calls[0][0].buttons?.[0].onPress?.());
  expect(store.getState().mealTracker.meals).toEqual({ tempImages: {}, failedMealImages: {} });
  for (const id of [7, 8]) expect(sent).toContainEqual(cancelUpload({ id }));
});
