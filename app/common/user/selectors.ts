import { lruMemoize } from 'reselect';
import { getAge } from '@/common/dates/getAge';
import { daysBetween } from '@/common/dates/timeHelpers';
import {
  groupSettings as businessSettings,
  hasPrivilege,
  id,
  isClient,
  isClub,
  isConvertProspectEnable,
  isFrontdesk,
  isProspectUser,
  isTrainer,
  ownProfile,
  profile,
} from '@/common/user/identity';
import {
  type BusinessLocation,
  ClientRole,
  StaffRole,
  type UserPermission,
  type UserProfile,
  type UserProfileState,
  type UserSettings,
} from '@/common/user/types';
import { localFileName } from '@/core/files/localFileName';
import type { RootState } from '@/core/store/state';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { documentsPath } from '@/platform/files/files';
import { system } from '@/platform/system/system';

/*
 * Selectors for the current user, the selected user and their permissions. Import them as `User`. They run on every change of
 * the store and in long lists, so each one only reads a few fields and returns the same object until the state changes.
 */

export { id, isClient, isConvertProspectEnable, isProspectUser, isTrainer, profile };

const EMPTY: UserSettings = Object.freeze({});

// Ids, session and token

export const groupID = (state: RootState) => state.user.groupID ?? 0;
/** True if a user is signed in. False if the device has lost the user's token, because the user must sign in again then. */
export const isSignedIn = (state: RootState) => Boolean(state.user.userid && state.user.token);
export const token = (state: RootState) => state.user.token;
export const accessToken = (state: RootState) => state.user.token?.access_token;
export const refreshToken = (state: RootState) => state.user.token?.refresh_token;
/** The value of the "Authorization" header. Empty if nobody is signed in. */
export const auth = ({ user }: RootState) => (user.token ? `${user.token.token_type} ${user.token.access_token}` : '');
const authHeader = lruMemoize((Authorization: string) => ({ Authorization }));
export const buildAuthHeader = (state: RootState) => authHeader(auth(state));

/** Returns the id of the client whose item is open or, if there is none, the id of the selected user. */
export const getClientContext = (state: RootState) => state.clientContext.clientID ?? id(state);
export const isSwitchIntoSession = (state: RootState) =>
  isTrainer(state) && Boolean(state.session.userid) && state.session.type === OPEN_MODE.SWITCH_INTO;
/** True if the app shows a client's data: to the client, or to a trainer who works in the client's account. */
export const isClientSession = (state: RootState) => isClient(state) || id(state) !== id(state, true);

// Roles

export const isOwner = (state: RootState) => ownProfile(state).role === StaffRole.Owner;
export const isAdmin = (state: RootState) => ownProfile(state).role === StaffRole.Admin;
export const hasPrivilegeOwner = (state: RootState, own = false) => hasPrivilege(state, StaffRole.Owner, own);
export const hasPrivilegeAdmin = (state: RootState) => hasPrivilege(state, StaffRole.Admin, true);
export const hasPrivilegeManager = (state: RootState, own = false) => hasPrivilege(state, StaffRole.Manager, own);
export const hasPrivilegeSharedTrainer = (state: RootState, own = false) =>
  hasPrivilege(state, StaffRole.SharedTrainer, own);
export const isRegularTrainer = (state: RootState, own = false) =>
  profile(state, id(state, own)).role === StaffRole.Trainer;
export const isGroupInstructor = (state: RootState) => ownProfile(state).role === StaffRole.GroupInstructor;

export const isBasicMember = (state: RootState) => ownProfile(state).role === ClientRole.Basic;
export const isFullAccessMember = (state: RootState) => ownProfile(state).role === ClientRole.FullAccess;
export const isXolClient = (state: RootState) => isClient(state) && isClub(state);

// Settings and preferences

