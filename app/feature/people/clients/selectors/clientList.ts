import { createSelector } from 'reselect';
import { formatDateTime } from '@/common/dates/timeHelpers';
import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { type ClientListUser, ClientRole, type UserProfile, type UserProfileState } from '@/common/user/types';
import { findRecent } from '@/core/requests/recent';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  CLIENTTYPETOTITLE,
  getClientTypeFilterList,
  getFilterBadgeCount,
} from '@/feature/people/clients/selectors/filterModel';
import {
  CLIENT_LIST_MODE,
  type ClientFilter,
  type ClientListItem,
  type ClientListMode,
  type ClientListState,
  type ClientType,
  FILTERCLIENTTYPE,
  type FoundClients,
  PAGE,
  recentKey,
} from '@/feature/people/clients/types/clientList';

/** `clientList` is optional, because clients have no client list, and some stores are created without this slice. */
type State = Omit<RootState, 'clientList'> & { clientList?: Partial<ClientListState> };

const NO_FILTER: ClientFilter = Object.freeze({});
export const appliedFilter = (state: State) => state.clientList?.appliedFilter ?? NO_FILTER;
/** The filter that the filter screens edit. */
export const workingFilter = (state: State) => state.clientList?.filter ?? NO_FILTER;
export const appliedClientType = (state: State) => state.clientList?.clientType;
export const getShowClientTypeMenu = (state: State) => state.clientList?.showClientTypeMenu ?? false;

const { PENDINGCLIENT, ACTIVECLIENT, ACTIVE_BASIC_MEMBER, ACTIVE_DIGITAL_COACHING } = FILTERCLIENTTYPE;

/** The type of client that the list shows first. */
export const getDefaultClientFilterType = (state: RootState) =>
  Group.isFitnesEnabled(state) ? ACTIVE_DIGITAL_COACHING : ACTIVE_BASIC_MEMBER;

/**
 * Returns the trainer for the default filter: the trainer's own id, so that the list first shows only their clients.
 * `undefined` if the trainer can't see other clients anyway, or if clients of this type aren't coached.
 */
export const getOwnTrainerFilter = (state: RootState, type: ClientType) =>
  Group.isFitnesEnabled(state) &&
  User.hasPrivilegeSharedTrainer(state, true) &&
  (type === ACTIVE_DIGITAL_COACHING || type === PENDINGCLIENT)
    ? User.id(state, true)
    : undefined;

/** The types of client that the menu in the list's title offers. */
export const getClientTypeList = createSelector(
  [Group.isFitnesEnabled, (state: RootState) => Group.settings(state)?.addons?.basicMember?.enabled !== true],
  (offersCoaching, withholdsBasicMembers) =>
    getClientTypeFilterList(offersCoaching, withholdsBasicMembers).map((type) => ({
      type,
      text: CLIENTTYPETOTITLE[type],
    })),
);

/**
 * True if the filter matches all active clients of the trainer. The app already has them, so no request is needed.
 * Trainers who can also see other trainers' clients must have selected themselves in the filter.
 */
export const onActiveClientList = (state: State) => {
  const { view, trainer, ...others } = appliedFilter(state);
  if (getFilterBadgeCount(others)) return false;
  if (!User.hasPrivilegeSharedTrainer(state as RootState, true)) return view === ACTIVECLIENT && !trainer;
  return (view === ACTIVECLIENT || view === ACTIVE_DIGITAL_COACHING) && trainer === User.id(state as RootState, true);
};

/**
 * Applies the filter to the trainer's own active clients, who are all stored on the device. `undefined` if the filter needs
 * other clients, or data that only the server has.
 */
export const findOwnClients = (state: RootState): ClientListUser[] | undefined => {
  const { view, ...others } = appliedFilter(state);
  const isBasic = view === ACTIVE_BASIC_MEMBER;
  if (getFilterBadgeCount(others) || User.hasPrivilegeSharedTrainer(state, true)) return undefined;
  if (!isBasic && view !== ACTIVE_DIGITAL_COACHING) return undefined;
  const clients = User.clients(state);
  return clients.length ? clients.filter(({ role }) => (role === ClientRole.Basic) === isBasic) : undefined;
};

/**
 * Returns the clients that the app already has for the applied filter. They are shown until the response arrives, or if none
 * arrives.
 */
