import { useDispatch } from 'react-redux';
import { countSelectedFilters } from '@/common/nutrition/mealFilters';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { fetchDiscoverMeals, fetchDiscoverMealsMore } from '@/feature/nutrition/mealTracker/actions/discover';
import { clearSearchDiscoverMeals } from '@/feature/nutrition/mealTracker/actions/search';
import { getNullScreenType } from '@/feature/nutrition/mealTracker/getNullScreenType';
import type { MealTabProps } from '@/feature/nutrition/mealTracker/screens/addMeal/mealTabProps';
import { DiscoverTabFilterMeals } from '@/feature/nutrition/mealTracker/screens/discover/components/DiscoverTabFilterMeals';
import { RecipesToLog } from '@/feature/nutrition/mealTracker/screens/discover/components/RecipesToLog';
import {
  getDiscoverFetchMealStatus,
  getDiscoverMealsAllIds,
  getDiscoverMealsById,
  getDiscoverMealsFilters,
  getDiscoverMealsInProgress,
  getDiscoverMealsSearchTerm,
  getDiscoverMealsTotal,
} from '@/feature/nutrition/mealTracker/selectors/discover';
import { useMealList } from '@/feature/nutrition/mealTracker/useMealList';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** Recipes of the business and of the common library, to select and log them. */
export const DiscoverTab = ({ dates, viewedDate, onClose }: MealTabProps) => {
  const dispatch = useDispatch();
  const status = useAppSelector(getDiscoverFetchMealStatus);
  const { showInitialNullScreen } = getNullScreenType(
    useAppSelector(getDiscoverMealsTotal),
    useAppSelector(getDiscoverMealsSearchTerm),
    countSelectedFilters(useAppSelector(getDiscoverMealsFilters)),
  );
  useMealList(fetchDiscoverMeals, clearSearchDiscoverMeals);
  return (
    <RecipesToLog
      dates={dates}
      empty={
        status === Status.Error
          ? { nullScreenType: NullScreen.Type.Connection, onRetry: () => dispatch(fetchDiscoverMeals()) }
          : { nullScreenType: showInitialNullScreen ? NullScreen.Type.Data : NullScreen.Type.Search }
      }
      ids={useAppSelector(getDiscoverMealsAllIds)}
      isLogging={useAppSelector(getDiscoverMealsInProgress)}
      logSource={PERFORMANCE_METRIC_SOURCES.mealTabs.discoverTabLogPress}
      mealsById={useAppSelector(getDiscoverMealsById)}
      onClose={onClose}
      onEndReached={() => dispatch(fetchDiscoverMealsMore())}
      origin="tabDiscover"
      status={status}
      viewedDate={viewedDate}
    >
      <DiscoverTabFilterMeals />
    </RecipesToLog>
  );
};
