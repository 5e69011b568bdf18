/*
 * Connects the discover part of the store to `RecipesToLog`, which gets the ids, the recipes, the
 * status and the callbacks as props. The first page is requested on mount, further ones when the
 * end of the list is reached. The search is cleared on unmount. The filters are passed as
 * children.
 */
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { fetchDiscoverMeals, fetchDiscoverMealsMore } from '@/feature/mealTracker/actions/discover';
import { clearSearchDiscoverMeals } from '@/feature/mealTracker/actions/search';
import type { MealTabProps } from '@/feature/mealTracker/screens/addMeal/mealTabProps';
import { DiscoverTabFilterMeals } from '@/feature/mealTracker/screens/discover/components/DiscoverTabFilterMeals';
import { RecipesToLog } from '@/feature/mealTracker/screens/discover/components/RecipesToLog';
import {
  getDiscoverFetchMealStatus,
  getDiscoverMealsAllIds,
  getDiscoverMealsById,
  getDiscoverMealsInProgress,
} from '@/feature/mealTracker/selectors/discover';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** Recipes that the business and the common library offer, to be logged. */
export const DiscoverTab = ({ dates, viewedDate, onClose }: MealTabProps) => {
  const dispatch = useDispatch();
  // Read once for two uses: the list gets it as it is, and it picks what an empty list shows.
  // After an error that is the connection screen with a retry, which sends the first request
  // again; in any other state it is the search screen.
  const status = useAppSelector(getDiscoverFetchMealStatus);
  // `dispatch` keeps its identity, so in practice this loads on mount and cleans up on unmount.
  useEffect(() => {
    dispatch(fetchDiscoverMeals());
    return () => {
      // The search field is empty when the tab opens again.
      dispatch(clearSearchDiscoverMeals());
    };
  }, [dispatch]);
  // Some props below call `useAppSelector` in place. Hooks must run in the same order on every
  // render, so an early return can't be put above this one.
  return (
    <RecipesToLog
      dates={dates}
      empty={
        status === Status.Error
          ? { nullScreenType: NullScreen.Type.Connection, onRetry: () => dispatch(fetchDiscoverMeals()) }
          : { nullScreenType: NullScreen.Type.Search }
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
