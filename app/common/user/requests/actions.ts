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
 * What can be asked of the server about users. The payloads name the user as the server's paths do: userid, userId,
 * userID or id.
 */

const aboutUser = (id: number) => ({ payload: { id } });

// Profiles

/** Fetches the profiles of these users. */
export const getUserProfiles = createAction('GET_USER_PROFILE', (ids: number[]) => ({ payload: { userid: ids } }));
/** Fetches those that aren't stored yet or have grown old. Of a quick series, such as the rows of a list that is scrolled, only the last counts: whoever needs one person asks for them alone. */
export const getNonCachedUserProfiles = createAction('USER_GET_NONCACHED_USER_PROFILE', (ids?: number[]) => ({
  payload: { ids },
}));
/** Fetches those that are stored again. */
export const refreshUserProfiles = createAction('PROFILE_REFRESH_ALL');

/** The height is in the given unit. With `shouldAssign` the fields replace the stored ones whole, else they are merged. */
export const saveUserProfile = createAction(
  'SAVE_USER_PROFILE',
  (userid: number, userProfile: ProfileChanges, unitBodystats?: BodystatUnit | null, shouldAssign = false) => ({
    payload: { userid, userProfile, unitBodystats, shouldAssign },
  }),
);
/** Adds the certification to the trainer's profile, or takes it away when it is there. */
export const saveCertifications = createAction('SAVE_CERTIFICATIONS', (userid: number, certificate: string) => ({
  payload: { userid, certificate },
}));

// Settings

type SettingsOf = { userid: number; userSettings: UserSettings };
export const getUserSettings = createAction('GET_USER_SETTINGS', ({ userid }: { userid: number }) => ({
  payload: { userid },
}));
/** Saves settings that nothing else in the app follows. */
export const setUserSettings = createAction('SET_USER_SETTINGS', (userId: number, userSettings: UserSettings) => ({
  payload: { userId, userSettings },
}));
/** Of the maps `email` and `notification` only the entries to change are named. */
export const saveUserSettings = createAction('SAVE_USER_SETTINGS', (settings: SettingsOf) => ({ payload: settings }));
/** From the units screen, which closes when the units are saved. The unit of water belongs to the profile. */
export const saveUserUnits = createAction('SAVE_USER_UNITS', (units: SettingsOf & { waterUnit?: string }) => ({
  payload: units,
}));
/** Sets one of the signed-in user's own feature switches. */
export const changeFeatureFlag = createAction('CHANGE_FEATURE_FLAG', (type: string, value: unknown) => ({
  payload: { type, value },
}));

/** The page on which a partner is connected has come to its end: well or not, the settings will tell. */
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

// A trainer's clients

/** Loads what the client list shows anew. */
export const refreshClientList = createAction('USER_REFRESH_CLIENT_LIST');
/** Loads all of the trainer's active clients anew, whatever the client list shows. */
export const refreshActiveClientList = createAction('USER_REFRESH_ACTIVE_CLIENT_LIST');

export const addNewClient = createAction('USER_ADD_NEW_CLIENT', (newClient: NewClient) => ({ payload: { newClient } }));
export const deleteUser = createAction('DELETE_USER_ACCOUNT', aboutUser);
export const setUserStatus = createAction('USER_SET_STATUS', (id: number, data: StatusChange) => ({
  payload: { id, data },
}));
/**
 * Changes the tags that trainers have put on the user. Those that the system puts stay, and so does what others have put on or
 * taken away since the tags were `seen`.
 */
export const setUserTag = createAction('USER_SET_USER_TAG', (id: number, userTags: string[], seen: string[]) => ({
  payload: { id, userTags, seen },
}));
/** Loads what the signed-in user may do with another user, unless it is known. Reports a failure unless it is sent `inPlace`. */
export const checkUserPermission = createAction('CHECK_USER_PERMISSION', (userID: number) => ({ payload: { userID } }));

export const sendWelcomeEmail = createAction('SEND_WELCOME_EMAIL', aboutUser);
export const sendConsultationForm = createAction('SEND_CONSULTATION_FORM', aboutUser);
export const sendResetPasswordEmail = createAction('SEND_RESET_PASSWORD_EMAIL', aboutUser);
/** Copies the link with which the client sets up the account. */
export const getSetupLink = createAction('GET_SETUP_LINK', aboutUser);

export const userGetConsultation = createAction('USER_GET_CONSULATION', (userID: number) => ({ payload: { userID } }));
/** Saves what has been changed of the answers that were `seen`. */
export const userSetConsultation = createAction(
  'USER_SET_CONSULATION',
  (userID: number, consultation: Consultation, seen: Consultation) => ({ payload: { userID, consultation, seen } }),
);

// The signed-in user

/** Fetches the business's locations that the user sees. */
export const getUserLocations = createAction('GET_USER_LOCATIONS');
export const getUserConnectionToken = createAction('USER_GET_CONNECTION_TOKEN');
/** Makes the server refuse the access token from now on, as it does when the token has expired. */
export const expireToken = createAction('EXPIRE_TOKEN');
