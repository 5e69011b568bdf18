import type { ClientListUser, UserSearchView } from '@/common/user/types';
import { createAction } from '@/core/store/action';

/* The search for people to choose, such as those to whom a new message goes. */

/** `view` names the people among whom the server looks. `isSearchMore` asks for the next page of what was searched last. */
export const searchUsers = createAction(
  'SEARCH_USERS',
  (search: string, view: UserSearchView, includeBasicMember: boolean, isSearchMore: boolean) => ({
    payload: { search, view, includeBasicMember, isSearchMore },
  }),
);
/** Searches among those who can be written to. */
export const updateNewMessageUsers = createAction<{ search: string }>('UPDATE_NEW_MESSAGE_USERS');
export const searchMoreClients = createAction('SEARCH_MORE_CLIENTS');

// What is held of it

export const saveClients = createAction('SAVE_CLIENTS', (clients: ClientListUser[] = [], total = clients.length) => ({
  payload: { clients, total },
}));
export const appendClients = createAction('APPEND_CLIENTS', (clients: ClientListUser[] = []) => ({
  payload: { clients },
}));
/** Forgets the search, also one that is under way. */
export const clearClients = createAction('CLEAR_CLIENTS', () => ({ payload: {} }));
export const clientPickerInProgress = createAction('CLIENTS_IN_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
export const updateClientSearch = createAction('UPDATE_CLIENT_SEARCH', (search: string) => ({ payload: { search } }));
export const clientSearchFailed = createAction('CLIENT_SEARCH_FAILED');
