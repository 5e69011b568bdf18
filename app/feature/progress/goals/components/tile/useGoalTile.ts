import { useDispatch } from 'react-redux';
import { getCurrentStartEnd } from '@/common/graphs/windows';
import { navigateTo } from '@/common/navigation/actions';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { useAppSelector } from '@/core/store/select';
import { openNutritionGraphScreen } from '@/feature/nutrition/dailyNutrition/actions';
import { updateGoalProgress } from '@/feature/progress/goals/actions';
import { type GoalTileData, goalTypes } from '@/feature/progress/goals/types';
import { openBodystatsGraphByType } from '@/feature/progress/graphs/actions';

/**
 * Returns a function that builds the props of a goal's tile. A press on the tile opens the graph or the screen with the goal's
 * progress.
 */
export const useGoalTile = () => {
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);

  const openProgress = ({ id, type }: GoalTileData) => {
    if (type === goalTypes.weight) return openBodystatsGraphByType('bodyweight');
    if (type !== goalTypes.nutrition) return navigateTo('FitnessGoal', { id });
    const { startDate, endDate } = getCurrentStartEnd();
    return openNutritionGraphScreen(startDate, endDate);
  };
  return (goal: GoalTileData) => ({
    goal,
    userID,
    onTilePress: () => dispatch(openProgress(goal)),
    showAlert: (title: string, text: string) => dispatch(showInfo(title, text)),
    updateGoalProgressAction: (...progress: Parameters<typeof updateGoalProgress>) =>
      dispatch(updateGoalProgress(...progress)),
  });
};
