import { mergeMap } from 'rxjs';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { getMealTimeframeByDateTime } from '@/common/nutrition/mealTimeframes';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { openAddMealTabs, openRecentRecipe } from '@/feature/mealTracker/actions/addMealTabs';
import {
  setMealTrackingDates,
  setMealTrackingMealType,
  setMealTrackingRepeatOptions,
} from '@/feature/mealTracker/actions/mealFoodTracking';

const transition = { type: TRANSITION_TYPES.SLIDE_VERTICAL };

const openAddMealTabsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openAddMealTabs),
    mergeMap(({ payload: { date, repeatOptions } }) => [
      setMealTrackingDates(date),
      setMealTrackingMealType(getMealTimeframeByDateTime(dayjs().format(APIDateTimeFormat))),
      navigateTo(RouteNames.MealTabs, { viewedDate: date[0], transition }),
      ...(repeatOptions ? [setMealTrackingRepeatOptions(repeatOptions)] : []),
    ]),
  );

const openRecentRecipeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openRecentRecipe),
    mergeMap(({ payload }) => [navigateTo(RouteNames.RecentRecipe, { ...payload, transition })]),
  );

/** New meals, and what has been logged lately. */
export const addMealEpics = combineEpics(openAddMealTabsEpic, openRecentRecipeEpic);
