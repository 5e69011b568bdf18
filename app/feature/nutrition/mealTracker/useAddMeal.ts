import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { openAddMealTabs } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { getTrackingPreference } from '@/feature/nutrition/mealTracker/selectors/settings';
import { useCannotManageQMMealAlert } from '@/feature/nutrition/mealTracker/useCannotManageQMMealAlert';

/** Gives what lets a client add a meal to a day, unless the meals are kept somewhere else. */
export const useAddMeal = () => {
  const dispatch = useDispatch();
  const isTrackingHere = useAppSelector((state) => getTrackingPreference(state) === 'trackWithQM');
  const showCannotManageAlert = useCannotManageQMMealAlert();
  return (date: string) => {
    if (isTrackingHere) dispatch(openAddMealTabs([date]));
    else showCannotManageAlert();
  };
};
