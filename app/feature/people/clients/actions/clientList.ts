import type { TransitionType } from '@/common/navigation/types';
import type { ClientListUser } from '@/common/user/types';
import { createAction } from '@/core/store/action';
import type {
  ClientFilter,
  ClientType,
  FilterKind,
  FoundClients,
  LoadingType,
} from '@/feature/people/clients/types/clientList';
import type { PhoneContact } from '@/platform/contacts/types';

// Actions that screens dispatch

/** Searches clients by name after the typing pauses. An empty name shows the applied filter's result again. */
export const searchClientByName = createAction('CLIENT_LIST_SEARCH_NAME', (name: string) => ({ payload: { name } }));
/** Reloads the client list, for example when the trainer pulls it down. */
export const refreshClientList = createAction('CLIENT_LIST_REFRESH');
/** Stores the value selected on a filter screen, and goes back to the list of filters. */
export const addFilter = createAction(
  'CLIENT_LIST_ADD_FILTER',
  <Kind extends FilterKind>(filterType: Kind, item: ClientFilter[Kind]) => ({ payload: { filterType, item } }),
);
export const applyFilterToClientList = createAction('CLIENT_LIST_APPLY_FILTER');
export const applyClientTypeToClientList = createAction('CLIENT_LIST_APPLY_CLIENT_TYPE', (clientType: ClientType) => ({
  payload: { clientType },
}));
/** Loads the clients that match the applied filter, or the search by name. */
export const fetchFilterToClientList = createAction('CLIENT_LIST_FETCH_CLIENTS_BY_FILTER');
export const fetchMoreFilterToClientList = createAction('CLIENT_LIST_FETCH_MORE_CLIENTS_BY_FILTER');
/** Shows all active clients of the trainer again. */
export const clearClientSearch = createAction('CLIENT_LIST_CLEAR_SEARCH');
/** Shows a loading indicator. Does nothing while another one is shown. */
export const showLoading = createAction('CLIENT_LIST_SHOW_LOADING', (loadingType: LoadingType) => ({
  payload: { loadingType },
}));
export const hideLoading = createAction('CLIENT_LIST_HIDE_LOADING');

/** Opens the filter screens with a copy of the applied filter. */
export const openClientFilter = createAction('CLIENT_FILTER_OPEN');
export const cancelClientFilter = createAction('CLIENT_FILTER_CANCEL');
/** Resets the search, the filter and the type of client to the business's defaults. */
export const refreshClientFilter = createAction('CLIENT_FILTER_REFRESH');
export const initClientFilter = createAction('CLIENT_FILTER_INIT');

/** Shows the contacts on the trainer's phone, so that they can be added as clients. */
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

/** Changes one value of the filter that the filter screens edit. */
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

export const searchList = createAction('CLIENT_LIST_SAVE_RESULT', (found: FoundClients) => ({ payload: found }));
export const appendSearchList = createAction('CLIENT_LIST_APPEND_RESULT', (users: ClientListUser[], total: number) => ({
  payload: { users, total },
}));
/** Dispatched if no response arrived, or if the server rejected the request. */
export const loadingFailed = createAction('CLIENT_LIST_LOADING_FAILED');
/** Removes the search results, and the name that was searched for. */
export const cleanSearchList = createAction('CLIENT_LIST_CLEAN_RESULT');

export const updateLoadingByType = createAction('CLIENT_LIST_UPDATE_LOADING', (type: LoadingType, value: boolean) => ({
  payload: { type, value },
}));
export const stopLoading = createAction('CLIENT_LIST_STOP_LOADING');
export const toggleClientTypeMenu = createAction<boolean>('CLIENT_LIST_TOGGLE_TYPE_MENU');

/** Shows or hides the loading indicator for a client's answers in the consultation form. */
export const showProgress = createAction('CLIENT_LIST_SHOW_PROGRESS', (id: number, inProgress: boolean) => ({
  payload: { id, inProgress },
}));
