import { createAction } from '@/core/store/action';

/** The app's scripts have started. */
export const firstRun = createAction('FIRST_RUN');

/** The system has put the app into another state: "active", "inactive", "background". */
export const APP_STATE_CHANGED = 'APP_STATE_CHANGED';
export const appStateChanged = (nextAppState: string) => ({ type: APP_STATE_CHANGED, nextAppState });

const carryState = (nextAppState?: string) => ({ payload: { nextAppState } });

/* What becomes of the app: at its start and after a long absence all is loaded anew, after a shorter one only a part. */
export const fullRefreshApp = createAction('APP_STATE_FULL_REFRESH_APP', carryState);
export const resumeApp = createAction('APP_STATE_RESUME', carryState);
export const shortResumeApp = createAction('APP_STATE_SHORT_RESUME', carryState);
export const AppToBackground = createAction('APP_STATE_TO_BACKGROUND', carryState);

/** A full refresh has begun. */
export const startFullRefresh = createAction('APP_STATE_START_FULL_REFRESH');

/** The user is here, and begins a new session when the last one is long over. */
export const sessionCheckIn = createAction('APP_STATE_SESSION_CHECK_IN');
export const sessionCheckOut = createAction('APP_STATE_SESSION_CHECK_OUT');
export const saveSessionTimeStamp = createAction<number>('SAVE_SESSION_TIMESTAMP');
