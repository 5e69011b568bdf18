import { createAction } from '@/core/store/action';
import type { OpenMode, SessionState } from '@/feature/clients/types/session';

/**
 * Enters, changes or leaves a client's session: what isn't given is taken away. It is the one sign that another user's data
 * is on screen: a slice that holds one user's data empties on it, and loads end with it (`whileInView`).
 */
export const saveSessionUser = createAction(
  'SAVE_SESSION_USER',
  (userid?: number, type?: OpenMode, cachedUserId?: number) => ({ payload: { userid, type, cachedUserId } }),
);
/** Goes on with the session that the app was killed in. What the slices hold is that client's already. */
export const resumeSession = createAction<Omit<SessionState, 'inProgress'>>('RESUME_SESSION');
export const showActivityIndicator = createAction('SESSION_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));

/** Makes a client the one whose item is open. Without an id it is the user in view. */
export const setClientContext = createAction('SET_CLIENT_CONTEXT', (clientID?: number) => ({ payload: { clientID } }));
export const removeClientContext = createAction('REMOVE_CLIENT_CONTEXT');

/** Leaves the client's session. The client to keep in the drawer stands beside the type. */
export const closeSession = (cachedUserId?: number) => ({ type: 'CLOSE_SESSION', cachedUserId });
