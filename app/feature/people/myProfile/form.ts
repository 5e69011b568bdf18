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

/** What the form holds of a profile: texts as they are typed, and what is picked as it is stored. */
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
  /** In the viewer's unit. */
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

/** What is saved of an edit. An extension leads nowhere without its number, and goes with it. */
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
  /** The viewer is staff. */
  isTrainer: boolean;
  /** Staff may manage clients. */
  allowManageClient: boolean;
  /** A client may change the name on their own profile. */
  allowEditProfile: boolean;
  /** With "full", e-mail and city are locked for who lacks the right, too. */
  disabledFields?: string;
};

/** Which fields the viewer can't change. */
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
/** The clubs' own system takes no others. */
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
 * The fields that must be mended before the form can be saved. What the viewer can't change keeps nobody from saving, and whoever
 * was added without an e-mail address needs none.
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
