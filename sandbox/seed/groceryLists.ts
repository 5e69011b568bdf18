import type { GroceryListAnswer } from '@/feature/mealPlanner/types/grocery';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /** By client. Nobody has more than one. */
    groceryLists: Record<number, Required<GroceryListAnswer> | undefined>;
    nextGroceryID: number;
  }
}

export const seedGroceryLists: Seed = (business) => {
  business.groceryLists = {};
  business.nextGroceryID = 400;
};
