import { useRef, useState } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/core/store/state';
import { getWholeMealPlan } from '@/feature/nutrition/mealPlanner/selectors/plan';
import type { MealPlanAnswer } from '@/feature/nutrition/mealPlanner/types/plan';

/**
 * Returns a function that returns the plan that the user has seen and agrees to replace. At the first press on the form's
 * button, this is the plan with which the form was opened. If others have changed it since, that press only shows their
 * changes. So from the second press on, it is the current plan.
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
