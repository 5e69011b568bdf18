import { useRef, useState } from 'react';
import { useStore } from 'react-redux';
import type { RootState } from '@/core/store/state';
import { getWholeMealPlan } from '@/feature/nutrition/mealPlanner/selectors/plan';
import type { MealPlanAnswer } from '@/feature/nutrition/mealPlanner/types/plan';

/**
 * Returns a function that returns the plan as the user has seen it before replacing it. At the first press, this is the plan
 * with which the form was opened. If others have changed the plan since, that press only shows the user their changes. So the
 * next press uses the current plan.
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