/** Returns a client's settings, but with the units of the trainer who views them. */
const withUnitsOf = lruMemoize(
  (own: UserSettings, viewed: UserSettings): UserSettings => ({
    ...viewed,
    unitBodystat: own.unitBodystat,
    unitDistance: own.unitDistance,
    unitWeight: own.unitWeight,
  }),
);
export const settings = (state: RootState, own = false): UserSettings => {
  const ownId = id(state, true);
  const viewedId = id(state, own);
  const ownSettings = state.userSettings[ownId];
  const viewed = state.userSettings[viewedId] ?? EMPTY;
  return viewedId === ownId || !ownSettings ? viewed : withUnitsOf(ownSettings, viewed);
};
/** The business's settings. `own` has no effect, since only the current user's are stored. */
export const groupSettings = (state: RootState, _own?: boolean) => businessSettings(state);

const NO_FEATURES: NonNullable<UserSettings['feature']> = Object.freeze({});
export const featureSettings = (state: RootState) => settings(state, true).feature ?? NO_FEATURES;
export const mediaSexPreference = (state: RootState) => settings(state, true).mediaSexPreference;
export const mobileVideoQuality = (state: RootState) => settings(state, true).mobileVideoQuality;
export const getUserCloseCaptionPreference = (state: RootState) => state.user.localPreference.closeCaption;
export const hasNewNotificationFlag = (state: RootState, own = false) =>
  settings(state, own).hasNewNotification === true;
export const isSyncConnected = (state: RootState) => settings(state).healthKit?.connected === true;

const CLIENT_EMAILS = ['newMessage', 'reminders', 'trainerUpdates'] as const;
const TRAINER_EMAILS = [
  'newMessage',
  'clientDailySummary',
  'weeklyFollowup',
  'news',
  'paymentEvent',
  'zapierEvents',
] as const;
/** The kinds of e-mail that the current user can turn on and off. */
export const emailKinds = (state: RootState) => (isTrainer(state) ? TRAINER_EMAILS : CLIENT_EMAILS);
export const isEmailNotificationsTurnedOff = (state: RootState) => {
  const { email } = settings(state, true);
  return email !== undefined && emailKinds(state).every((kind) => !email[kind]);
};

// Permissions

/** A trainer's permissions for their own clients. */
export const fullPermission: Required<UserPermission> = { manageUser: true, messageUser: true };
export const isPermissionCached = (state: RootState, userID: number) => userID in state.user.userPermissions;

export const allowEditCustomExercise = (state: RootState) => {
  if (isOwner(state)) return true;
  if (!isTrainer(state) || isFrontdesk(state)) return false;
  const permission = businessSettings(state)?.permission;
  if (isAdmin(state)) return permission?.adminEditCustomExercisesEnabled === true;
  if (hasPrivilegeManager(state, true)) return permission?.managerEditCustomExercisesEnabled === true;
  if (hasPrivilegeSharedTrainer(state, true)) return permission?.sharedEditCustomExercisesEnabled === true;
  return isRegularTrainer(state, true) && permission?.trainerEditCustomExercisesEnabled === true;
};
export const allowManageAppointment = (state: RootState) =>
  businessSettings(state)?.permission?.allowManageAppointment === true;
export const allowManagclient = (state: RootState) =>
  isTrainer(state) && businessSettings(state)?.permission?.allowManageClient === true;
export const allowClientDeleteScheduled = (state: RootState) =>
  businessSettings(state)?.permission?.allowClientDeleteScheduled === true;

// Profiles

export const profileById = (state: RootState, userID: number): UserProfile | undefined => state.userProfile[userID];
export const getUserProfileByID = profileById;
export const profiles = (state: RootState) => state.userProfile;
export const profileIconUrl = (state: RootState, userID: number) => state.userProfile[userID]?.profileIconUrl;

/** Reload a profile after a day, to show changes that others have made, such as a new photo. */
const PROFILE_LASTS = 24 * 60 * 60 * 1000;
/** The ids of the users whose profiles are missing or outdated. */
export const usersNeedDownloadProfile = (ids: number[], stored: UserProfileState) => {
  const oldest = Date.now() - PROFILE_LASTS;
  return ids.filter((userID) => (stored[userID]?.timestamp ?? 0) < oldest);
};

