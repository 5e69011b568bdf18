import { mergeMap } from 'rxjs';
import { APIDateTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { findUnsaved } from '@/common/navigation/unsaved';
import { getMealTimeframeByDateTime } from '@/common/nutrition/mealTimeframes';
import { dayChanged } from '@/common/today/actions';
import { getToday } from '@/common/today/selectors';
import { updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { fullRefreshApp } from '@/core/appState/actions';
import { secondsSince } from '@/core/appState/appStateHelper';
import { appConstants } from '@/core/server/constants';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import {
  setMealTrackingDates,
  setMealTrackingMealType,
} from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { isBegun, type NewMeal } from '@/feature/nutrition/mealTracker/newMeal';
import { selections } from '@/feature/nutrition/mealTracker/selectedMeals';
import { getMealTrackingDates } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { NEW_MEAL } from '@/feature/nutrition/mealTracker/types';

/**
 * Updates the date and the meal type to the current time when the user returns to the screen to add a meal. Doesn't change them
 * if the user has already taken a photo, typed something or selected a meal.
 */
export const followTimeEpic: Epic = (actions, { getState }) => {
  let chosenAt = 0;
  return actions.pipe(
    ofType(dayChanged, fullRefreshApp, setMealTrackingMealType),
    mergeMap((action): Action[] => {
      if (setMealTrackingMealType.match(action)) {
        chosenAt = Date.now();
        return [];
      }
      // Keeps the date and the meal type if they were set a short time ago. The user hasn't left the app then: this refresh
      // only follows a restored connection.
      if (fullRefreshApp.match(action) && secondsSince(chosenAt) < appConstants.BackgroundTimeoutSeconds) return [];
      const state = getState();
      const now = { today: getToday(state), before: getToday(state) };
      const { today, before } = dayChanged.match(action) ? action.payload : now;
      const forms = findUnsaved(NEW_MEAL).flatMap((name) => {
        const meal: NewMeal | undefined = workflowStateSelectors.state(state, name);
        return meal ? { name, meal } : [];
      });
      const isAnyBegun =
        forms.some(({ meal }) => isBegun(meal)) || Object.values(selections).some(({ read }) => read(state).length > 0);
      if (getMealTrackingDates(state).join() !== before || isAnyBegun) return [];
      const time = dayjs().format(APIDateTimeFormat);
      return [
        setMealTrackingDates([today]),
        setMealTrackingMealType(getMealTimeframeByDateTime(time)),
        ...forms.map(({ name, meal }) => updateWorkflowState({ ...meal, time }, name)),
      ];
    }),
  );
};
