import type { MealPlanRecord } from '@/feature/mealPlanner/types';
import type { Seed } from '../business';

declare module '../business' {
  interface Business {
    /** By client. */
    mealPlans: Record<number, MealPlanRecord | undefined>;
  }
}

export const seedMealPlans: Seed = (business) => {
  business.mealPlans = {};
};
