import type { TransitionType } from '@/common/navigation/types';
import type { ClientListUser } from '@/common/user/types';
import { createAction } from '@/core/store/action';
import type { ClientFilter, ClientType, FilterKind, LoadingType } from '@/feature/people/clients/types/clientList';
import type { PhoneContact } from '@/platform/contacts/types';

// What screens ask for

/** Finds clients by name, once the typing pauses. An empty name leads back to the applied filter. */
export const searchClientByName = createAction('CLIENT_LIST_SEARCH_NAME', (name: string) => ({ payload: { name } }));
/** What a pull on the trainer's client list does. The user actions have one of the same name, which it leads to. */
export const refreshClientList = createAction('CLIENT_LIST_REFRESH');
/** Stores the choice of a filter screen, and leads back to the list of filters. */
export const addFilter = createAction(
  'CLIENT_LIST_ADD_FILTER',
  <Kind extends FilterKind>(filterType: Kind, item: ClientFilter[Kind]) => ({ payload: { filterType, item } }),
);
export const applyFilterToClientList = createAction('CLIENT_LIST_APPLY_FILTER');
export const applyClientTypeToClientList = createAction('CLIENT_LIST_APPLY_CLIENT_TYPE', (clientType: ClientType) => ({
  payload: { clientType },
}));
/** Loads those whom the applied filter finds, or the name that is looked for. */
export const fetchFilterToClientList = createAction('CLIENT_LIST_FETCH_CLIENTS_BY_FILTER');
export const fetchMoreFilterToClientList = createAction('CLIENT_LIST_FETCH_MORE_CLIENTS_BY_FILTER');
/** Shows the trainer's whole active list again. */
export const clearClientSearch = createAction('CLIENT_LIST_CLEAR_SEARCH');
/** Does nothing while another loader is shown. */
export const showLoading = createAction('CLIENT_LIST_SHOW_LOADING', (loadingType: LoadingType) => ({
  payload: { loadingType },
}));
export const hideLoading = createAction('CLIENT_LIST_HIDE_LOADING');

/** Opens the filter screens on a copy of the applied filter. */
export const openClientFilter = createAction('CLIENT_FILTER_OPEN');
export const cancelClientFilter = createAction('CLIENT_FILTER_CANCEL');
/** Begins anew: no search, no filter, the type of client that the business starts with. */
export const refreshClientFilter = createAction('CLIENT_FILTER_REFRESH');
export const initClientFilter = createAction('CLIENT_FILTER_INIT');

/** Shows the contacts of the trainer's phone, to make clients of them. */
export const openContactList = createAction(
  'OPEN_CONTACT_LIST',
  (contactList: PhoneContact[], transitionType?: TransitionType) => ({ payload: { contactList, transitionType } }),
);
export const fetchContactListSuccess = createAction('FETCH_CONTACT_LIST_SUCCESS', (data: PhoneContact[]) => ({
  payload: { data },
}));
export const showActivityIndicator = createAction('CONTACT_LIST_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));

// What the slice keeps

export const updateFilterByType = createAction(
  'CLIENT_LIST_UPDATE_FILTER',
  <Kind extends FilterKind>(type: Kind, value: ClientFilter[Kind]) => ({ payload: { type, value } }),
);
export const removeFilterByType = createAction<FilterKind>('CLIENT_LIST_REMOVE_FILTER');
export const clearFilter = createAction('CLIENT_LIST_CLEAR_FILTER');
export const applyFilter = createAction('CLIENT_LIST_COPY_FILTER_TO_APPLIED');
export const copyAppliedFilterToTempFilter = createAction('CLIENT_LIST_COPY_APPLIED_TO_FILTER');
export const resetAppliedSearchAndFilter = createAction('CLIENT_LIST_RESET_SEARCH_AND_FILTER');
export const updateClientType = createAction<ClientType>('CLIENT_LIST_UPDATE_TYPE');
export const toggleOnSearch = createAction<boolean>('CLIENT_LIST_TOGGLE_ON_SEARCH');
export const updateSearchTerm = createAction<string>('CLIENT_LIST_UPDATE_SEARCH_TERM');

const page = (users: ClientListUser[], total: number) => ({ payload: { users, total } });
export const searchList = createAction('CLIENT_LIST_SAVE_RESULT', page);
export const appendSearchList = createAction('CLIENT_LIST_APPEND_RESULT', page);
/** The server didn't answer, or said no. */
export const loadingFailed = createAction('CLIENT_LIST_LOADING_FAILED');
/** Forgets the name that was searched for, too. */
export const cleanSearchList = createAction('CLIENT_LIST_CLEAN_RESULT');

export const updateLoadingByType = createAction('CLIENT_LIST_UPDATE_LOADING', (type: LoadingType, value: boolean) => ({
  payload: { type, value },
}));
export const stopLoading = createAction('CLIENT_LIST_STOP_LOADING');
export const toggleClientTypeMenu = createAction<boolean>('CLIENT_LIST_TOGGLE_TYPE_MENU');

/** A change of a client is on its way to the server. */
export const showProgress = createAction('CLIENT_LIST_SHOW_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
