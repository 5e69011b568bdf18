import { type Action, createAction } from '@/core/store/action';

/** Makes the creator of an action that carries another one beside its type. */
const createWrapper = <Type extends string>(type: Type) =>
  Object.assign((action: Action) => ({ type, action }), {
    type,
    match: (candidate: Action): candidate is { type: Type; action: Action } => candidate.type === type,
  });

/** Holds the action until the stored state is back and the navigator is ready. Of each action type the latest counts. */
export const waitForRehydrate = createWrapper('WAIT_REHYDRATE');
/** Holds the action until the stored state is back. None is lost, and their order is kept. */
export const waitForRehydratedState = createWrapper('WAIT_REHYDRATE_STATE');

/** Dispatched once at each start, when every slice has its stored state back. */
export const appRehydrateFinished = createAction('APP_REHYDRATE_FINISHED');
export const APP_REHYDRATE_FINISHED = appRehydrateFinished.type;
/** Dispatched when the navigator is ready. */
export const appRouterInitiated = createAction('APP_ROUTER_INITIATED');
/** Dispatched when Android has taken away all that the app shows. Its scripts live on, and a navigator may come again. */
export const appRouterGone = createAction('APP_ROUTER_GONE');
/** Dispatched a moment after the first screen is there. What a start can do without comes now at the latest. */
export const appStartFinished = createAction('APP_START_FINISHED');

/** Puts every slice that holds a user's data back to its initial value. */
export const clearData = createAction('CLEAR_DATA');
/** Makes the app ask again for what it remembers of the server's answers, such as permissions. */
export const clearCached = createAction('CLEAR_CACHED');

export const appLoggedIn = createAction('APP_LOGGED_IN');
export const appLoggedOut = createAction('APP_LOGGED_OUT');
export const userSettingsChanged = createAction('USER_SETTNGS_CHANGED');
export const groupSettingsChanged = createAction('GROUP_SETTINGS_CHANGED');
export const userProfileChanged = createAction('USER_PROFILE_CHANGED');
export const calendarUpdated = createAction('CALENDAR_UPDATED');

/** Ends the upload of that id; without one, the upload under way. */
export const cancelUpload = createAction<{ id: number | string } | undefined>('CANCEL_UPLOAD');
export const retryUpload = createAction<{ id: number | string }>('RETRY_UPLOAD');

/** Writes the app's data anew for the widgets and the watch. */
export const updateSharedPrefs = createAction('sharedgroup/UPDATE_SHARED_PREFS');
