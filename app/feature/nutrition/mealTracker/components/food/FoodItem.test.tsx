/*
 * Tests FoodItem against the real meal tracker reducer, from typed text and a chosen unit to the
 * calories on screen. Each test draws one food, changes its amount or unit through accessibility
 * labels, and reads the result back. The action sheet is replaced by a function that answers at
 * once, so no menu has to be rendered.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import type { SampleServing } from '@/common/nutrition/types';
import { stateOf } from '@/common/testing/people';
import { FoodItem } from '@/feature/nutrition/mealTracker/components/food/FoodItem';
import { mealTrackerReducer } from '@/feature/nutrition/mealTracker/reducer/mealTracker';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { ActionSheetContext } from '@/ui/sheets/action/ActionSheetProvider';
import type { ActionSheetRequest } from '@/ui/sheets/action/types';

const serving = (name: string, amount: number, calories: number): SampleServing => ({
  ...{ name, amount, calories },
  proteins: 0,
  carbs: 0,
  fat: 0,
});
/**
 * The calories differ per unit on purpose, so a total shows which serving was used: 150 g gives
 * 150 / 100 × 50 = 75.
 */
const servings = [serving('cup', 1, 120), serving('g', 100, 50), serving('oz', 1, 14)];

/** Renders a food. Its menus select `unit` immediately. */
const draw = (initialServing: SampleServing, unit = '') => {
  // Only the mealTracker slice is reduced. The rest of the state stays as stateOf built it.
  const store = legacy_createStore((state: any = stateOf('fullClient'), action: any) => ({
    ...state,
    mealTracker: mealTrackerReducer(state.mealTracker, action),
  }));
  // The unit must be one of the offered options, otherwise indexOf returns -1.
  const showActionSheetWithOptions = ({ options }: ActionSheetRequest, choose: (index: number) => void) =>
    choose(options.indexOf(unit));
  renderIn(
    <Provider store={store}>
      <ActionSheetContext value={{ showActionSheetWithOptions }}>
        <FoodItem foodId={1} foodName="Oats" initialServing={initialServing} servings={servings} />
      </ActionSheetContext>
    </Provider>,
  );
};
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Number of servings'), text);
/**
 * The subtitle's child is a single string, so it can be compared with the full text, such as "75
 * cal".
 */
const calories = () => screen.getByText(/ cal$/).props.children;

// 150 g is 1.5 servings of 100 g, which becomes 1 ½ cups and 1.5 × 120 = 180 cal. Where the amount
// isn't converted, the number stays and the unit changes: 99 × 120 = 11880 and 150 × 14 = 2100.
// Empty input falls back to the last valid 150.
test.each([
  ['150', 'cup', '1 ½', '180 cal'],
  ['99', 'cup', '99', '11880 cal'],
  ['', 'cup', '1 ½', '180 cal'],
  ['150', 'oz', undefined, '2100 cal'],
])("converts %s g to %s, unless the amount can't be measured in that unit", (typed, unit, shown, total) => {
  draw(serving('g', 150, 75), unit);
  expect(calories()).toBe('75 cal');
  type(typed);
  act(() => fireEvent.press(screen.getByLabelText('Serving size: g')));
  screen.getByLabelText(`Serving size: ${unit}`);
  if (shown) screen.getByLabelText(`Number of servings: ${shown}`);
  else expect(screen.getByLabelText('Number of servings').props.value).toBe(typed);
  expect(calories()).toBe(total);
});

test('keeps the last valid amount if the input is zero or empty, and shows it again on blur', () => {
  draw(serving('g', 150, 75));
  // None of these is a usable amount, so the calories must stay those of 150 g.
  for (const text of ['0', '0.', '']) type(text);
  expect(calories()).toBe('75 cal');
  const field = screen.getByLabelText('Number of servings');
  expect(field.props.value).toBe('');
  fireEvent(field, 'blur');
  expect(screen.getByLabelText('Number of servings').props.value).toBe('150');
});

test('calculates a food whose unit no longer exists from the logged values', () => {
  // "ml" is missing from the servings, so the logged 33.333333 ml with 100 cal is the sole basis.
  // 66.67 / 33.333333 × 100 is about 200.01, shown as 200. The comma counts as a decimal
  // separator.
  draw(serving('ml', 33.333333, 100));
  expect(screen.getByLabelText('Number of servings').props.value).toBe('33.33');
  for (const text of ['.', '0', 'x']) type(text);
  expect(calories()).toBe('100 cal');
  type('66,67');
  expect(calories()).toBe('200 cal');
});
