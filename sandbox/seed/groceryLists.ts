/*
 * Gives one known client a grocery list made from a fixed table of foods and leaves other clients
 * without an entry. The list, its foods and their items take their ids from one shared counter.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { people } from '@/common/testing/people';
import type { GroceryListAnswer } from '@/feature/nutrition/mealPlanner/types/grocery';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /** The grocery lists by client id. Each client has only one. */
    groceryLists: Record<number, Required<GroceryListAnswer> | undefined>;
    /**
     * The id given last. It is raised before use.
     */
    nextGroceryID: number;
  }
}

/** The items, sorted by food group. */
const shopping: [categoryId: number, name: string, amount: number, unit: string, isChecked?: boolean][] = [
  [100, 'Greek yogurt, plain', 800, 'g', true],
  [100, 'Egg', 6, 'large', true],
  [500, 'Chicken breast', 450, 'g'],
  [800, 'Oats', 240, 'g', true],
  [900, 'Blueberries', 300, 'g'],
  [900, 'Banana', 4, 'medium'],
  [1100, 'Broccoli', 350, 'g'],
  [1500, 'Salmon', 360, 'g'],
  [2000, 'Brown rice', 400, 'g'],
];

export const seedGroceryLists: Seed = (business) => {
  business.nextGroceryID = 400;
  // Ids follow the order of evaluation: the list gets 401, the first food 402 and its item 403,
  // the second food 404 and so on. The counter must be set before the first call.
  const next = () => ++business.nextGroceryID;
  business.groceryLists = {
    [people.fullClient.profile.id]: {
      groceryListId: next(),
      createdAt: convertToUtc(new Date()),
      numberOfPeople: 1,
      isMealUpdated: false,
      selectedDays: [1, 2],
      foods: shopping.map(([categoryId, name, amount, unit, isChecked = false]) => ({
        id: next(),
        name,
        unit,
        amount,
        categoryId,
        isChecked,
        groceryListItemId: [next()],
      })),
      specialFoods: [],
    },
  };
};
