import { createAction } from '@/core/store/action';

/** Dispatched when the app's JavaScript starts. */
export const firstRun = createAction('FIRST_RUN');

/** The system has changed the state of the app to "active", "inactive" or "background". */
export const APP_STATE_CHANGED = 'APP_STATE_CHANGED';
export const appStateChanged = (nextAppState: string) => ({ type: APP_STATE_CHANGED, nextAppState });

const carryState = (nextAppState?: string) => ({ payload: { nextAppState } });

/** Reloads everything, at the start of the app and after a long time in the background. */
export const fullRefreshApp = createAction('APP_STATE_FULL_REFRESH_APP', carryState);
/**
 * Reloads data that changes often, such as the calendar. Dispatched after a shorter time in the background than
 * `fullRefreshApp`.
 */
export const resumeApp = createAction('APP_STATE_RESUME', carryState);
/** Reloads only the list of conversations. Dispatched after an even shorter time in the background than `resumeApp`. */
export const shortResumeApp = createAction('APP_STATE_SHORT_RESUME', carryState);
export const AppToBackground = createAction('APP_STATE_TO_BACKGROUND', carryState);

/** A full refresh has begun. */
export const startFullRefresh = createAction('APP_STATE_START_FULL_REFRESH');

/**
 * Reports that the user is using the app. After a long break this starts a new session, which is counted and recorded.
 */
export const sessionCheckIn = createAction('APP_STATE_SESSION_CHECK_IN');
export const sessionCheckOut = createAction('APP_STATE_SESSION_CHECK_OUT');
export const saveSessionTimeStamp = createAction<number>('SAVE_SESSION_TIMESTAMP');
