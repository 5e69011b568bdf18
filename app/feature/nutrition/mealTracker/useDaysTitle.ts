import { formatMenuAddTitle } from '@/common/dates/dayTitles';
import { useAppSelector } from '@/core/store/select';
import { getMealTrackingDates } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';

/** Says for which days meals are added. Told by the store, so that "Today" doesn't outlive midnight on an open screen. */
export const useDaysTitle = () => useAppSelector((state) => formatMenuAddTitle(getMealTrackingDates(state)));
