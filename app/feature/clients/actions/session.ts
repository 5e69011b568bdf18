import { createAction } from '@/core/store/action';
import type { OpenMode } from '@/feature/clients/types/session';

/** Enters, changes or leaves a client's session: what isn't given is taken away. Whatever follows the session listens to this. */
export const saveSessionUser = createAction(
  'SAVE_SESSION_USER',
  (userid?: number, type?: OpenMode, cachedUserId?: number) => ({ payload: { userid, type, cachedUserId } }),
);
export const showActivityIndicator = createAction('SESSION_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));

export const updateClientContext = createAction('UPDATE_CLIENT_CONTEXT', (clientID?: number) => ({
  payload: { clientID },
}));
export const clearClientContext = createAction('CLEAR_CLIENT_CONTEXT');

/** Leaves the client's session. The client to keep in the drawer stands beside the type. */
export const closeSession = (cachedUserId?: number) => ({ type: 'CLOSE_SESSION', cachedUserId });
