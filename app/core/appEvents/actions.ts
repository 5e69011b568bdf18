import { type Action, createAction } from '@/core/store/action';

/** Returns an action creator that puts one action into another. The inner action is dispatched later. */
const createWrapper = <Type extends string>(type: Type) =>
  Object.assign((action: Action) => ({ type, action }), {
    type,
    match: (candidate: Action): candidate is { type: Type; action: Action } => candidate.type === type,
  });

/**
 * Delays the action until the persisted state has been restored and the navigator is ready. Of several delayed actions with the
 * same type, only the last is dispatched.
 */
export const waitForRehydrate = createWrapper('WAIT_REHYDRATE');
/** Delays the action until the persisted state has been restored. All delayed actions are dispatched in order. */
export const waitForRehydratedState = createWrapper('WAIT_REHYDRATE_STATE');

/** Dispatched once at each start, after all slices have been restored. */
export const appRehydrateFinished = createAction('APP_REHYDRATE_FINISHED');
export const APP_REHYDRATE_FINISHED = appRehydrateFinished.type;
/** Dispatched when the navigator is ready. */
export const appRouterInitiated = createAction('APP_ROUTER_INITIATED');
/** Dispatched when Android has unmounted the whole app. Its JavaScript keeps running, and the app may be mounted again. */
export const appRouterGone = createAction('APP_ROUTER_GONE');
/** Dispatched shortly after the first screen has appeared. Work that the first screen doesn't need can start now. */
export const appStartFinished = createAction('APP_START_FINISHED');

/** Resets all slices that contain a user's data. */
export const clearData = createAction('CLEAR_DATA');
/** Deletes cached responses, such as permissions, so that they are requested again. */
export const clearCached = createAction('CLEAR_CACHED');

export const appLoggedIn = createAction('APP_LOGGED_IN');
export const appLoggedOut = createAction('APP_LOGGED_OUT');
export const userSettingsChanged = createAction('USER_SETTNGS_CHANGED');
export const groupSettingsChanged = createAction('GROUP_SETTINGS_CHANGED');
export const userProfileChanged = createAction('USER_PROFILE_CHANGED');
export const calendarUpdated = createAction('CALENDAR_UPDATED');

/** Cancels the upload with this id or, without an id, the current one. */
export const cancelUpload = createAction<{ id: number | string } | undefined>('CANCEL_UPLOAD');
export const retryUpload = createAction<{ id: number | string }>('RETRY_UPLOAD');

/** Updates the data for the widgets and the watch. */
export const updateSharedPrefs = createAction('sharedgroup/UPDATE_SHARED_PREFS');
