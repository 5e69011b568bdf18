import { mergeMap } from 'rxjs';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { findUnsaved } from '@/common/navigation/unsaved';
import { getMealTimeframeByDateTime } from '@/common/nutrition/mealTimeframes';
import { dayChanged } from '@/common/today/actions';
import { getToday } from '@/common/today/selectors';
import { fullRefreshApp } from '@/core/appState/actions';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import {
  setMealTrackingDates,
  setMealTrackingMealType,
} from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { selections } from '@/feature/nutrition/mealTracker/selectedMeals';
import { getMealTrackingDates } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { NEW_MEAL } from '@/feature/nutrition/mealTracker/types';

/** What was photographed, written or picked was eaten then. */
const isBegun = (state: RootState) =>
  findUnsaved(NEW_MEAL).length > 0 || Object.values(selections).some(({ read }) => read(state).length > 0);

/** Who comes back to the ways to add a meal adds what is eaten now. */
export const followTimeEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(dayChanged, fullRefreshApp),
    mergeMap((action): Action[] => {
      const state = getState();
      const now = { today: getToday(state), before: getToday(state) };
      const { today, before } = dayChanged.match(action) ? action.payload : now;
      if (getMealTrackingDates(state).join() !== before || isBegun(state)) return [];
      return [
        setMealTrackingDates([today]),
        setMealTrackingMealType(getMealTimeframeByDateTime(dayjs().format(APIDateTimeFormat))),
      ];
    }),
  );
