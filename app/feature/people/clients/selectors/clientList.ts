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

/** Clients have no list of clients, and neither have stores that know nothing of it. */
type State = Omit<RootState, 'clientList'> & { clientList?: Partial<ClientListState> };

const NO_FILTER: ClientFilter = Object.freeze({});
export const appliedFilter = (state: State) => state.clientList?.appliedFilter ?? NO_FILTER;
/** What the filter screens work on. */
export const workingFilter = (state: State) => state.clientList?.filter ?? NO_FILTER;
export const appliedClientType = (state: State) => state.clientList?.clientType;
export const getShowClientTypeMenu = (state: State) => state.clientList?.showClientTypeMenu ?? false;

// The type of client

const { PENDINGCLIENT, ACTIVECLIENT, ACTIVE_BASIC_MEMBER, ACTIVE_DIGITAL_COACHING } = FILTERCLIENTTYPE;

/** What the list starts with. */
export const getDefaultClientFilterType = (state: RootState) =>
  Group.isFitnesEnabled(state) ? ACTIVE_DIGITAL_COACHING : ACTIVE_BASIC_MEMBER;

/** Who sees other trainers' clients too starts with their own, where the type has clients who are coached. */
export const getOwnTrainerFilter = (state: RootState, type: ClientType) =>
  Group.isFitnesEnabled(state) &&
  User.hasPrivilegeSharedTrainer(state, true) &&
  (type === ACTIVE_DIGITAL_COACHING || type === PENDINGCLIENT)
    ? User.id(state, true)
    : undefined;

/** What the list's title can be switched to. */
export const getClientTypeList = createSelector(
  [Group.isFitnesEnabled, (state: RootState) => Group.settings(state)?.addons?.basicMember?.enabled !== true],
  (offersCoaching, withholdsBasicMembers) =>
    getClientTypeFilterList(offersCoaching, withholdsBasicMembers).map((type) => ({
      type,
      text: CLIENTTYPETOTITLE[type],
    })),
);

/**
 * Does the filter ask for the trainer's whole active list, which the app has without the server? Who sees other
 * trainers' clients too has chosen their own then.
 */
export const onActiveClientList = (state: State) => {
  const { view, trainer, ...others } = appliedFilter(state);
  if (getFilterBadgeCount(others)) return false;
  if (!User.hasPrivilegeSharedTrainer(state as RootState, true)) return view === ACTIVECLIENT && !trainer;
  return (view === ACTIVECLIENT || view === ACTIVE_DIGITAL_COACHING) && trainer === User.id(state as RootState, true);
};

/**
 * Whom the filter finds among the trainer's own active clients, who are all on the phone. Nothing where it asks for others as well,
 * or for what only the server knows of them.
 */
export const findOwnClients = (state: RootState): ClientListUser[] | undefined => {
  const { view, ...others } = appliedFilter(state);
  const isBasic = view === ACTIVE_BASIC_MEMBER;
  if (getFilterBadgeCount(others) || User.hasPrivilegeSharedTrainer(state, true)) return undefined;
  if (!isBasic && view !== ACTIVE_DIGITAL_COACHING) return undefined;
  const clients = User.clients(state);
  return clients.length ? clients.filter(({ role }) => (role === ClientRole.Basic) === isBasic) : undefined;
};

/** What the list can show until the server answers, and when it doesn't. */
export const findHeldClients = (state: RootState): FoundClients | undefined => {
  const { hasFailed, recent, searchList, searchTerm, filterTotalFromServer } = state.clientList;
  if (searchList.length || (searchTerm && !hasFailed)) return { users: searchList, total: filterTotalFromServer };
  if (searchTerm) return undefined;
  const own = findOwnClients(state);
  return (
    findRecent(recent, recentKey(appliedFilter(state))) ?? (own && { users: own.slice(0, PAGE), total: own.length })
  );
};

export const isActiveListShown = (state: State) => onActiveClientList(state) && !state.clientList?.onSearch;

export const getClientListMode = ({ clientList }: State): ClientListMode => {
  if (!clientList?.onSearch) return CLIENT_LIST_MODE.NORMAL;
  if (clientList.searchTerm) return CLIENT_LIST_MODE.SEARCH;
  return getFilterBadgeCount(clientList.appliedFilter ?? NO_FILTER) ? CLIENT_LIST_MODE.FILTER : CLIENT_LIST_MODE.NORMAL;
};

// The title

const { allTrainers, mine } = strings.clientFilter;

/** Of a trainer whom the list of trainers holds, or who has been met elsewhere. */
export const getTrainerNameByID = ({ userTrainers, userProfile }: RootState, trainerID?: number | null) => {
  if (!trainerID) return '';
  return User.userName(userTrainers?.data.find(({ id }) => id === trainerID) ?? userProfile[trainerID]);
};

/** Whose clients the list shows stands under its title, where the title doesn't say it. */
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

// The rows

/** Who was opened without reception has a profile that holds no more than their row, and no time at which it was loaded. */
export const getLatestSignedIn = ({ latestSignedIn, timestamp }: UserProfile = {}) =>
  latestSignedIn || timestamp ? formatDateTime(latestSignedIn, true, true) : undefined;

/** What is told as so long ago is told anew by then. */
const QUARTER_OF_AN_HOUR = 15 * 60 * 1000;
const timeNow = () => Math.floor(Date.now() / QUARTER_OF_AN_HOUR);

type Made = { profile?: UserProfile; time: number; row: ClientListItem };
/** A row stays the same record as long as nothing of it changes, so that a long list draws only what is new. */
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
/** What the list shows: what the server has found, or all of the trainer's own active clients. */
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
