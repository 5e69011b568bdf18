import { useEffect, useMemo } from 'react';
import { useDispatch } from 'react-redux';
import { getMealsToCopy } from '@/common/nutrition/mealRequests';
import * as User from '@/common/user/selectors';
import { useSaving } from '@/common/workflow/saving';
import { resetFlowForDestination } from '@/core/performanceMetrics/performanceMetrics';
import { PERFORMANCE_METRIC_DESTINATIONS, PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { Status } from '@/core/requests/fetchStatus';
import { inPlace } from '@/core/requests/inPlace';
import { useAppSelector } from '@/core/store/select';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { getPastMeals } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { copyMultipleMeals } from '@/feature/nutrition/mealTracker/actions/mealList';
import { handleMealLog, showCalsOverTheLimitAlert } from '@/feature/nutrition/mealTracker/alerts';
import { GridWrapper } from '@/feature/nutrition/mealTracker/screens/addMeal/components/GridWrapper';
import { MealPhotoGrid } from '@/feature/nutrition/mealTracker/screens/addMeal/components/MealPhotoGrid';
import { MealTabPhotoItem } from '@/feature/nutrition/mealTracker/screens/addMeal/components/MealTabPhotoItem';
import { MealTabsHeader } from '@/feature/nutrition/mealTracker/screens/addMeal/components/MealTabsHeader';
import { hasTooManyCalories } from '@/feature/nutrition/mealTracker/screens/addMeal/components/mealTile';
import { listPastMeals } from '@/feature/nutrition/mealTracker/screens/addMeal/components/pastMeals';
import type { MealTabProps } from '@/feature/nutrition/mealTracker/screens/addMeal/mealTabProps';
import { formOf } from '@/feature/nutrition/mealTracker/selectedMeals';
import { getMealTrackingMealType } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { getPastMealsFetchStatus, getPastMealsNutrition } from '@/feature/nutrition/mealTracker/selectors/meals';
import { useSelectedMeals } from '@/feature/nutrition/mealTracker/useSelectedMeals';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const origin = 'tabRecent';

/** The meals of the last two weeks, which the user can log again. */
export const PastMealsTab = ({ onOpenCameraTab, onClose, dates, viewedDate }: MealTabProps) => {
  const dispatch = useDispatch();
  const days = useAppSelector(getPastMealsNutrition);
  const fetchStatus = useAppSelector(getPastMealsFetchStatus);
  const mealType = useAppSelector(getMealTrackingMealType);
  const { getSelectedMeals } = useSelectedMeals();
  const selected = getSelectedMeals(origin);
  const [isSaving, press] = useSaving(formOf(origin, useAppSelector(User.id)));
  const meals = useMemo(() => listPastMeals(days), [days]);
  const isLoading = fetchStatus === Status.Loading;

  useEffect(() => {
    dispatch(inPlace(getPastMeals()));
  }, [dispatch]);

  const log = () => {
    const mealsToCopy = getMealsToCopy(selected, meals, mealType);
    handleMealLog({
      datesNum: dates.length,
      mealsNum: mealsToCopy.length,
      onLog: () => {
        if (hasTooManyCalories(selected, (id) => meals.find(({ mealGuid }) => mealGuid === id))) {
          return showCalsOverTheLimitAlert();
        }
        resetFlowForDestination({
          destination: PERFORMANCE_METRIC_DESTINATIONS.mealsScreen,
          source: PERFORMANCE_METRIC_SOURCES.mealTabs.recentsTabLogPress,
        });
        dispatch(qlUsageThrowEvent(EVENT_ACTION.PAST_MEALS_ADD));
        press(() => dispatch(copyMultipleMeals(mealsToCopy, dates, viewedDate)));
      },
    });
  };
  return (
    <>
      <MealTabsHeader
        disabled={!selected.length || isLoading || isSaving}
        isNullScreen={!meals.length}
        onAdd={log}
        onClose={onClose}
      />
      {fetchStatus === Status.Error && !meals.length ? (
        <NullScreen onRetry={() => dispatch(getPastMeals())} type={NullScreen.Type.Connection} useDarkMode />
      ) : (
        <GridWrapper>
          <MealPhotoGrid
            data={meals}
            isLoading={isLoading}
            keyExtractor={({ mealGuid }) => mealGuid}
            nullScreenType={NullScreen.Type.NoPastMeals}
            onRetry={onOpenCameraTab}
            renderItem={(meal) => (
              <MealTabPhotoItem
                dates={dates}
                meal={meal}
                mealType={mealType}
                origin={origin}
                selectedMealById={selected.find(({ id }) => id === meal.mealGuid)}
                viewedDate={viewedDate}
              />
            )}
            showNullScreen={!meals.length && !isLoading}
          />
        </GridWrapper>
      )}
    </>
  );
};
