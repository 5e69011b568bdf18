import type { ClientListUser, ClientRole } from '@/common/user/types';
import type { Recent } from '@/core/requests/recent';
import type { TagSelection } from '@/feature/people/clients/types/tags';
import type { PhoneContact } from '@/platform/contacts/types';

/** The types of client that the list can show. The values are the server's names. */
export const FILTERCLIENTTYPE = {
  PENDINGCLIENT: 'pendingClient',
  ACTIVECLIENT: 'activeClient',
  DEACTIVATEDCLIENT: 'deactivatedClient',
  ACTIVE_BASIC_MEMBER: 'basicMember',
  ACTIVE_DIGITAL_COACHING: 'digitalClient',
} as const;
export type ClientType = (typeof FILTERCLIENTTYPE)[keyof typeof FILTERCLIENTTYPE];

/** The kinds of filter. `ADDFILTER` is not a filter, but the row for adding one. */
export const FILTERBYTYPE = {
  VIEW: 'view',
  LOCATION: 'location',
  TRAINER: 'trainer',
  TAG: 'tag',
  PROGRAM: 'program',
  GROUP: 'group',
  PURCHASE: 'purchase',
  ROLE: 'role',
  CHALLENGE: 'challengeID',
  ADDFILTER: 'addFilter',
} as const;

/** A product that the clients have now, or have bought for later. The server filters by these field names. */
export type ProductSelection = { currentProductID: number } | { nextProductID: number };

type Choices = {
  view: ClientType;
  location: number;
  trainer: number;
  tag: TagSelection;
  program: number;
  group: number;
  purchase: ProductSelection;
  role: ClientRole;
  challengeID: number;
};
/** The name of a filter in `ClientFilter`. */
export type FilterKind = keyof Choices;
/** The selected value of each filter. An empty value means that the filter isn't selected. */
export type ClientFilter = { [Kind in FilterKind]?: Choices[Kind] | null };

/** The number of clients or trainers in one response. */
export const PAGE = 30;

/** The loading indicators of the client list. Each value is the name of a flag in `ClientListState`. */
export const LOADINGTYPE = {
  FULL_SCREEN: 'isLoading',
  PULL_REFRESH: 'isRefeshing',
  LOAD_MORE: 'isLoadingMore',
} as const;
export type LoadingType = (typeof LOADINGTYPE)[keyof typeof LOADINGTYPE];

/**
 * What the list shows: the trainer's clients, the result of a search, or that of a filter. If the list is empty, its message
 * depends on this.
 */
export const CLIENT_LIST_MODE = { NORMAL: 'normal', SEARCH: 'search', FILTER: 'filter' } as const;
export type ClientListMode = (typeof CLIENT_LIST_MODE)[keyof typeof CLIENT_LIST_MODE];

/** A row of the client list. `latestSignedIn` is a formatted text from the client's profile. */
export type ClientListItem = { id: number; name: string; profileIconUrl?: string; latestSignedIn?: string };

/** Clients that a filter has found. `isOutdated` is true if a client was changed after they were loaded. */
export type FoundClients = { users: ClientListUser[]; total: number; isOutdated?: boolean };
/**
 * Returns a key for storing the results of a filter. Equal filters have the same key, also if their values were
 * selected in another order.
 */
export const recentKey = (filter: ClientFilter) =>
  JSON.stringify(
    Object.entries(filter)
      .filter(([, value]) => value)
      .sort(),
  );

/**
 * The trainer's client list: the filter, the search, and the clients found by the server. The trainer's active clients are in
 * the `user` slice instead. The list shows them while `onSearch` is false.
 */
export type ClientListState = {
  /** The filter that the filter screens edit. Empty while none of them is open. */
  filter: ClientFilter;
  /** The filter of the current list. Its `view` is the type of client, which is always selected. */
  appliedFilter: ClientFilter;
  /** The same type as `appliedFilter.view`. It selects the list's title. */
  clientType?: ClientType;
  onSearch: boolean;
  /** The last name that was searched for. Empty when the list shows a filter's result. */
  searchTerm: string;
  /** The loaded pages, in the server's order. */
  searchList: ClientListUser[];
  filterTotalFromServer: number;
  /** The latest results by their filter. Results of a search by name aren't included. */
  recent: Recent<FoundClients>;
  /** True after a change of a client, until the trainer's active clients (`user.clients`) are loaded again. */
  areActiveOutdated: boolean;
  /** True while the whole list is loading. At most one of the three loading flags is set. */
  isLoading: boolean;
  /** True while the list reloads after the trainer has pulled it down. */
  isRefeshing: boolean;
  /** True while the next page is loading. */
  isLoadingMore: boolean;
  /** True if the last request has failed. Then an empty list doesn't mean that there are no clients. */
  hasFailed: boolean;
  /** True while the menu in the list's title is open. */
  showClientTypeMenu: boolean;
  /** True while a client's answers in the consultation form are loading, by client id. */
  inProgress: Record<number, boolean>;
};

/** The contacts on the trainer's phone. Empty until a screen has read them. */
export type ContactListState = { inProgress: boolean; data: PhoneContact[] };

declare module '@/core/store/state' {
  interface RootState {
    clientList: ClientListState;
    contactList: ContactListState;
  }
}
