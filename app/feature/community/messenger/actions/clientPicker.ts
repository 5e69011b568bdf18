import type { ClientListUser, UserSearchView } from '@/common/user/types';
import { createAction } from '@/core/store/action';

/* Actions for searching people to select, for example as recipients of a new message. */

/** `view` says which users the server searches. `isSearchMore` loads the next page of the last search. */
export const searchUsers = createAction(
  'SEARCH_USERS',
  (search: string, view: UserSearchView, includeBasicMember: boolean, isSearchMore: boolean) => ({
    payload: { search, view, includeBasicMember, isSearchMore },
  }),
);
/** Searches among the users who can get a message. */
export const updateNewMessageUsers = createAction<{ search: string }>('UPDATE_NEW_MESSAGE_USERS');
export const searchMoreClients = createAction('SEARCH_MORE_CLIENTS');

// Actions that store the search results

export const saveClients = createAction('SAVE_CLIENTS', (clients: ClientListUser[] = [], total = clients.length) => ({
  payload: { clients, total },
}));
export const appendClients = createAction('APPEND_CLIENTS', (clients: ClientListUser[] = []) => ({
  payload: { clients },
}));
/** Deletes the search results and cancels a running search. */
export const clearClients = createAction('CLEAR_CLIENTS', () => ({ payload: {} }));
export const clientPickerInProgress = createAction('CLIENTS_IN_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
export const updateClientSearch = createAction('UPDATE_CLIENT_SEARCH', (search: string) => ({ payload: { search } }));
export const clientSearchFailed = createAction('CLIENT_SEARCH_FAILED');
