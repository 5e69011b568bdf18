import type { UserProfile } from '@/common/user/types';

const editable = [
  'id',
  'firstName',
  'lastName',
  'email',
  'phone',
  'homePhone',
  'workPhone',
  'workPhoneExtension',
  'emergencyContactName',
  'emergencyPhone',
  'emergencyPhoneExtension',
  'birthDate',
  'height',
  'sex',
  'activeLevel',
  'country',
  'province',
  'city',
  'timezone',
  'settings',
  'addons',
  'setup',
  'trainerBiography',
  'createdFrom',
] as const;

/** What can be edited of a profile, as its form begins. */
export const getProfileInfo = (profile: UserProfile = {}) =>
  Object.fromEntries(editable.map((name) => [name, profile[name]])) as Pick<UserProfile, (typeof editable)[number]>;

type Units = NonNullable<NonNullable<UserProfile['settings']>['units']>;
/** The units travel beside the other fields, under names of their own. */
export type EditedProfile = UserProfile & {
  unitBodystats?: Units['bodystats'];
  unitDistance?: Units['distance'];
  unitWeight?: Units['weight'];
};

/** The entries that are set to something else than before. */
const pickChanged = <Entries extends object>(edited: Entries, stored: Partial<Entries>) =>
  Object.fromEntries(
    Object.entries(edited).filter(([name, value]) => value !== undefined && value !== stored[name as keyof Entries]),
  ) as Partial<Entries>;

/** What has to be saved of an edited profile. It always says whose it is. */
export const prepareProfileForAPI = (stored: UserProfile, { settings, ...edited }: EditedProfile): EditedProfile => {
  const { bodystats, distance, weight } = stored.settings?.units ?? {};
  const before: EditedProfile = { ...stored, unitBodystats: bodystats, unitDistance: distance, unitWeight: weight };
  const changedSettings = pickChanged(settings ?? {}, stored.settings ?? {});
  return {
    ...pickChanged(edited, before),
    id: edited.id,
    ...(Object.keys(changedSettings).length > 0 && { settings: changedSettings }),
  };
};
