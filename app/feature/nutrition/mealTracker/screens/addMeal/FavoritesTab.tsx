import { useCallback, useEffect, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { useFocusEffect } from '@/common/navigation/navigationService';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  fetchSavedMeals,
  fetchSavedMealsMore,
  openSavedMeals,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { clearSavedMealsSearch } from '@/feature/nutrition/mealTracker/actions/search';
import { ManageMealsButton } from '@/feature/nutrition/mealTracker/screens/addMeal/components/ManageMealsButton';
import type { MealTabProps } from '@/feature/nutrition/mealTracker/screens/addMeal/mealTabProps';
import { RecipesToLog } from '@/feature/nutrition/mealTracker/screens/discover/components/RecipesToLog';
import { Search } from '@/feature/nutrition/mealTracker/screens/discover/components/Search';
import {
  getDataExists,
  getSavedMealsById,
  getSavedMealsInProgress,
  savedMealsIdList,
  savedMealsProgressStatus,
} from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { manageFavorites } = strings.mealTrackerStrings.mealTabs;

/** The client's favourite meals, to select and log them. */
export const FavoritesTab = ({ onClose, dates, viewedDate }: MealTabProps) => {
  const dispatch = useDispatch();
  const status = useAppSelector(savedMealsProgressStatus);
  const hasSavedMeals = useAppSelector(getDataExists);

  // Whether to load the list when this tab comes to the front. True at first, and after the user has managed the favourites.
  const isOutdated = useRef(true);
  useFocusEffect(
    useCallback(() => {
      if (isOutdated.current) dispatch(fetchSavedMeals());
      isOutdated.current = false;
    }, [dispatch]),
  );
  const manage = () => {
    isOutdated.current = true;
    dispatch(openSavedMeals());
  };
  useEffect(
    () => () => {
      dispatch(clearSavedMealsSearch());
    },
    [dispatch],
  );
  return (
    <>
      <RecipesToLog
        dates={dates}
        empty={
          status === Status.Error
            ? { nullScreenType: NullScreen.Type.Connection, onRetry: () => dispatch(fetchSavedMeals()) }
            : { nullScreenType: hasSavedMeals ? NullScreen.Type.Search : NullScreen.Type.NoMyMeals }
        }
        ids={useAppSelector(savedMealsIdList)}
        isLogging={useAppSelector(getSavedMealsInProgress)}
        logSource={PERFORMANCE_METRIC_SOURCES.mealTabs.favoritesTabLogPress}
        mealsById={useAppSelector(getSavedMealsById)}
        onClose={onClose}
        onEndReached={() => dispatch(fetchSavedMealsMore())}
        onLog={(selection) => dispatch(qlUsageThrowEvent(EVENT_ACTION.SAVED_MEALS_ADD_MEALS, { selection }))}
        origin="tabFavorite"
        status={status}
        viewedDate={viewedDate}
      >
        <Search dark />
      </RecipesToLog>
      {hasSavedMeals && <ManageMealsButton onPress={manage} text={manageFavorites} />}
    </>
  );
};
