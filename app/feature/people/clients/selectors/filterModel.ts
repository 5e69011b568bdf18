import type { ClientListRequest } from '@/common/user/requests/types';
import { type BusinessLocation, ClientRole, StaffRole } from '@/common/user/types';
import { strings } from '@/core/strings/strings';
import { roleToLabel } from '@/feature/people/clients/selectors/roleLabels';
import { systemTags } from '@/feature/people/clients/selectors/tags';
import {
  type ClientFilter,
  type ClientType,
  FILTERBYTYPE,
  FILTERCLIENTTYPE,
  type FilterKind,
} from '@/feature/people/clients/types/clientList';
import type { TagIcon, UserTag } from '@/feature/people/clients/types/tags';
import type { Trainer } from '@/feature/people/clients/types/trainers';

/* Converts the client list's filter to a request for the server, and to rows for the filter screens. */

const { clientFilter } = strings;
const { PENDINGCLIENT, ACTIVECLIENT, DEACTIVATEDCLIENT, ACTIVE_BASIC_MEMBER, ACTIVE_DIGITAL_COACHING } =
  FILTERCLIENTTYPE;

export const CLIENTTYPETOTITLE: Record<ClientType, string> = {
  [PENDINGCLIENT]: clientFilter.pendingClients,
  [ACTIVECLIENT]: clientFilter.activeClients,
  [DEACTIVATEDCLIENT]: clientFilter.deactivatedClients,
  [ACTIVE_BASIC_MEMBER]: clientFilter.activeBasicMember,
  [ACTIVE_DIGITAL_COACHING]: clientFilter.activeDigitalCoaching,
};

/** The types of client in the business, in the order of the menu. */
export const getClientTypeFilterList = (offersCoaching: boolean, withholdsBasicMembers: boolean): ClientType[] => [
  PENDINGCLIENT,
  ...(offersCoaching ? [ACTIVE_DIGITAL_COACHING] : []),
  ...(offersCoaching && withholdsBasicMembers ? [] : [ACTIVE_BASIC_MEMBER]),
  DEACTIVATEDCLIENT,
];

type Entry = { [Kind in FilterKind]: [Kind, NonNullable<ClientFilter[Kind]>] }[FilterKind];
/** The filter's selected values, in the order in which the user selected them. */
const chosen = (filter: ClientFilter) => Object.entries(filter).filter(([, value]) => value) as Entry[];

type ListRequest = Pick<ClientListRequest, 'locationID' | 'userID' | 'filter'> & { view?: ClientType };
/**
 * Converts one selected value of the filter into a part of the request. If two parts set the same field, the later
 * one counts.
 */
const toRequest = ([kind, value]: Entry): ListRequest => {
  switch (kind) {
    case 'view':
      return { view: value, ...(value === ACTIVE_BASIC_MEMBER && { filter: { role: ClientRole.Basic } }) };
    case 'location':
      return { locationID: value };
    case 'trainer':
      return { userID: value };
    case 'program':
      return { filter: { programID: value } };
    case 'group':
      return { filter: { userGroupID: value } };
    case 'tag':
    case 'purchase':
      return { filter: value };
    default:
      return { filter: { [kind]: value } };
  }
};
export const formatPayloadFromFilter = (filter: ClientFilter) => {
  const added = chosen(filter).map(toRequest);
  const filters = added.flatMap((one) => one.filter ?? []);
  return Object.assign({}, ...added, filters.length > 0 && { filter: Object.assign({}, ...filters) }) as ListRequest;
};

/** The number of active filters. The type of client is always selected, so it doesn't count. */
export const getFilterBadgeCount = ({ view, ...filters }: ClientFilter) => chosen(filters).length;

/** True if the list is already filtered, so that the user is changing an existing filter. */
export const isModifyingExistingFilter = (applied: ClientFilter) => getFilterBadgeCount(applied) > 0;

/** All filters except the type of client, which is always selected. */
type NarrowingKind = Exclude<FilterKind, 'view'>;

type Offer = {
  type: NarrowingKind;
  /** The lowest role of staff that may use this filter. */
  level: StaffRole;
  /** The filter is offered only for these types of client. */
  show?: ClientType[];
  /** The state of the business's payment account in which the filter is hidden. */
  hide?: string;
};

const ACTIVE = [ACTIVECLIENT, ACTIVE_DIGITAL_COACHING, ACTIVE_BASIC_MEMBER];
const COACHED: ClientType[] = [ACTIVECLIENT, ACTIVE_DIGITAL_COACHING];
const { TRAINER, LOCATION, TAG, GROUP, PROGRAM, PURCHASE, ROLE, CHALLENGE } = FILTERBYTYPE;

/**
 * All filters, with the roles that may use them. Regular trainers can't filter by trainer, because they see only
 * their own clients.
 */
const offers: Offer[] = [
  { type: LOCATION, level: StaffRole.Trainer },
  { type: TRAINER, level: StaffRole.SharedTrainer },
  { type: TAG, level: StaffRole.Trainer },
  { type: GROUP, level: StaffRole.Trainer, show: ACTIVE },
  { type: PROGRAM, level: StaffRole.Trainer, show: COACHED },
  { type: PURCHASE, level: StaffRole.Trainer, hide: 'notEnabled' },
  { type: ROLE, level: StaffRole.Trainer, show: COACHED },
  { type: CHALLENGE, level: StaffRole.Trainer, show: ACTIVE },
];
/** The filters for the front desk, which books and sells but coaches nobody. */
const frontDeskKinds: NarrowingKind[] = [LOCATION, TRAINER, TAG, PURCHASE];

