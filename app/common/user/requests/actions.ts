import type {
  BodystatUnit,
  GroupNotification,
  NewClient,
  ProfileChanges,
  StatusChange,
} from '@/common/user/requests/types';
import type { Consultation, UserSettings } from '@/common/user/types';
import { createAction } from '@/core/store/action';

/*
 * Actions that request or change user data on the server. The user's id has the same name as in the request: userid, userId,
 * userID or id.
 */

const aboutUser = (id: number) => ({ payload: { id } });

// Profiles

/** Fetches the profiles of these users. */
export const getUserProfiles = createAction('GET_USER_PROFILE', (ids: number[]) => ({ payload: { userid: ids } }));
/**
 * Fetches the profiles that aren't stored yet or are outdated. Only for the rows of a scrolling list: of several
 * actions in quick succession, only the last one has an effect. For a single user, use `getUserProfiles`.
 */
export const getNonCachedUserProfiles = createAction('USER_GET_NONCACHED_USER_PROFILE', (ids?: number[]) => ({
  payload: { ids },
}));
/** Reloads all stored profiles. */
export const refreshUserProfiles = createAction('PROFILE_REFRESH_ALL');

/**
 * Saves changes of a profile. The height is in the given unit. `shouldAssign` replaces each changed field completely, otherwise
 * the changes are merged.
 */
export const saveUserProfile = createAction(
  'SAVE_USER_PROFILE',
  (userid: number, userProfile: ProfileChanges, unitBodystats?: BodystatUnit | null, shouldAssign = false) => ({
    payload: { userid, userProfile, unitBodystats, shouldAssign },
  }),
);
/** Adds the certification to the trainer's profile, or removes it if the profile has it. */
export const saveCertifications = createAction('SAVE_CERTIFICATIONS', (userid: number, certificate: string) => ({
  payload: { userid, certificate },
}));

// Settings

type SettingsOf = { userid: number; userSettings: UserSettings };
export const getUserSettings = createAction('GET_USER_SETTINGS', ({ userid }: { userid: number }) => ({
  payload: { userid },
}));
/** Saves settings that don't affect any other part of the app. */
export const setUserSettings = createAction('SET_USER_SETTINGS', (userId: number, userSettings: UserSettings) => ({
  payload: { userId, userSettings },
}));
/** Saves settings. `email` and `notification` contain only the entries to change. */
export const saveUserSettings = createAction('SAVE_USER_SETTINGS', (settings: SettingsOf) => ({ payload: settings }));
/** Saves the units and closes the units screen. The unit of water is stored in the profile. */
export const saveUserUnits = createAction('SAVE_USER_UNITS', (units: SettingsOf & { waterUnit?: string }) => ({
  payload: units,
}));
/** Sets a feature flag for the current user. */
export const changeFeatureFlag = createAction('CHANGE_FEATURE_FLAG', (type: string, value: unknown) => ({
  payload: { type, value },
}));

/**
 * Reports that the page for connecting a partner app has closed. Reloads the user's settings, to learn whether the app
 * is connected now.
 */
export const updateConnectedDevices = createAction(
  'UPDATE_CONNECTED_DEVICES',
  (connection: { userid: number; connectedType: keyof UserSettings }) => ({ payload: connection }),
);
export const disconnectAppServer = createAction('DISCONNECT_APP', ({ appType }: { appType: string }) => ({
  payload: { appType },
}));

export const getReferralCredit = createAction('GET_REFERRAL_CREDIT', ({ groupId }: { groupId: number }) => ({
  payload: { groupId },
}));
export const getUserGroups = createAction('GET_USER_GROUPS', (userid: number, req: Record<string, unknown>) => ({
  payload: { userid, req },
}));
export const getGroupNotification = createAction(
  'GET_GROUP_NOTIFICATION',
  ({ threadId }: Pick<GroupNotification, 'threadId'>) => ({ payload: { threadId } }),
);
export const setGroupNotification = createAction('SET_GROUP_NOTIFICATION', (setting: GroupNotification) => ({
  payload: setting,
}));

// Actions for a trainer's clients

/**
 * Reloads the client list with its current filters. Set `isPull` if the stored clients are still right, for example after the
 * trainer has pulled the list down. They then stay visible if the reload fails.
 */
export const refreshClientList = createAction('USER_REFRESH_CLIENT_LIST', (isPull = false) => ({
  payload: { isPull },
}));
/** Reloads all of the trainer's active clients, regardless of the client list's filters. */
export const refreshActiveClientList = createAction('USER_REFRESH_ACTIVE_CLIENT_LIST');

export const addNewClient = createAction('USER_ADD_NEW_CLIENT', (newClient: NewClient) => ({ payload: { newClient } }));
export const deleteUser = createAction('DELETE_USER_ACCOUNT', aboutUser);
export const setUserStatus = createAction('USER_SET_STATUS', (id: number, data: StatusChange) => ({
  payload: { id, data },
}));
/**
 * Changes the tags that trainers have given the user. `seen` are the tags before the edit: only the difference is saved, so
 * that changes by others are kept. System tags never change.
 */
export const setUserTag = createAction('USER_SET_USER_TAG', (id: number, userTags: string[], seen: string[]) => ({
  payload: { id, userTags, seen },
}));
/**
 * Loads what the current user may do with another user, unless that is already stored. Shows a message if it fails,
 * unless the action is sent with `inPlace`.
 */
export const checkUserPermission = createAction('CHECK_USER_PERMISSION', (userID: number) => ({ payload: { userID } }));

export const sendWelcomeEmail = createAction('SEND_WELCOME_EMAIL', aboutUser);
export const sendConsultationForm = createAction('SEND_CONSULTATION_FORM', aboutUser);
export const sendResetPasswordEmail = createAction('SEND_RESET_PASSWORD_EMAIL', aboutUser);
/** Copies the link with which the client sets up the account. */
export const getSetupLink = createAction('GET_SETUP_LINK', aboutUser);

export const userGetConsultation = createAction('USER_GET_CONSULATION', (userID: number) => ({ payload: { userID } }));
/** Saves the changed answers to the consultation form. `seen` are the answers before the edit. */
export const userSetConsultation = createAction(
  'USER_SET_CONSULATION',
  (userID: number, consultation: Consultation, seen: Consultation) => ({ payload: { userID, consultation, seen } }),
);

// Actions for the current user

/** Fetches the business's locations that the current user can access. */
export const getUserLocations = createAction('GET_USER_LOCATIONS');
export const getUserConnectionToken = createAction('USER_GET_CONNECTION_TOKEN');
/** Makes the server reject the current access token, as if it had expired. */
export const expireToken = createAction('EXPIRE_TOKEN');
