import type { RouteName } from '@/common/navigation/routeNames';
import { createAction } from '@/core/store/action';
import type { OpenMode, SessionState } from '@/feature/people/clients/types/session';

/**
 * Starts, changes or ends a session, in which a trainer works in a client's account. Values that aren't passed are cleared.
 * Only this action changes the selected client. So it also clears the data of the last client, and cancels running loads
 * (`untilUserSwitched`).
 */
export const saveSessionUser = createAction(
  'SAVE_SESSION_USER',
  (userid?: number, type?: OpenMode, cachedUserId?: number) => ({ payload: { userid, type, cachedUserId } }),
);
/**
 * Changes the stored session but not the selected client. For example, removes the client from the drawer for
 * switching between accounts.
 */
export const resumeSession = createAction<Omit<SessionState, 'inProgress'>>('RESUME_SESSION');
export const showActivityIndicator = createAction('SESSION_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));

/** Stores which client the open workout, photo or goal belongs to. Without an id, it belongs to the selected user. */
export const setClientContext = createAction('SET_CLIENT_CONTEXT', (clientID?: number) => ({ payload: { clientID } }));
export const removeClientContext = createAction('REMOVE_CLIENT_CONTEXT');

/** Opens a client: over the current screen, or by switching the whole app to the client's account, on the tab `tab`. */
export const openSession = createAction('OPEN_SESSION', (userid: number, type: OpenMode, tab?: string) => ({
  payload: { userid, type, tab },
}));
/**
 * Returns to the trainer's own account. The drawer still offers the client with the id `cachedUserId`, so that the trainer can
 * go back.
 */
export const closeSession = (cachedUserId?: number) => ({ type: 'CLOSE_SESSION' as const, cachedUserId });
/**
 * Selects the trainer's own data again. Works without a connection. `removeSession` also removes the client from the drawer.
 */
export const resetSession = (removeSession = false) => ({ type: 'RESET_SESSION' as const, removeSession });
/**
 * Replaces the main screen while the app switches to another account. The user doesn't see this, because a cover hides the
 * screens.
 */
export const sessionResetToRoute = createAction('SESSION_RESET_TO_ROUTE', (routeName: RouteName) => ({
  payload: { routeName },
}));
