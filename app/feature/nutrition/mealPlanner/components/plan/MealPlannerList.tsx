import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { MealPlanDisclaimer } from '@/feature/nutrition/mealPlanner/components/plan/MealPlanDisclaimer';
import { MealPlannerDays } from '@/feature/nutrition/mealPlanner/components/plan/MealPlannerDays';
import { mealPlanByUserId, mealPlannerAccetedTOS } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** A generated meal plan. Clients see it after they have accepted its terms. */
export const MealPlannerList = () => {
  const dispatch = useDispatch();
  const plan = useAppSelector((state) => mealPlanByUserId(User.id(state))(state));
  const hasAccepted = useAppSelector(mealPlannerAccetedTOS);
  const isSwitchedInto = useAppSelector(User.isSwitchIntoSession);
  const isRefreshing = useAppSelector(({ nutritionReducer }) => nutritionReducer.refreshInProgress);
  const [isDisclaimerOpen, setDisclaimerOpen] = useState(false);
  useEffect(() => {
    if (hasAccepted) setDisclaimerOpen(false);
  }, [hasAccepted]);

  if (!hasAccepted && !isDisclaimerOpen && !isSwitchedInto) {
    const begin = () => {
      setDisclaimerOpen(true);
      dispatch(qlUsageThrowEvent(EVENT_ACTION.MEAL_PLAN_DISCLAIMER_START));
    };
    return <NullScreen onRetry={begin} type={NullScreen.Type.MealPlannerFirstTime} />;
  }
  if (!plan) return null;
  return (
    <>
      {isDisclaimerOpen && <MealPlanDisclaimer onClose={() => setDisclaimerOpen(false)} show />}
      {/* The key makes a new plan open on its first day. A reload of the same plan keeps the selected day. */}
      <MealPlannerDays key={plan.id} plan={plan} />
      <ProgressLayoutOverlay refreshing={isRefreshing} />
    </>
  );
};
