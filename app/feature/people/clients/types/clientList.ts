import type { ClientListUser, ClientRole } from '@/common/user/types';
import type { Recent } from '@/core/requests/recent';
import type { TagSelection } from '@/feature/people/clients/types/tags';
import type { PhoneContact } from '@/platform/contacts/types';

/** The types of client that the list can show, as the server names its views. */
export const FILTERCLIENTTYPE = {
  PENDINGCLIENT: 'pendingClient',
  ACTIVECLIENT: 'activeClient',
  DEACTIVATEDCLIENT: 'deactivatedClient',
  ACTIVE_BASIC_MEMBER: 'basicMember',
  ACTIVE_DIGITAL_COACHING: 'digitalClient',
} as const;
export type ClientType = (typeof FILTERCLIENTTYPE)[keyof typeof FILTERCLIENTTYPE];

/** The kinds of filter. `ADDFILTER` is no filter: it stands for the row that leads to more of them. */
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

/** A product that the clients have now, or have bought for the time after. The server finds them by these fields. */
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
/** A kind that clients can be filtered by, as it stands in a filter. */
export type FilterKind = keyof Choices;
/** What is chosen of each kind. A kind with an empty value counts as not chosen. */
export type ClientFilter = { [Kind in FilterKind]?: Choices[Kind] | null };

/** How many clients, or trainers, the server sends at a time. */
export const PAGE = 30;

/** How much of the client list is being loaded, by the flag that says so. */
export const LOADINGTYPE = {
  FULL_SCREEN: 'isLoading',
  PULL_REFRESH: 'isRefeshing',
  LOAD_MORE: 'isLoadingMore',
} as const;
export type LoadingType = (typeof LOADINGTYPE)[keyof typeof LOADINGTYPE];

/** Why the list holds what it holds, which is told when it holds nothing. */
export const CLIENT_LIST_MODE = { NORMAL: 'normal', SEARCH: 'search', FILTER: 'filter' } as const;
export type ClientListMode = (typeof CLIENT_LIST_MODE)[keyof typeof CLIENT_LIST_MODE];

/** A row of the list. `latestSignedIn` is a text, and comes with the client's profile. */
export type ClientListItem = { id: number; name: string; profileIconUrl?: string; latestSignedIn?: string };

export type FoundClients = { users: ClientListUser[]; total: number };
/** A filter asks for the same in whatever order it was put together. */
export const recentKey = (filter: ClientFilter) =>
  JSON.stringify(
    Object.entries(filter)
      .filter(([, value]) => value)
      .sort(),
  );

/**
 * The trainer's client list: what is asked for, and what the server has found. The whole list of the trainer's own active
 * clients isn't here but with the user, and is shown while `onSearch` is false.
 */
export type ClientListState = {
  /** What the filter screens work on. Empty while none of them is open. */
  filter: ClientFilter;
  /** The filter that the list shows; its "view" is the type of client, which is always chosen. */
  appliedFilter: ClientFilter;
  /** The same type, which names the list. */
  clientType?: ClientType;
  onSearch: boolean;
  /** The name that was last searched for; empty when the list shows a filter's result. */
  searchTerm: string;
  /** The pages that have come, in the server's order. */
  searchList: ClientListUser[];
  filterTotalFromServer: number;
  /** What was found last, by its filter. Names that were searched for aren't there. */
  recent: Recent<FoundClients>;
  /** At most one of the three is set. */
  isLoading: boolean;
  isRefeshing: boolean;
  isLoadingMore: boolean;
  /** The last request came to nothing, so an empty list doesn't mean that there is nobody. */
  hasFailed: boolean;
  /** The list's title is open as a menu. */
  showClientTypeMenu: boolean;
  /** A change of a client is on its way to the server. */
  inProgress: boolean;
};

/** The contacts of the trainer's phone, once they are asked for. */
export type ContactListState = { inProgress: boolean; data: PhoneContact[] };

declare module '@/core/store/state' {
  interface RootState {
    clientList: ClientListState;
    contactList: ContactListState;
  }
}
