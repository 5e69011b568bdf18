import { useDispatch } from 'react-redux';
import { useLoadInFront } from '@/common/navigation/useLoadInFront';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { fetchMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { MealPlannerFile } from '@/feature/nutrition/mealPlanner/components/plan/MealPlannerFile';
import { MealPlannerList } from '@/feature/nutrition/mealPlanner/components/plan/MealPlannerList';
import { useUploadAlert } from '@/feature/nutrition/mealPlanner/components/plan/useUploadAlert';
import {
  failedToFetchMeals,
  isMealPlanKnown,
  isPlanListShown,
  isUploadingPdf,
} from '@/feature/nutrition/mealPlanner/selectors/plan';
import { fetchGoals } from '@/feature/progress/goals/actions';
import { Card } from '@/ui/form/Card';
import { AfterFrame } from '@/ui/loading/AfterFrame';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const loadPlan = () => fetchMealPlan();

export const MealPlannerTab = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.id);
  const hasList = useAppSelector(isPlanListShown);
  const isUnknown = useAppSelector(
    (state) => failedToFetchMeals(state) && !isMealPlanKnown(userID)(state) && !isUploadingPdf(state),
  );
  useUploadAlert();
  useLoadInFront(loadPlan, userID);
  // Loads the nutrition goal, because it contains the allowed deviation from a day's calories.
  useLoadInFront(fetchGoals, userID);

  const drawPlan = () => {
    if (isUnknown) return <NullScreen onRetry={() => dispatch(fetchMealPlan())} type={NullScreen.Type.Connection} />;
    return hasList ? <MealPlannerList /> : <MealPlannerFile />;
  };
  return (
    <Card>
      <AfterFrame>{drawPlan()}</AfterFrame>
    </Card>
  );
};
