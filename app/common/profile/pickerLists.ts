/*
 * Builds the label and value pairs for the profile fields that are chosen from a list.
 * `getPickerListByType` looks up the field in `lists` and calls its function with the edited
 * profile, which only the province list reads, because it depends on the chosen country. The lists
 * are built on each call.
 */
import { calendarVisibilityPickerList } from '@/common/profile/calendarVisibility';
import { getCountries, getProvinces } from '@/common/profile/countries';
import type { EditedProfile } from '@/common/profile/profileUpdate';
import { getTimezoneLabel, getTimezoneList } from '@/common/profile/timezones';
import { IMPERIAL_UNITS, METRIC_UNITS, shortText } from '@/common/units/units';
import { strings } from '@/core/strings/strings';

type Choice = { label: string; value: string | number };

const named = (names: readonly string[]): Choice[] => names.map((name) => ({ label: name, value: name }));
const units = (key: 'unitBodystats' | 'unitDistance' | 'unitWeight') =>
  [METRIC_UNITS[key], IMPERIAL_UNITS[key]].map((unit) => ({ label: shortText(unit), value: unit }));
/**
 * `Object.entries` gives the keys as strings, so these values are text even if a key looks like a
 * number.
 */
const entries = (texts: Record<string, string>): Choice[] =>
  Object.entries(texts).map(([value, label]) => ({ label, value }));

const { activeLevels, fmsTypes, sexes } = strings.profile.details;

/**
 * `satisfies` checks the functions but keeps the exact keys, from which `PickedField` is derived.
 */
const lists = {
  country: () => named(getCountries()),
  province: ({ country }: EditedProfile) => named(getProvinces(country)),
  sex: () => entries(sexes),
  activeLevel: () => entries(activeLevels),
  timezone: () => getTimezoneList().map((zone) => ({ label: getTimezoneLabel(zone), value: zone.id })),
  unitBodystats: () => units('unitBodystats'),
  unitDistance: () => units('unitDistance'),
  unitWeight: () => units('unitWeight'),
  // The source list is readonly, so it is copied into the mutable array that `Choice[]` requires.
  trainingPlanVisibleDay: () => [...calendarVisibilityPickerList],
  fmsType: () => entries(fmsTypes),
} satisfies Record<string, (profile: EditedProfile) => Choice[]>;

/** The profile fields whose value is selected from a list. */
export type PickedField = keyof typeof lists;

export const getPickerListByType = (type: PickedField, profileInfo: EditedProfile = {}): Choice[] =>
  lists[type](profileInfo);
