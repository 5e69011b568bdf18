import { formatMenuAddTitle } from '@/common/dates/dayTitles';
import { useAppSelector } from '@/core/store/select';
import { getMealTrackingDates } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';

/**
 * The title with the dates for which meals are added. Uses the store's current date, so that "Today" is updated after midnight.
 */
export const useDaysTitle = () => useAppSelector((state) => formatMenuAddTitle(getMealTrackingDates(state)));
