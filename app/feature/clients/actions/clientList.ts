import type { TransitionType } from '@/common/navigation/types';
import { createAction } from '@/core/store/action';
import type { LoadingType } from '@/feature/clients/types/clientList';
import type { PhoneContact } from '@/platform/contacts/types';

/** What a pull on the trainer's client list does. The user actions have one of the same name, which it leads to. */
export const refreshClientList = createAction('CLIENT_LIST_REFRESH');
/** Loads the first page of the clients whom the applied filter finds. */
export const fetchFilterToClientList = createAction('CLIENT_LIST_FETCH_CLIENTS_BY_FILTER');
/** Shows the trainer's whole active list again. */
export const clearClientSearch = createAction('CLIENT_LIST_CLEAR_SEARCH');
export const hideLoading = createAction('CLIENT_LIST_HIDE_LOADING');

export const updateLoadingByType = createAction('CLIENT_LIST_UPDATE_LOADING', (type: LoadingType, value: boolean) => ({
  payload: { type, value },
}));

/** A change of a client is on its way to the server. */
export const showProgress = createAction('CLIENT_LIST_SHOW_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));

/** Shows the contacts of the trainer's phone, to make clients of them. */
export const openContactList = createAction(
  'OPEN_CONTACT_LIST',
  (contactList: PhoneContact[], transitionType?: TransitionType) => ({ payload: { contactList, transitionType } }),
);
