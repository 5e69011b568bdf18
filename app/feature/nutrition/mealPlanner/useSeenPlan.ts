import { useRef, useState } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/core/store/state';
import { getWholeMealPlan } from '@/feature/nutrition/mealPlanner/selectors/plan';
import type { MealPlanAnswer } from '@/feature/nutrition/mealPlanner/types/plan';

/**
 * Gives, at the press, the plan that another one takes the place of. What others have changed since the form opened lies beneath it:
 * its user hears of that at the first press, and knows it at the next.
 */
export const useSeenPlan = (userID: number) => {
  const { getState } = useStore<RootState>();
  const read = (): MealPlanAnswer | undefined => getWholeMealPlan(userID)(getState());
  const [opened] = useState(read);
  const isPressed = useRef(false);
  return () => {
    const seen = isPressed.current ? read() : opened;
    isPressed.current = true;
    return seen;
  };
};
