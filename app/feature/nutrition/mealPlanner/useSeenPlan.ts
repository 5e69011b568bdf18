import { useRef, useState } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/core/store/state';
import { getWholeMealPlan } from '@/feature/nutrition/mealPlanner/selectors/plan';
import type { MealPlanAnswer } from '@/feature/nutrition/mealPlanner/types/plan';

/**
 * Returns a function that gives the plan that a new one will replace. At the first press, this is the plan with which the form
 * was opened, so that the server's record is compared with it and the user sees what others have changed. At the next press the
 * user knows the changes, so it is the current plan.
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