/** The age of the client whose item is open or, if there is none, of the selected user. */
export const age = (state: RootState) => {
  const { birthDate } = profile(state, getClientContext(state));
  return birthDate ? getAge(birthDate) : undefined;
};
export const sex = (state: RootState) => profile(state).sex;

type Named = Pick<UserProfile, 'firstName' | 'lastName'>;
export const firstName = (user?: Named) => user?.firstName ?? '';
export const lastName = (user?: Named) => user?.lastName ?? '';
export const userName = (user?: Named) => `${firstName(user)} ${lastName(user)}`.trim();
export const barcode = (user?: UserProfile) => user?.barcode;
export const userImageUrl = (user?: UserProfile) => user?.profileIconUrl;

/**
 * The remaining days of a guest's pass. Subtracts the days since the profile was loaded, because the device may have
 * been offline since then.
 */
export const prospectUserDaysRemaining = (state: RootState) => {
  const { prospect, timestamp = Date.now() } = ownProfile(state);
  return Math.max((prospect?.daysRemaining ?? 0) - Math.max(daysBetween(timestamp, Date.now()), 0), 0);
};
export const prospectUserVisitRemaining = (state: RootState) => ownProfile(state).prospect?.visitsRemaining ?? 0;

export const getTrainer = profileById;

const nothingUnread = { unread: false, count: 0 };
/** A trainer's unread messages, as counted by the server. */
export const unreadMessages = (state: RootState) => state.messengerV4?.threads.totalThreadsUnreadCount ?? nothingUnread;
export const unreadInGroups = (state: RootState) => state.userGroups?.totalUnreadCount || nothingUnread;

const badge = lruMemoize((unreadCount: number, showBadgeIcon: boolean) => ({ showBadgeIcon, unreadCount }));
/**
 * The badge on a trainer's photo while the trainer works in a client's account. It shows how much is unread in the trainer's
 * own account.
 */
export const trainerBadgeData = (state: RootState) => {
  const unread = isTrainer(state) ? [unreadMessages(state), unreadInGroups(state)].filter((one) => one.unread) : [];
  return badge(
    unread.reduce((sum, { count }) => sum + count, 0),
    unread.length > 0,
  );
};

// Clients and locations

export const clients = (state: RootState) => state.user.clients;
export const getUserLocations = (state: RootState) => state.user.userLocations;
/** The current user's location, if it has been loaded. */
export const userLocation = (state: RootState): BusinessLocation | undefined => state.location[id(state, true)];
export const getLocation = (state: RootState, locationID?: number): BusinessLocation | undefined =>
  state.user.userLocations.find((location) => location.id === locationID) ??
  Object.values(state.location).find((location) => location?.id === locationID);
export const getLocationName = (state: RootState, locationID?: number) => getLocation(state, locationID)?.name;
/** The id of the current user's location. The location itself may not have been loaded yet. */
export const getLocationFromProfile = (state: RootState) => ownProfile(state).locationID;

// Files

/** Where a photo of a message is stored on the device. Android's gallery accepts only paths with a scheme. */
export const messengerPhotosPath = (userID: number, photoID: number | string, thumbs: boolean, withScheme = false) => {
  const scheme = withScheme && system.isAndroid ? 'file://' : '';
  return `${scheme}${documentsPath}/user${userID}photos${thumbs ? 'thumbs' : 'full'}${photoID}.png`;
};

/** Where a file of a message is stored on the device. */
export const messengerFilePath = (fileName: string, userID: number, attachmentID: number | string) =>
  `${documentsPath}/user${userID}file${attachmentID}-${localFileName(fileName)}`;

declare module '@/core/store/state' {
  interface Services {
    User: typeof import('@/common/user/selectors');
  }
}
