/*
 * Tests the recipe components through the texts they show, and the serving calculation through its
 * hook. Tables of cases cover the forms of an amount and the mix of known, zero and missing times.
 * The last test renders a whole recipe from a prepared store.
 */
import { act, renderHook, screen } from '@testing-library/react-native';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { Recipe } from '@/feature/nutrition/mealPlanner/components/recipe/Recipe';
import { RecipeIngredientsItem } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeIngredients';
import { RecipePrepTime } from '@/feature/nutrition/mealPlanner/components/recipe/RecipePrepTime';
import { useCalculateFoodPerServing } from '@/feature/nutrition/mealPlanner/components/recipe/useCalculateFoodPerServing';
import { renderIn } from '@/ui/kit/testing/renderIn';

const food = (amount: number, unit: string, more: Partial<MealFoodEntry> = {}): MealFoodEntry => ({
  name: 'milk',
  amount,
  unit,
  calories: 0,
  proteins: 0,
  carbs: 0,
  fat: 0,
  ...more,
});
/** All visible texts, from left to right. */
const read = () => screen.getAllByText(/./).map(({ props }) => [props.children].flat().join(''));

// The cases cover the borders between the forms. 0.1 lies below the smallest fraction and stays a
// decimal, while 0.12 just reaches it and becomes 1/8 without a whole number. 2.95 is so close to
// 3 that no fraction is left. A converted amount without a unit is left out.
test.each([
  [1, 'cup', { convertedAmount: 240, convertedUnit: 'ml' }, ['1 cup (240 ml) milk']],
  [100.456, 'g', { convertedAmount: 3.5 }, ['100.46 g milk']],
  [0.1, 'tsp', {}, ['0.1 tsp milk']],
  [0.12, 'cup', {}, ['1', '8 ', 'cup milk']],
  [1.5, 'cup', {}, ['1 ', '1', '2 ', 'cup milk']],
  [2.95, 'cup', {}, ['3 cup milk']],
])('%s %s is shown in its usual form', (amount, unit, more, expected) => {
  renderIn(<RecipeIngredientsItem ingredient={food(amount, unit, more)} />);
  expect(read()).toEqual(expected);
});

test.each([
  [0, 0, ['No meal prep', 'None', 'None']],
  [0, undefined, ['Not set', 'None', '-']],
  [15, undefined, ['15 min', '15 min', '-']],
  [50, 40, ['1 h 30 min', '50 min', '40 min']],
])('shows %s minutes of preparation and %s of cooking', (preparationTime, cookingTime, expected) => {
  renderIn(<RecipePrepTime cookingTime={cookingTime} preparationTime={preparationTime} />);
  // Labels and values alternate, so the odd positions are the values, here in the order total,
  // preparation, cooking.
  expect(read().filter((_, index) => index % 2)).toEqual(expected);
});

test('a recipe is calculated for the selected number of servings', () => {
  const ingredients = [food(4, 'cup', { convertedAmount: 960 })];
  const render = (base?: number, start?: number) =>
    renderHook(() => useCalculateFoodPerServing(base, ingredients, start, 300)).result;
  // Hides the outer `read` within this test and reads the hook's result instead of the screen.
  const read = ({ current }: ReturnType<typeof render>) => [
    current.foods[0].amount,
    current.foods[0].convertedAmount,
    current.macros.calories,
  ];
  // Two of four servings halve the amounts: 4 / 4 * 2 = 2 and 960 / 4 * 2 = 480. The calories are
  // given for one serving, so they are 300 * 2 = 600.
  const halved = render(4, 2);
  expect(read(halved)).toEqual([2, 480, 600]);
  act(() => halved.current.onServingChange(6));
  expect(read(halved)).toEqual([6, 1440, 1800]);
  // Without a start count the hook starts at the base count, so the amounts stay as given.
  expect(read(render(4))).toEqual([4, 960, 1200]);
  // Without a base count the amounts can't be scaled and stay at 4 and 960, but the calories still
  // follow the 3 servings: 300 * 3 = 900.
  expect(read(render(undefined, 3))).toEqual([4, 960, 900]);
});

test('a recipe for two lists the ingredients for two, also after a plan has loaded them for one', () => {
  // The stored amount is 1 cup at a multiplier of 1, so a recipe for two has to list 2 cups.
  const recipe = {
    mealTemplateId: 5,
    mealName: 'Soup',
    recipeServingAmount: 2,
    multiplier: 1,
    foods: [food(1, 'cup')],
  };
  const savedMeals = { entries: { 5: recipe }, entryInProgress: {}, entryError: {} };
  const slices = {
    mealTracker: { savedMeals, meals: { tempImages: {} } },
    seenMeals: { entries: [], lists: [] },
  } as any;
  const { rerender } = renderIn(<Recipe id={5} />, { slices });
  expect(read()).toContain('2 cup milk');
  // The new key makes React mount a second `Recipe` instead of updating the first, so no selected
  // serving is carried over.
  rerender(<Recipe id={5} key="plan" multiplier={1} />);
  expect(read()).toContain('1 cup milk');
});
