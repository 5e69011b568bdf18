import type { UnitsRecord } from '@/common/units/types';
import type {
  BusinessLocation,
  ClientListUser,
  ClientSummary,
  Consultation,
  LocalPreference,
  Token,
  UserPermission,
  UserProfile,
  UserProfileState,
  UserSettings,
  UserState,
} from '@/common/user/types';
import { createAction } from '@/core/store/action';

/** Merges the record into the current user's data. */
export const userDocument = createAction('USER_DATA', (user: Partial<UserState>) => ({ payload: user }));
export const updateToken = createAction('USER_UPDATE_TOKEN', (token: Token | undefined) => ({ payload: { token } }));
export const updateConnectionToken = createAction('UPDATE_CONNECTION_TOKEN', (connectionToken: string) => ({
  payload: { connectionToken },
}));
export const saveClientsList = createAction('SAVE_CLIENTS_LIST', (clients: ClientListUser[]) => ({ payload: clients }));
export const deleteClientFromClientsList = createAction('DELETE_CLIENT_FROM_CLIENTS_LIST', (id: number) => ({
  payload: { id },
}));
export const storeClientSummary = createAction(
  'STORE_CLIENT_SUMMARY',
  (clientID: number, clientSummary: ClientSummary | null) => ({ payload: { clientID, clientSummary } }),
);
export const saveUserLocations = createAction('SAVE_USER_LOCATIONS', (locations: BusinessLocation[]) => ({
  payload: locations,
}));
export const storeUserPermission = createAction(
  'STORE_USER_PERMISSION',
  (permission: { id: number; data: UserPermission }) => ({ payload: permission }),
);
/**
 * Stores a client's answers to the consultation form. Without `consultation`, removes the stored answers, since they may be
 * outdated.
 */
export const storeUserConsulation = createAction(
  'STORE_USER_CONSULATION',
  (userID: number, consultation?: Consultation) => ({ payload: { userID, consultation } }),
);
export const setDeviceTimezone = createAction('SET_USER_DEVICE_TIMEZONE', (deviceTimezone: boolean) => ({
  payload: { deviceTimezone },
}));
export const setUserLocalPreference = createAction(
  'USER_SET_LOCAL_PREFERENCE',
  (preference: Partial<LocalPreference>) => ({ payload: { preference } }),
);

export const userSettingsDocument = createAction('USER_SETTINGS', (userid: number, settings: UserSettings) => ({
  payload: { userid, settings },
}));
export const userSettingsDocumentInprogress = createAction('USER_SETTINGS_INPROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));

/** Stores a user's profile. Each given field replaces the stored one completely. Does nothing if the profile is `null`. */
export const userProfileAction = createAction('USER_PROFILE', (userid: number, profile: UserProfile | null) => ({
  payload: { userid, profile },
}));
/** Updates a user's profile. Each given field replaces the stored one completely. */
export const userProfileAssign = createAction('USER_PROFILE_ASSIGN', (userid: number, profile: UserProfile) => ({
  payload: { userid, profile },
}));
/**
 * Merges the given profile into the stored one. Fields that are missing in the given profile keep their values, also inside
 * objects.
 */
export const userProfileUpdate = createAction('USER_PROFILE_UPDATE', (userid: number, profile: UserProfile) => ({
  payload: { userid, profile },
}));
/** Replaces whole profiles, by user id. */
export const userProfilesUpdate = createAction('USER_PROFILES_UPDATE', (profiles: Record<number, UserProfile>) => ({
  payload: { profiles },
}));
/** Converts the heights in all profiles to the current user's new unit. */
export const heightUnitChanged = createAction('USER_HEIGHT_UNIT_CHANGED', (unit: UnitsRecord['unitBodystats']) => ({
  payload: { unit },
}));
export const userProfilesDelete = createAction('USER_PROFILES_DELETE', (id: number) => ({ payload: { id } }));
export const storeReferralCredit = createAction('USER_REFERRAL_CREDIT', (result: { credit?: number }) => ({
  payload: result,
}));
export const storeUserGroups = createAction(
  'STORE_USER_GROUPS',
  ({ userGroups }: { userid?: number; userGroups: UserProfileState['userGroups'] }) => ({ payload: { userGroups } }),
);
export const storeGroupNotification = createAction(
  'STORE_GROUP_NOTIFICATION',
  ({ groupNotification }: Pick<UserProfileState, 'groupNotification'>) => ({ payload: { groupNotification } }),
);
