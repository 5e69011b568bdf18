import { getProfileInfo, prepareProfileForAPI } from '@/common/profile/profileUpdate';
import type { ProfileChanges } from '@/common/user/requests/types';
import type { UserProfile } from '@/common/user/types';
import {
  isEmail,
  isNotEmpty,
  isWeightValid,
  isXOLPhoneExtension,
  isXOLPhoneNumber,
  max,
  min,
} from '@/ui/inputs/inputValidators';

type Settings = NonNullable<UserProfile['settings']>;
type Units = NonNullable<Settings['units']>;

/** The values of the profile form: typed fields as text, picked fields as the server stores them. */
export type ProfileForm = {
  firstName: string;
  lastName: string;
  email: string;
  phone: string;
  homePhone: string;
  workPhone: string;
  workPhoneExtension: string;
  emergencyContactName: string;
  emergencyPhone: string;
  emergencyPhoneExtension: string;
  birthDate: string;
  /** The height in the current user's unit. */
  height: string;
  sex: string;
  activeLevel?: UserProfile['activeLevel'];
  country: string;
  province: string;
  city: string;
  timezone?: number;
  trainerBiography: string;
  unitBodystats?: Units['bodystats'];
  unitDistance?: Units['distance'];
  unitWeight?: Units['weight'];
  trainingPlanVisibleDay: number;
  fmsType: string;
};
export type ProfileField = keyof ProfileForm;

export const toForm = (profile: UserProfile): ProfileForm => {
  const {
    id,
    settings = {},
    addons,
    setup,
    createdFrom,
    height,
    activeLevel,
    timezone,
    ...texts
  } = getProfileInfo(profile);
  const filled = Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, text ?? '']));
  const { units = {}, trainingPlanVisibleDay = 0, fmsType = 'full' } = settings;
  return {
    ...(filled as Record<keyof typeof texts, string>),
    height: height ? String(height) : '',
    activeLevel,
    timezone: timezone || undefined,
    unitBodystats: units.bodystats,
    unitDistance: units.distance,
    unitWeight: units.weight,
    trainingPlanVisibleDay,
    fmsType,
  };
};

/** Returns the changes to save. Deleting a phone number also deletes its extension. */
export const toUpdate = (profile: UserProfile, values: ProfileForm, changes: Partial<ProfileForm>): ProfileChanges => {
  const { fmsType, trainingPlanVisibleDay, ...entered } = changes;
  const fields = Object.fromEntries(
    Object.entries(entered).map(([name, value]) => [name, typeof value === 'string' ? value.trim() : value]),
  );
  const orphans = {
    ...(!values.workPhone.trim() && profile.workPhoneExtension && { workPhoneExtension: '' }),
    ...(!values.emergencyPhone.trim() && profile.emergencyPhoneExtension && { emergencyPhoneExtension: '' }),
  };
  const settings = { fmsType, trainingPlanVisibleDay };
  return prepareProfileForAPI(profile, { ...fields, ...orphans, id: profile.id, settings });
};

type Rights = {
  /** True if the current user is a member of staff. */
  isTrainer: boolean;
  /** True if staff may manage clients. */
  allowManageClient: boolean;
  /** True if clients may change the name on their own profile. */
  allowEditProfile: boolean;
  /** If this is "full", users who can't change their name can't change the email address and the city either. */
  disabledFields?: string;
};

/** Returns the fields that the current user can't change. */
export const findLocked = ({
  isTrainer,
  allowManageClient,
  allowEditProfile,
  disabledFields,
}: Rights): ProfileField[] => {
  if (isTrainer ? allowManageClient : allowEditProfile) return [];
  return ['firstName', 'lastName', ...(disabledFields === 'full' ? (['email', 'city'] as const) : [])];
};

type Check = (text: string) => boolean;
const ofEveryone: Partial<Record<ProfileField, Check>> = {
  firstName: isNotEmpty,
  lastName: isNotEmpty,
  email: (text) => isEmail(text.trim()),
  height: (text) => [isWeightValid, min(0), max(1000)].every((isValid) => isValid(text)),
};
/**
 * The checks for members of a club that uses the club system. It accepts phone numbers and extensions only in these
 * formats, and requires a city.
 */
const ofClubs: typeof ofEveryone = {
  phone: isXOLPhoneNumber,
  homePhone: isXOLPhoneNumber,
  workPhone: isXOLPhoneNumber,
  emergencyPhone: isXOLPhoneNumber,
  workPhoneExtension: isXOLPhoneExtension,
  emergencyPhoneExtension: isXOLPhoneExtension,
  city: isNotEmpty,
};

/**
 * Returns the invalid fields, which prevent saving. Fields that the user can't change are ignored. A client who was added
 * without an email address doesn't need one.
 */
export const findInvalid = (
  profile: UserProfile,
  values: ProfileForm,
  isInClubSystem: boolean,
  locked: readonly ProfileField[],
) => {
  const unneeded = profile.email || values.email.trim() ? locked : [...locked, 'email'];
  const checks = Object.entries({ ...ofEveryone, ...(isInClubSystem && ofClubs) }) as [ProfileField, Check][];
  return checks
    .filter(([name, isValid]) => !unneeded.includes(name) && !isValid(String(values[name])))
    .map(([name]) => name);
};
