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

/** The editable fields of a profile, as the initial values of its form. */
export const getProfileInfo = (profile: UserProfile = {}) =>
  Object.fromEntries(editable.map((name) => [name, profile[name]])) as Pick<UserProfile, (typeof editable)[number]>;

type Units = NonNullable<NonNullable<UserProfile['settings']>['units']>;
/** An edited profile. In requests the units are separate fields with names of their own. */
export type EditedProfile = UserProfile & {
  unitBodystats?: Units['bodystats'];
  unitDistance?: Units['distance'];
  unitWeight?: Units['weight'];
};

/** Returns the entries that differ from the stored ones. Leaves out `undefined`, which means "unchanged". */
const pickChanged = <Entries extends object>(edited: Entries, stored: Partial<Entries>) =>
  Object.fromEntries(
    Object.entries(edited).filter(([name, value]) => value !== undefined && value !== stored[name as keyof Entries]),
  ) as Partial<Entries>;

/** The changed fields of an edited profile, as the server expects them. They always include the user's id. */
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