const LEVELS: readonly unknown[] = Object.values(StaffRole);
const isAtLeast = (role: unknown, level: StaffRole) => LEVELS.indexOf(role) >= LEVELS.indexOf(level);

type Viewer = { selectedFilter: ClientFilter; permissionLevel: unknown; paymentStatus?: string; isFrontdesk: boolean };
export const getFilterByList = ({ selectedFilter, permissionLevel, paymentStatus, isFrontdesk }: Viewer) => {
  const view = selectedFilter.view || ACTIVECLIENT;
  return offers
    .filter(({ type }) => !isFrontdesk || frontDeskKinds.includes(type))
    .filter(({ level }) => isAtLeast(permissionLevel, level))
    .filter(({ type, show }) => !selectedFilter[type] && (!show || show.includes(view)))
    .filter(({ hide }) => !hide || hide !== paymentStatus)
    .map(({ type }) => type);
};

// The selected values as rows

type Named = { id: number; name?: string };
/** All values that can be selected, as far as they are loaded. */
export type FilterLists = {
  locations: readonly BusinessLocation[];
  trainers?: readonly Trainer[];
  userTags: readonly UserTag[];
  minePrograms: readonly Named[];
  sharedPrograms: readonly Named[];
  userGroups: readonly (Named & { icon?: string })[];
  purchaseList: readonly { planID: number; name: string }[];
  challengeList: readonly { challengeID: number; challengeName: string }[];
};

const titles: Record<NarrowingKind, string> = {
  location: clientFilter.filterTitles.byLocation,
  trainer: clientFilter.filterTitles.byTrainer,
  tag: clientFilter.filterTitles.byTag,
  group: clientFilter.filterTitles.byGroup,
  program: clientFilter.filterTitles.byProgram,
  purchase: clientFilter.filterTitles.byPurchase,
  role: clientFilter.filterTitles.byRole,
  challengeID: clientFilter.filterTitles.byChallenge,
};
export const getFilterTitle = (kind: NarrowingKind) => titles[kind];

export const trainerIsNotInSelectedLocation = (
  trainers: readonly Trainer[] | undefined,
  trainerID: number,
  locationID?: number | null,
) => {
  const locations = trainers?.find(({ id }) => id === trainerID)?.locations ?? [];
  return Boolean(locationID) && locations.length > 0 && locations.every(({ id }) => id !== locationID);
};

/** The text and icon of a selected value. A group has its own icon. */
type Detail = { name: string; iconType?: string; showAlert?: boolean };
const nameIn = (list: readonly Named[], value: number) => list.find(({ id }) => id === value)?.name ?? '';

const tagDetail = (value: NonNullable<ClientFilter['tag']>): { name: string; iconType: TagIcon } => {
  if ('userTag' in value) return { name: value.userTag, iconType: 'custom' };
  const tag = systemTags.find(({ id }) => id === value.systemTag);
  return { name: tag?.name ?? '', iconType: tag?.icon ?? 'custom' };
};

export const getFilterDataByType = ([type, id]: Entry, filter: ClientFilter, lists: FilterLists): Detail => {
  switch (type) {
    case 'location':
      return { name: nameIn(lists.locations, id), iconType: type };
    case 'trainer': {
      const trainer = lists.trainers?.find((one) => one.id === id);
      const name = [trainer?.firstName, trainer?.lastName].filter(Boolean).join(' ');
      const showAlert = trainerIsNotInSelectedLocation(lists.trainers, id, filter.location);
      return { name, iconType: type, showAlert };
    }
    case 'tag':
      return tagDetail(id);
    case 'group': {
      const group = lists.userGroups.find((one) => one.id === id);
      return { name: group?.name ?? '', iconType: group?.icon ?? type };
    }
    case 'program':
      return { name: nameIn([...lists.minePrograms, ...lists.sharedPrograms], id), iconType: type };
    case 'purchase': {
      const product = lists.purchaseList.find(({ planID }) => planID === Object.values(id)[0]);
      return { name: product?.name ?? '', iconType: type };
    }
    case 'role':
      return { name: roleToLabel(id), iconType: type };
    case 'challengeID': {
      const challenge = lists.challengeList.find(({ challengeID }) => challengeID === id);
      return { name: challenge?.challengeName ?? '', iconType: type };
    }
    default:
      return { name: '' };
  }
};

export type FilterRow = {
  id?: Entry[1];
  type: NarrowingKind | typeof FILTERBYTYPE.ADDFILTER;
  text: string;
  selectedName: string;
  iconType?: string;
  showAlert?: boolean;
};

const ORDER = offers.map(({ type }) => type);
const addFilterRow: FilterRow = {
  type: FILTERBYTYPE.ADDFILTER,
  text: clientFilter.addFilter,
  selectedName: '',
  iconType: FILTERBYTYPE.ADDFILTER,
};

/** The rows of the filter screen: one for each selected value, and one for adding a filter. */
export const buildSelectedFilterList = (filter: ClientFilter, lists: FilterLists, canAddMore: boolean): FilterRow[] => {
  const rows = chosen(filter).flatMap((entry): FilterRow[] => {
    const [type, id] = entry;
    if (type === 'view') return [];
    const { name: selectedName, iconType, showAlert } = getFilterDataByType(entry, filter, lists);
    return [{ id, type, text: titles[type], selectedName, iconType, showAlert }];
  });
  const placeOf = ({ type }: FilterRow) => ORDER.indexOf(type as NarrowingKind);
  rows.sort((one, other) => placeOf(one) - placeOf(other));
  return canAddMore ? [...rows, addFilterRow] : rows;
};
