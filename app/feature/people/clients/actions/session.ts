import type { RouteName } from '@/common/navigation/routeNames';
import { createAction } from '@/core/store/action';
import type { OpenMode, SessionState } from '@/feature/people/clients/types/session';

/**
 * Enters, changes or leaves a client's session: what isn't given is taken away. It is the one sign that another user's data
 * is on screen: a slice that holds one user's data empties on it, and loads end with it (`whileInView`).
 */
export const saveSessionUser = createAction(
  'SAVE_SESSION_USER',
  (userid?: number, type?: OpenMode, cachedUserId?: number) => ({ payload: { userid, type, cachedUserId } }),
);
/** Changes the session without a change of whose data is there: takes the client out of the drawer. */
export const resumeSession = createAction<Omit<SessionState, 'inProgress'>>('RESUME_SESSION');
export const showActivityIndicator = createAction('SESSION_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));

/** Makes a client the one whose item is open. Without an id it is the user in view. */
export const setClientContext = createAction('SET_CLIENT_CONTEXT', (clientID?: number) => ({ payload: { clientID } }));
export const removeClientContext = createAction('REMOVE_CLIENT_CONTEXT');

/**
 * Opens a client in one of the two ways: over the current screen, or by switching the whole app into their account, on the
 * tab that is named.
 */
export const openSession = createAction('OPEN_SESSION', (userid: number, type: OpenMode, tab?: string) => ({
  payload: { userid, type, tab },
}));
/** Leads back to the trainer's own screens. The client stays in the drawer when they are named. */
export const closeSession = (cachedUserId?: number) => ({ type: 'CLOSE_SESSION' as const, cachedUserId });
/** Gives the trainer their own data back, without asking for a connection. */
export const resetSession = (removeSession = false) => ({ type: 'RESET_SESSION' as const, removeSession });
/** Shows another main screen, under the cover of the switch. */
export const sessionResetToRoute = createAction('SESSION_RESET_TO_ROUTE', (routeName: RouteName) => ({
  payload: { routeName },
}));
