import { act, fireEvent, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { editDescriptionState, fetchDailyNutritionDataSuccess } from '@/feature/nutrition/dailyNutrition/actions';
import { dailyNutritionReducer } from '@/feature/nutrition/dailyNutrition/reducer/dailyNutrition';
import { MealItemEditDescription } from '@/feature/nutrition/mealTracker/screens/day/MealItemEditDescription';
import { alert } from '@/platform/alert/alert';
import { renderIn } from '@/ui/kit/testing/renderIn';

test('keeps a description that was refused, so that the user can save it again', () => {
  const store = keepingStore(stateOf('fullClient'), { dailyNutrition: dailyNutritionReducer });
  const date = '2026-12-24';
  const meal = { mealGuid: 'soup', name: 'lunch', mealTime: `${date} 12:00:00`, hasImage: false } as const;
  act(() => store.dispatch(fetchDailyNutritionDataSuccess({ nutrition: { id: 1, userID: 11, date, meals: [meal] } })));
  const params = { id: 'soup', date };
  const open = () =>
    renderIn(
      <Provider store={store}>
        <MealItemEditDescription route={{ key: '', name: 'MealItemEditDescription', params }} />
      </Provider>,
    );
  const write = (text: string) => {
    const { unmount } = open();
    fireEvent.changeText(screen.getByPlaceholderText('Add a description'), text);
    fireEvent.press(screen.getByText('Save'));
    unmount();
  };
  const readField = () => {
    const { unmount } = open();
    const { value } = screen.getByPlaceholderText('Add a description').props;
    unmount();
    return value;
  };
  // The request had no response, for example because the app was killed.
  open();
  fireEvent.changeText(screen.getByPlaceholderText('Add a description'), 'With');
  const ask = jest.spyOn(alert, 'show').mockImplementation();
  fireEvent.press(screen.getByText('Cancel'));
  expect(ask).toHaveBeenCalledTimes(1);
  expect(readField()).toBe('With');

  write('With a friend');
  expect(readField()).toBe('With a friend');
  // This description is saved, and cleared later.
  act(() => store.dispatch(editDescriptionState('soup', 'With a friend')));
  write('');
  act(() => store.dispatch(editDescriptionState('soup', '')));
  expect(readField()).toBe('');
});
