import type { ReactNode } from 'react';
import { useDispatch } from 'react-redux';
import { getMealsToTrack } from '@/common/nutrition/mealRequests';
import type { SavedMealListItem } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import { useSaving } from '@/common/workflow/saving';
import { resetFlowForDestination } from '@/core/performanceMetrics/performanceMetrics';
import { PERFORMANCE_METRIC_DESTINATIONS, type PerformanceMetricSource } from '@/core/performanceMetrics/types';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { trackMeals } from '@/feature/nutrition/mealTracker/actions/mealList';
import { handleMealLog, showCalsOverTheLimitAlert } from '@/feature/nutrition/mealTracker/alerts';
import { GridWrapper } from '@/feature/nutrition/mealTracker/screens/addMeal/components/GridWrapper';
import { MealPhotoGrid } from '@/feature/nutrition/mealTracker/screens/addMeal/components/MealPhotoGrid';
import { MealTabPhotoItem } from '@/feature/nutrition/mealTracker/screens/addMeal/components/MealTabPhotoItem';
import { MealTabsHeader } from '@/feature/nutrition/mealTracker/screens/addMeal/components/MealTabsHeader';
import { hasTooManyCalories } from '@/feature/nutrition/mealTracker/screens/addMeal/components/mealTile';
import type { MealTabProps } from '@/feature/nutrition/mealTracker/screens/addMeal/mealTabProps';
import { formOf } from '@/feature/nutrition/mealTracker/selectedMeals';
import { getMealTrackingMealType } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import type { TabOrigin } from '@/feature/nutrition/mealTracker/types';
import { useSelectedMeals } from '@/feature/nutrition/mealTracker/useSelectedMeals';
import type { NullScreenType } from '@/ui/nullScreen/types';

type Props = Omit<MealTabProps, 'onOpenCameraTab'> & {
  origin: TabOrigin;
  /** What the performance metrics call the press on "Log". */
  logSource: PerformanceMetricSource;
  ids: readonly number[];
  /** With those that are picked, whatever is listed now. */
  mealsById: Readonly<Record<number, SavedMealListItem>>;
  status: Status;
  isLogging: boolean;
  /** Is told how many meals are being logged. */
  onLog?: (selection: number) => void;
  onEndReached: () => void;
  /** Why there is nothing to show, and what can be done about it. */
  empty: { nullScreenType: NullScreenType; onRetry?: () => void; retryText?: string };
  /** Narrows the list. */
  children: ReactNode;
};

/** Recipes and saved meals as pictures, of which some can be picked and logged at once. */
export const RecipesToLog = ({
  origin,
  logSource,
  ids,
  mealsById,
  status,
  isLogging,
  onLog,
  onEndReached,
  empty,
  children,
  dates,
  viewedDate,
  onClose,
}: Props) => {
  const dispatch = useDispatch();
  const mealType = useAppSelector(getMealTrackingMealType);
  const { getSelectedMeals } = useSelectedMeals();
  const selected = getSelectedMeals(origin);
  const [, press] = useSaving(formOf(origin, useAppSelector(User.id)));
  const isLoading = status === Status.Loading || isLogging;

  const log = () => {
    const mealsToTrack = getMealsToTrack(selected, mealsById, mealType);
    handleMealLog({
      datesNum: dates.length,
      mealsNum: mealsToTrack.length,
      onLog: () => {
        if (hasTooManyCalories(selected, (id) => mealsById[Number(id)])) return showCalsOverTheLimitAlert();
        resetFlowForDestination({ destination: PERFORMANCE_METRIC_DESTINATIONS.mealsScreen, source: logSource });
        onLog?.(mealsToTrack.length);
        press(() => dispatch(trackMeals({ mealsToTrack, dates, origin, viewedDate })));
      },
    });
  };
  return (
    <>
      <MealTabsHeader
        disabled={!selected.length || isLoading}
        isNullScreen={!ids.length && !selected.length}
        onAdd={log}
        onClose={onClose}
      />
      {children}
      <GridWrapper>
        <MealPhotoGrid
          {...empty}
          data={ids}
          isLoading={isLoading}
          isLoadingMore={status === Status.LoadingMore}
          keyExtractor={String}
          onEndReached={onEndReached}
          renderItem={(id) => (
            <MealTabPhotoItem
              dates={dates}
              meal={mealsById[id]}
              mealType={mealType}
              origin={origin}
              selectedMealById={selected.find((meal) => meal.id === id)}
              viewedDate={viewedDate}
            />
          )}
          showNullScreen={!ids.length && !isLoading}
        />
      </GridWrapper>
    </>
  );
};