export const findHeldClients = (state: RootState): FoundClients | undefined => {
  const { areActiveOutdated, hasFailed, recent, searchList, searchTerm, filterTotalFromServer } = state.clientList;
  if (searchList.length || (searchTerm && !hasFailed)) return { users: searchList, total: filterTotalFromServer };
  if (searchTerm) return undefined;
  const own = findOwnClients(state);
  return (
    findRecent(recent, recentKey(appliedFilter(state))) ??
    (own && { users: own.slice(0, PAGE), total: own.length, isOutdated: areActiveOutdated })
  );
};

/** True if the list shows all active clients of the trainer, and they have changed since they were loaded. */
export const isActiveListOutdated = (state: RootState) =>
  onActiveClientList(state) && !state.clientList.searchTerm && state.clientList.areActiveOutdated;

export const isActiveListShown = (state: State) => onActiveClientList(state) && !state.clientList?.onSearch;

export const getClientListMode = ({ clientList }: State): ClientListMode => {
  if (!clientList?.onSearch) return CLIENT_LIST_MODE.NORMAL;
  if (clientList.searchTerm) return CLIENT_LIST_MODE.SEARCH;
  return getFilterBadgeCount(clientList.appliedFilter ?? NO_FILTER) ? CLIENT_LIST_MODE.FILTER : CLIENT_LIST_MODE.NORMAL;
};

const { allTrainers, mine } = strings.clientFilter;

/** Returns the trainer's name from the list of trainers, or from a loaded profile. */
export const getTrainerNameByID = ({ userTrainers, userProfile }: RootState, trainerID?: number | null) => {
  if (!trainerID) return '';
  return User.userName(userTrainers?.data.find(({ id }) => id === trainerID) ?? userProfile[trainerID]);
};

/** The title of the client list. The subtitle says whose clients the list shows. */
export const getClientListHeader = (state: RootState): { title: string; subtitle?: string } => {
  const type = appliedClientType(state);
  if (!type) return { title: CLIENTTYPETOTITLE[ACTIVECLIENT] };
  const title = CLIENTTYPETOTITLE[type];
  const { view, trainer, ...others } = appliedFilter(state);
  const trainerName = getTrainerNameByID(state, trainer);
  const scope = User.hasPrivilegeSharedTrainer(state, true) ? allTrainers : mine;
  if (type === PENDINGCLIENT) return { title, subtitle: trainer ? trainerName : scope };
  if (type !== ACTIVECLIENT) return { title };
  return { title, subtitle: getFilterBadgeCount(others) && !trainer ? scope : trainerName };
};

/**
 * Returns the time of a client's last sign-in as a text. `undefined` if the profile was never loaded: a client who was opened
 * offline has only the data of the list's row, and no `timestamp`.
 */
export const getLatestSignedIn = ({ latestSignedIn, timestamp }: UserProfile = {}) =>
  latestSignedIn || timestamp ? formatDateTime(latestSignedIn, true, true) : undefined;

/** How often texts such as "2 hours ago" are updated, in milliseconds. */
const QUARTER_OF_AN_HOUR = 15 * 60 * 1000;
const timeNow = () => Math.floor(Date.now() / QUARTER_OF_AN_HOUR);

type Made = { profile?: UserProfile; time: number; row: ClientListItem };
/** An unchanged row stays the same object, so that a long list renders only the rows that have changed. */
const rows = new WeakMap<ClientListUser, Made>();
const rowOf = (user: ClientListUser, profile: UserProfile | undefined, time: number) => {
  const last = rows.get(user);
  if (last?.profile === profile && last?.time === time) return last.row;
  const { id, firstName = '', lastName = '', profileIconUrl } = user;
  const name = `${firstName} ${lastName}`.trim();
  const row = { id, name, profileIconUrl, latestSignedIn: getLatestSignedIn(profile) };
  rows.set(user, { profile, time, row });
  return row;
};
export const formateClientList = (users: readonly ClientListUser[], profiles: UserProfileState, time = timeNow()) =>
  users.map((user) => rowOf(user, profiles[user.id], time));

const NOBODY: ClientListUser[] = [];
/** The rows of the list: the clients found by the server, or all active clients of the trainer. */
export const getClientRows = createSelector(
  [
    ({ clientList, user }: RootState) => (clientList?.onSearch ? clientList.searchList : user.clients) ?? NOBODY,
    ({ userProfile }: RootState) => userProfile,
    timeNow,
  ],
  formateClientList,
);

export { getFilterBadgeCount };

declare module '@/core/store/state' {
  interface Services {
    ClientFilter: typeof import('@/feature/people/clients/selectors/clientList');
  }
}
