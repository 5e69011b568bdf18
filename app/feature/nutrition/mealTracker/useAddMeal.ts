import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { openAddMealTabs } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { getTrackingPreference } from '@/feature/nutrition/mealTracker/selectors/settings';
import { useCannotManageQMMealAlert } from '@/feature/nutrition/mealTracker/useCannotManageQMMealAlert';

/**
 * Returns a function that opens the screen to add a meal. If the client tracks meals in another app, shows an alert instead.
 */
export const useAddMeal = () => {
  const dispatch = useDispatch();
  const isTrackingHere = useAppSelector((state) => getTrackingPreference(state) === 'trackWithQM');
  const showCannotManageAlert = useCannotManageQMMealAlert();
  return (date: string) => {
    if (isTrackingHere) dispatch(openAddMealTabs([date]));
    else showCannotManageAlert();
  };
};
