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
  /** Says on which tab "Log" was pressed, for the performance metrics. */
  logSource: PerformanceMetricSource;
  ids: readonly number[];
  /** The listed meals and the selected ones, which may no longer be in the list. */
  mealsById: Readonly<Record<number, SavedMealListItem>>;
  status: Status;
  isLogging: boolean;
  /** Called with the number of meals that are being logged. */
  onLog?: (selection: number) => void;
  onEndReached: () => void;
  /** The empty screen, with an optional button. */
  empty: { nullScreenType: NullScreenType; onRetry?: () => void; retryText?: string };
  /** The search field and the filters. */
  children: ReactNode;
};

/** A grid of recipes and saved meals. The user can select several and log them together. */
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
