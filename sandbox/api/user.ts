/*
 * Serves the requests about users: profiles, settings, client lists, roles, tags, new and deleted
 * clients, and the e-mails sent to them. Handlers that act on another user mostly go through
 * `findManaged`, which refuses users of other businesses and those the current user may not
 * manage. Profiles leave through `toAnswer`, which trims them for clients and converts the height.
 * All state is in `business`, where a user is spread over several records with the same ID, above
 * all `profiles`, `userSettings` and `businessOf`. Other handlers use `clientsOf`, `findManaged`
 * and `mayManage` for the same rules.
 */
import { randomBytes } from 'node:crypto';
import { convertToUtc } from '@/common/dates/dateHelpers';
import type { UnitsRecord } from '@/common/units/types';
import { userPaths } from '@/common/user/paths';
import type {
  BodystatUnit,
  ClientListRequest,
  DashTile,
  FindRequest,
  GroupNotification,
  NewClient,
  PrivilegeChange,
  ProfileChanges,
  ProfilesAnswer,
  UserPage,
} from '@/common/user/requests/types';
import {
  ClientRole,
  type Consultation,
  clientListSortType,
  StaffRole,
  type UserPermission,
  type UserProfile,
  type UserSettings,
} from '@/common/user/types';
import { CalendarItemType, WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import { type Api, type Call, Refusal } from '../api';
import type { Business } from '../business';
import { measuresOf } from '../seed/bodyStats';
import { planOf } from '../seed/calendar';
import { productsOf } from '../seed/products';
import { programsOf } from '../seed/programs';
import { newSettings, settingsFor } from '../seed/user';
import { keep, read, unitsOf } from '../units';
import { setConnected } from './partners';

type Profile = UserProfile & { id: number };
type About<More = unknown> = Call<{ userID: number } & More>;

// Permissions

const ranks: unknown[] = Object.values(StaffRole);
/** Returns the rank of a user's role. Clients rank below all staff. */
const rankOf = ({ role }: UserProfile) => ranks.indexOf(role);
/**
 * Returns the stored profile object, which `toAnswer` relies on when it compares users by
 * identity.
 */
const self = ({ business, account }: Call) => business.profiles[account.id];
/**
 * A user of another business counts as unknown, so the answer doesn't reveal that the ID exists.
 */
const isKnown = ({ business, account }: Call, userID: number) =>
  userID in business.profiles && business.businessOf[userID] === account.groupID;

/**
 * Expects a user of the current business; the callers here check that themselves. Everyone manages
 * themselves. Trainers are managed by admins and above, and only from a strictly higher rank, so
 * two admins can't manage each other. Clients are managed by shared trainers and above, or by
 * their own trainer. The ranks follow the order of the values in `StaffRole`, so reordering them
 * changes permissions. A client's rank is -1, which fails each of these role checks.
 */
export const mayManage = (call: Call, user: Profile) => {
  const me = self(call);
  const has = (role: StaffRole) => rankOf(me) >= ranks.indexOf(role);
  if (user.id === me.id) return true;
  if (user.type === 'trainer') return has(StaffRole.Admin) && rankOf(me) > rankOf(user);
  return has(StaffRole.SharedTrainer) || (has(StaffRole.Trainer) && user.trainerID === me.id);
};

const find = (call: Call, userID: number) => {
  if (!isKnown(call, userID)) throw new Refusal(404, 'This user is not known', 404);
  return call.business.profiles[userID];
};
/**
 * An unknown user gives 404 before the permission is looked at, a known one without permission
 * gives 403.
 */
export const findManaged = (call: Call, userID: number) => {
  const user = find(call, userID);
  if (!mayManage(call, user)) throw new Refusal(403, 'No privilege to manage user', 403);
  return user;
};

// Responses

/** Returns the unit for lengths. Without one in the body, the unit in the request's header applies. */
const unitOf = (call: Call, unit?: BodystatUnit | null): BodystatUnit => unit ?? unitsOf(call).unitBodystats;

/** The fields of another user's profile that clients can see. */
const PUBLIC = [
  'type',
  'firstName',
  'lastName',
  'profileName',
  'profileIconUrl',
  'role',
  'locationID',
  'trainerBiography',
  'certificates',
] as const;

const toAnswer = (call: Call, user: Profile, unit?: BodystatUnit): Profile => {
  const { business } = call;
  // A client gets the full profile only of themselves. `user` must be the stored object, since a
  // copy of the client's own profile would be trimmed too.
  if (self(call).type === 'client' && user !== self(call)) {
    return { ...Object.fromEntries(PUBLIC.map((field) => [field, user[field]])), id: user.id };
  }
  const trainer = business.profiles[user.trainerID ?? 0];
  // Fails for a user without a settings record, so whatever creates a profile must create that as
  // well.
  const { unitWeight, unitDistance, unitBodystat } = business.userSettings[user.id];
  return {
    ...user,
    ...(trainer && { trainerName: `${trainer.firstName} ${trainer.lastName}` }),
    ...(user.height && { height: read(Number(user.height), unitOf(call, unit)) }),
    settings: { ...user.settings, units: { weight: unitWeight, distance: unitDistance, bodystats: unitBodystat } },
  };
};

// Lists

const isActive = ({ type, status }: Profile) => type === 'client' && status === 'active';
const hasStatus =
  (wanted: UserProfile['status']) =>
  ({ type, status }: Profile) =>
    type === 'client' && status === wanted;
/**
 * The filters behind the `view` of a list. `list` has already applied business and permission, so
 * these only narrow the result down.
 */
const views: Record<string, (user: Profile, me: Profile) => boolean> = {
  // Unlike `activeClient`, this leaves out clients of other trainers, even if the current user may
  // manage them.
  allActive: (user, me) => isActive(user) && user.trainerID === me.id,
  activeClient: isActive,
  activeClientPicker: isActive,
  digitalClient: (user) => isActive(user) && user.role !== ClientRole.Basic,
  basicMember: (user) => isActive(user) && user.role === ClientRole.Basic,
  pendingClient: hasStatus('pending'),
  deactivatedClient: hasStatus('deactivated'),
  allClient: ({ type }) => type === 'client',
  trainer: ({ type }) => type === 'trainer',
  appointmentTrainer: ({ type }) => type === 'trainer',
  // Takes clients and trainers alike, as long as they are active.
  recipient: ({ status }) => status === 'active',
};

/**
 * The arguments are swapped to sort in descending order. A missing date becomes an empty string
 * and so comes last.
 */
const latestFirst = (one = '', other = '') => other.localeCompare(one);
const nameOf = ({ firstName, lastName }: Profile) => `${firstName} ${lastName}`.toLowerCase();
const orders: Record<string, (one: Profile, other: Profile) => number> = {
  [clientListSortType.name]: (one, other) => nameOf(one).localeCompare(nameOf(other)),
  [clientListSortType.lastSignedIn]: (one, other) => latestFirst(one.latestSignedIn, other.latestSignedIn),
  [clientListSortType.dateAdded]: (one, other) => latestFirst(one.setup?.joinedDate, other.setup?.joinedDate),
  lastMessaged: (one, other) => latestFirst(one.latestMessageDate, other.latestMessageDate),
  // Sorts by the role's text, not by its rank.
  role: (one, other) => String(one.role).localeCompare(String(other.role)),
};

/**
 * A test may return undefined, for example when a user has no tags or a group doesn't exist.
 * `isFound` takes that as no match.
 */
type Test = (business: Business, user: Profile, wanted: unknown) => boolean | undefined;
/** The filters for clients, by their field names in the request. */
const criteria: Record<string, Test> = {
  role: (_, user, role) => user.role === role,
  userTag: (_, { tags }, tag) => tags?.user?.includes(String(tag)),
  systemTag: (_, { tags }, tag) => tags?.system?.includes(String(tag)),
  userGroupID: ({ userGroups }, user, group) => userGroups.find(({ id }) => id === group)?.members.includes(user.id),
  programID: (business, user, program) => programsOf(business, user.id).some(({ id }) => id === program),
  // `members` is an object with user IDs as keys, hence `in`.
  challengeID: ({ challenges }, user, challenge) =>
    challenges.some(({ challengeID, members }) => challengeID === challenge && user.id in members),
  currentProductID: (business, user, product) => productsOf(business, user.id).currentProductID === product,
  nextProductID: (business, user, product) => productsOf(business, user.id).nextProductID === product,
};
/**
 * All fields of the filter must match. An empty, missing or null filter lets everyone through; the
 * default value alone wouldn't cover null.
 */
const isFound = (business: Business, user: Profile, filter: Record<string, unknown> | null = {}) =>
  Object.entries(filter ?? {}).every(([field, wanted]) => {
    // Refuses an unknown field, because ignoring it would return clients that don't fit the
    // filter.
    if (!criteria[field]) throw new Refusal(406, `Clients can't be found by "${field}"`, 406);
    return criteria[field](business, user, wanted) === true;
  });

type Page = { view?: string; sort?: string; start?: number; count?: number };
/** Returns a page of the users in a view. Only users that the current user may see, and that match `isWanted`. */
const list = (
  call: Call,
  { view = 'activeClient', sort = clientListSortType.name, start = 0, count }: Page,
  isWanted: (user: Profile) => boolean,
): UserPage => {
  const { business, account } = call;
  const me = self(call);
  // Both names come from the request and are looked up in tables, so check them before they are
  // called as functions.
  if (!views[view] || !orders[sort]) throw new Refusal(406, `There is no list "${view}" by "${sort}"`, 406);
  // The current user is left out. Trainers are listed for everyone in the business, clients only
  // for those who may manage them, so a client sees just trainers here.
  const users = Object.values(business.profiles)
    .filter(({ id }) => business.businessOf[id] === account.groupID)
    .filter((user) => user.id !== me.id && (user.type === 'trainer' || mayManage(call, user)))
    .filter((user) => views[view](user, me) && isWanted(user))
    .sort(orders[sort]);
  const page = users.slice(start, count === undefined ? undefined : start + count);
  // Only the page is converted, while `total` counts the whole list.
  return { users: page.map((user) => toAnswer(call, user)), total: users.length };
};

/** Returns the active clients of the current trainer. */
export const clientsOf = (call: Call) =>
  Object.values(call.business.profiles).filter(
    (user) => isActive(user) && isKnown(call, user.id) && self(call).type === 'trainer' && mayManage(call, user),
  );

// Changes

const eMail = (about: string) => (call: About) => {
  // Returns a handler for one kind of e-mail. It sends nothing but adds the message to
  // `business.emails`.
  const { email: to } = findManaged(call, call.body.userID);
  if (!to) throw new Refusal(406, 'This client has no e-mail address', 406);
  call.business.emails.push({ to, about });
};

/** The settings for the partner apps, by the names that the app sends when it disconnects one. */
const partners: Record<string, keyof UserSettings> = {
  fitbit: 'fitbitConnected',
  garmin: 'garminConnected',
  mFP: 'mfpConnected',
  withings: 'withingsConnected',
};

/**
 * Returns a handler that copies just the named fields, so a request can't change others. A named
 * field that the body lacks is stored as undefined, so requests have to carry all of them.
 */
const change = (fields: (keyof UserProfile)[]) => (call: About<UserProfile>) => {
  const user = findManaged(call, call.body.userID);
  for (const field of fields) Object.assign(user, { [field]: call.body[field] });
};

export const userApi: Api = {
  [userPaths.getProfile]: (call: Call<{ userIDs: number[]; unitBodystats?: BodystatUnit }>): ProfilesAnswer => {
    const { userIDs, unitBodystats } = call.body;
    // Unknown IDs are left out instead of refused, so that one deleted user doesn't spoil the
    // answer for the rest.
    const known = userIDs.filter((userID) => isKnown(call, userID));
    return { usrProfile: known.map((userID) => toAnswer(call, find(call, userID), unitBodystats)) };
  },
  [userPaths.setProfile]: (call: Call<{ profile: ProfileChanges; unitBodystats?: BodystatUnit | null }>) => {
    // Takes out the fields that can't be stored as sent. `unitBodystats` in the profile is the
    // user's new preference, whereas the one beside the profile in the body is the unit of the
    // height sent here.
    const { id = 0, unitWeight, unitDistance, unitBodystats, settings, height, ...changes } = call.body.profile;
    const user = findManaged(call, id);
    // `units` is dropped because `toAnswer` builds it from `userSettings`. Storing it would keep a
    // second copy.
    const { units, ...ownSettings } = settings ?? {};
    // The settings are merged, so switches that weren't sent keep their value. Without the check
    // for undefined, a request without a height would pass NaN to `keep`.
    Object.assign(user, changes, {
      settings: { ...user.settings, ...ownSettings },
      ...(height !== undefined && {
        height: keep(Number(height), unitOf(call, call.body.unitBodystats), Number(user.height)),
      }),
    });
    // The stored name is `unitBodystat`, without the final "s". Units that weren't sent are
    // filtered out, or they would overwrite the stored ones with undefined.
    const edited = Object.entries({ unitWeight, unitDistance, unitBodystat: unitBodystats });
    Object.assign(call.business.userSettings[id], Object.fromEntries(edited.filter(([, unit]) => unit)));
  },

  [userPaths.getSettings]: (call: About): { stats: UserSettings } => ({
    stats: call.business.userSettings[findManaged(call, call.body.userID).id],
  }),
  [userPaths.setSettings]: (call: About<{ settings: UserSettings }>) => {
    const { userID, settings } = call.body;
    const stored = call.business.userSettings[findManaged(call, userID).id];
    // The app sends only the changed switch. So merge it into the others.
    const feature = settings.feature && { ...stored.feature, ...settings.feature };
    // `settings` alone would replace the whole `feature` object, so the merged one is assigned
    // after it. If no feature was sent, the last argument is undefined, which `Object.assign`
    // skips.
    Object.assign(stored, settings, feature && { feature });
  },

  [userPaths.getClientList]: (call: Call<ClientListRequest>) => {
    // `userID` is the trainer whose clients are wanted, not a client.
    const { userID, locationID, filter } = call.body;
    return list(
      call,
      call.body,
      (user) =>
        user.type === 'client' &&
        (!userID || user.trainerID === userID) &&
        (!locationID || user.locationID === locationID) &&
        isFound(call.business, user, filter),
    );
  },
  [userPaths.find]: (call: Call<FindRequest>) => {
    const { searchTerm = '', includeBasicMember = true } = call.body;
    // Matches the start of the first or last name. An empty term becomes one empty word, which
    // fits every name. Without a view in the body, `list` searches active clients only.
    const words = searchTerm.trim().toLowerCase().split(/\s+/);
    return list(
      call,
      call.body,
      (user) =>
        (includeBasicMember || user.role !== ClientRole.Basic) &&
        words.every((word) => ` ${nameOf(user)}`.includes(` ${word}`)),
    );
  },
  [userPaths.getLocations]: ({ business, account }) => ({
    locations: business.locations.filter(({ groupID }) => groupID === account.groupID),
  }),
  // Returns only groups that the current user belongs to, which is why the last flag is fixed. The
  // member IDs are replaced by their number.
  [userPaths.getGroups]: ({ business, account }) => ({
    userGroups: business.userGroups
      .filter(({ members }) => members.includes(account.id))
      .map(({ members, ...group }) => ({ ...group, numberOfUsers: members.length, isCurrentUserInGroup: true })),
  }),

  [userPaths.add]: (call: Call<NewClient>) => {
    const { business, account, body } = call;
    if (rankOf(self(call)) < ranks.indexOf(StaffRole.Trainer)) throw new Refusal(403, 'No privilege to add users', 403);
    const users = Object.values(business.profiles);
    if (body.email && users.some(({ email }) => email === body.email)) {
      throw new Refusal(406, 'This e-mail address belongs to another user', 406);
    }
    // One more than the highest ID in use: after 3 and 7 comes 8.
    const id = Math.max(...users.map((user) => user.id)) + 1;
    const joinedDate = convertToUtc(new Date());
    // Basic members have no trainer. Other clients get the one in the request, or else the user
    // who adds them.
    const trainerID = body.role === ClientRole.Basic ? undefined : (body.trainerID ?? account.id);
    business.newcomers.add(id);
    // The body comes first, so that the fields after it win and a request can't set its own ID,
    // type or status.
    business.profiles[id] = {
      ...body,
      id,
      type: 'client',
      status: 'active',
      trainerID,
      waterUnit: 'ml',
      settings: { ...settingsFor(body.role), ...body.settings },
      setup: { joinedDate },
    };
    // Both records are needed before the client can be shown: `toAnswer` reads the units from the
    // first, and `isKnown` checks the second.
    business.userSettings[id] = newSettings(trainerID);
    business.businessOf[id] = account.groupID;
    return { code: 0, id };
  },
  [userPaths.delete]: (call: About) => {
    const { id } = findManaged(call, call.body.userID);
    const { business } = call;
    // Without a profile, `isKnown` is false, so later requests for this user end in 404. The ID is
    // also taken out of groups and challenges, so that their member numbers stay right.
    delete business.profiles[id];
    business.accounts = business.accounts.filter((account) => account.id !== id);
    for (const group of business.userGroups) group.members = group.members.filter((member) => member !== id);
    for (const { members } of business.challenges) delete members[id];
  },
  [userPaths.setStatus]: change(['status']),
  [userPaths.setTag]: (call: About<{ userTags: string[] }>) => {
    const user = findManaged(call, call.body.userID);
    // Replaces all of the user's own tags but keeps the system tags.
    user.tags = { ...user.tags, user: call.body.userTags };
  },
  [userPaths.setPrivilege]: (call: Call<PrivilegeChange>) => {
    const { userID, role, locationID, trainerID } = call.body;
    const user = findManaged(call, userID);
    // Basic members lose their trainer. For other roles the trainer in the request comes first,
    // then the present one, then the current user, so that a former basic member gets one.
    const trainer = role === ClientRole.Basic ? undefined : (trainerID ?? user.trainerID ?? call.account.id);
    // A new role also activates the client. Without a location in the request, the present one
    // stays.
    Object.assign(user, { role, status: 'active', locationID: locationID ?? user.locationID, trainerID: trainer });
  },
  [userPaths.switchTrainer]: change(['locationID', 'trainerID']),
  [userPaths.switchLocation]: change(['locationID']),
  [userPaths.checkPermission]: (call: About): UserPermission => {
    // Uses `find` rather than `findManaged`, because a missing permission is an answer here and
    // not an error.
    const user = find(call, call.body.userID);
    // Staff can message everyone in the business, including other trainers' clients.
    return { manageUser: mayManage(call, user), messageUser: self(call).type === 'trainer' || user.type === 'trainer' };
  },

  [userPaths.getConsultation]: (call: About): { consultation: Consultation } => ({
    consultation: call.business.consultations[findManaged(call, call.body.userID).id] ?? {},
  }),
  [userPaths.setConsultation]: (call: About<{ consultation: Consultation }>) => {
    call.business.consultations[findManaged(call, call.body.userID).id] = call.body.consultation;
  },
  [userPaths.getClientSummary]: (call: About<Pick<UnitsRecord, 'unitWeight'>>) => {
    const { id } = findManaged(call, call.body.userID);
    const done = planOf(call.business, id).filter(({ status }) => status === 'tracked');
    const count = (kinds: readonly string[]) => done.filter(({ type }) => kinds.includes(type)).length;
    // Takes the last tracked body stat in the plan and no other. If it has no weight, both weight
    // fields are left out.
    const weighed = done.findLast(({ type }) => type === CalendarItemType.BodyStat);
    const { bodyWeight } = weighed ? measuresOf(call.business, id, weighed) : {};
    // The weight is converted to the unit in the body, not the one in the request's header.
    return {
      workoutsTotal: count(WORKOUT_KINDS),
      cardioTotal: count([CalendarItemType.Cardio]),
      ...(bodyWeight && { lastWeight: read(bodyWeight, call.body.unitWeight), lastWeightDate: weighed?.date }),
    };
  },
  [userPaths.getDashConfiguration]: (call: About): { tiles?: DashTile[] } => ({
    tiles: call.business.dashTiles[findManaged(call, call.body.userID).id],
  }),
  [userPaths.setDashConfiguration]: (call: About<{ tiles: DashTile[] }>) => {
    call.business.dashTiles[findManaged(call, call.body.userID).id] = call.body.tiles;
  },

  [userPaths.sendWelcomeEmail]: eMail('welcome'),
  [userPaths.sendConsultationForm]: eMail('consultation form'),
  [userPaths.sendResetPasswordEmail]: eMail('new password'),
  [userPaths.getSetupLink]: (call: About) => {
    const { id } = findManaged(call, call.body.userID);
    const { subdomain } = call.business.groups[call.account.groupID];
    // Each call makes a new key of 8 random bytes, which gives 16 hex digits.
    return { url: `https://${subdomain}.example.com/setup/${id}?key=${randomBytes(8).toString('hex')}` };
  },

  [userPaths.disconnectApp]: ({ business, account, body }: Call<{ appType: string }>) => {
    // The table turns the app's name for a partner into the settings field, and refuses names that
    // aren't in it. Only the current user's own connection is changed.
    const connected = partners[body.appType];
    if (!connected) throw new Refusal(406, 'This partner is not known', 406);
    setConnected(business, account.id, connected, false);
  },
  [userPaths.getReferralCredit]: ({ business, account }) => ({ credit: business.referralCredit[account.id] ?? 0 }),
  [userPaths.getGroupNotification]: ({ business, account, body }: Call<GroupNotification>) => ({
    notification: business.threadNotifications[account.id]?.[body.threadId] ?? 'all',
  }),
  [userPaths.setGroupNotification]: ({ business, account, body }: Call<GroupNotification>) => {
    // This is undefined at a user's first choice. Spreading it then adds nothing, and later on it
    // keeps the choices for other threads.
    const own = business.threadNotifications[account.id];
    business.threadNotifications[account.id] = { ...own, [body.threadId]: body.notification };
  },
  [userPaths.getDigitalPass]: (call) => {
    const { barcode, firstName, lastName } = self(call);
    if (!barcode) throw new Refusal(404, 'You have no access card', 404);
    return Buffer.from(JSON.stringify({ barcode, name: `${firstName} ${lastName}` })).toString('base64');
  },
  [userPaths.getLoginToken]: ({ tokens, account }) => ({ token: tokens.issueLogin(account.id) }),

  /** Open without a token, because the app has already deleted its access token. */
  [userPaths.logout]: {
    open: true,
    handle: ({ business, tokens, body }) => {
      tokens.revoke(body.refreshTokens);
      // Remove the phone's registration, so that it gets no more pushes for this user.
      business.devices.delete(body.pushToken);
    },
  },
  [userPaths.retrievePassword]: {
    open: true,
    // Also open, since someone who has forgotten the password can't sign in. The address is
    // lowercased before the comparison, so accounts must store theirs in lower case. Without a
    // `groupID`, the first account with this address in whichever business is taken. The code is 1
    // if a message was added and 0 if no account fits.
    handle: ({ business, body }) => {
      const account = business.accounts.find(
        ({ email, groupID }) => email === body.email.toLowerCase() && (body.groupID ?? groupID) === groupID,
      );
      if (!account) return { code: 0 };
      business.emails.push({ to: account.email, about: 'new password' });
      return { code: 1 };
    },
  },
};
