import { catchError, concat, mergeMap, of, switchMap } from 'rxjs';
import { userSettingsDocument } from '@/common/user/actions';
import { getUserSettings } from '@/common/user/requests/actions';
import { userSettingsChanged } from '@/core/appEvents/actions';
import { handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { setMealTrackingSettings } from '@/feature/nutrition/mealTracker/actions/mealList';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';

/** Saves in which app and how a client's meals are tracked. */
export const trackingSettingsEpic: Epic = (actions, { getState }, { userService }) =>
  actions.pipe(
    ofType(setMealTrackingSettings),
    switchMap(({ payload: { userId, nutritionTracking } }) => {
      const { nutritionTrackingPerference, nutritionTrackingWorkflow } = getState().userSettings[userId] ?? {};
      const before = { nutritionTrackingPerference, nutritionTrackingWorkflow };
      return concat(
        of(userSettingsDocument(userId, nutritionTracking)),
        userService.setUserSettings$(userId, nutritionTracking).pipe(
          mergeMap((): Action[] => [userSettingsChanged(), refreshCalendar()]),
          catchError(
            handleServerError(strings.dialogs.errorSave, [
              userSettingsDocument(userId, before),
              // Loads the settings again instead of only restoring the ones before the change. After two quick changes, the
              // server may have saved the first and refused the second.
              getUserSettings({ userid: userId }),
            ]),
          ),
        ),
      );
    }),
  );
