import { useState } from 'react';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { CopyMealMode, type DailyNutrition, type LoggedMeal, NutritionSourceType } from '@/common/nutrition/types';
import type { ResetFlow } from '@/core/performanceMetrics/performanceMetrics';
import {
  PERFORMANCE_METRIC_DESTINATIONS,
  PERFORMANCE_METRIC_SOURCES,
  type PerformanceMetricSource,
} from '@/core/performanceMetrics/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { copyMeal, deleteDailyNutrition, deleteMeal } from '@/feature/nutrition/mealTracker/actions/mealList';
import { onlyClientsManageMealAlert, showCannotCopyPartnerMealsAlert } from '@/feature/nutrition/mealTracker/alerts';
import { canManageFood } from '@/feature/nutrition/mealTracker/selectors/settings';
import { CopyType } from '@/feature/nutrition/mealTracker/types';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { mealsList, moreMenu } = strings.mealTrackerStrings;
const { title, subtitle, titleSingle, subtitleSingle } = mealsList.deleteNutritionDialog;
const { copyFrom, copyFromYesterdayPress, dayDeleted, mealDeleted } = PERFORMANCE_METRIC_SOURCES.mealsScreen;

/** Whether meals can be added here: the day's meals were logged in this app, or it has none yet. */
const isTrackedHere = (day?: DailyNutrition) =>
  !day?.source || !day.meals?.length || day.source === NutritionSourceType.quillmoor;

type Copy = { type: CopyType; meal?: LoggedMeal };

/** The actions for a day and for each of its meals. */
export const useDayActions = (date: string, day: DailyNutrition | undefined, resetFlow: ResetFlow) => {
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  const canManage = useAppSelector(canManageFood);
  const [pending, setPending] = useState<Copy>();
  const trackedWithQM = isTrackedHere(day);
  const restart = (source: PerformanceMetricSource) =>
    resetFlow({ source, destination: PERFORMANCE_METRIC_DESTINATIONS.mealsScreen });

  const copy = (type: CopyType, meal?: LoggedMeal) => {
    if (!canManage) return onlyClientsManageMealAlert();
    if (type === CopyType.yesterday) {
      restart(copyFromYesterdayPress);
      const fromDate = getAPIFormattedDate(dayjs(date).subtract(1, 'day'));
      dispatch(copyMeal({ fromDate, toDate: date, mode: CopyMealMode.add, type }));
    } else if (type === CopyType.to && !trackedWithQM) showCannotCopyPartnerMealsAlert();
    else setPending({ type, meal });
  };
  const onDatesPicked = ([picked]: string[]) => {
    if (!picked || !pending) return;
    const { type, meal } = pending;
    const [fromDate, toDate] = type === CopyType.to ? [date, picked] : [picked, date];
    restart(copyFrom);
    const { mealGuid = null, name = null } = meal ?? {};
    dispatch(copyMeal({ fromDate, toDate, mode: CopyMealMode.add, type, mealGuid, name }));
    setPending(undefined);
  };

  const deleteNutritionDay = () => {
    if (!canManage) return onlyClientsManageMealAlert();
    const id = day?.id;
    if (id === undefined) return;
    showDeleteAlert(
      () => {
        restart(dayDeleted);
        dispatch(deleteDailyNutrition(id, date));
      },
      title,
      subtitle,
    );
  };
  const deleteNutritionMeal = (mealGuid: string) => {
    if (!canManage) return onlyClientsManageMealAlert();
    const id = day?.id;
    if (id === undefined) return;
    showDeleteAlert(
      () => {
        restart(mealDeleted);
        dispatch(deleteMeal({ id, date, mealGuid }));
      },
      titleSingle,
      subtitleSingle,
    );
  };

  const hasNoMeals = !day?.meals?.length;
  const requestOptionsSheet = buildActionSheet(
    [
      { option: moreMenu.copyFromYesterday, action: () => copy(CopyType.yesterday), disable: !trackedWithQM },
      { option: moreMenu.copyFromDay, action: () => copy(CopyType.from), disable: !trackedWithQM },
      { option: moreMenu.copyToDay, action: () => copy(CopyType.to), disable: !trackedWithQM || hasNoMeals },
      { option: moreMenu.deleteDay, action: deleteNutritionDay, disable: hasNoMeals, destructive: true },
    ],
    showActionSheet,
    trackedWithQM ? moreMenu.select : mealsList.cannotCopy,
  );
  const closePicker = () => setPending(undefined);
  return {
    copy,
    deleteNutritionMeal,
    requestOptionsSheet,
    trackedWithQM,
    /** Props of the calendar in which the user selects the day to copy from or to. */
    picker: {
      visible: pending !== undefined,
      title: pending?.type === CopyType.from ? moreMenu.copyFromDay : moreMenu.copyToDay,
      onDatesPicked,
      onRequestClose: closePicker,
    },
  };
};
