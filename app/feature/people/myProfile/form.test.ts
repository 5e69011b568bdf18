import type { UserProfile } from '@/common/user/types';
import { findDeviceTimezone } from '@/feature/people/myProfile/deviceTimezone';
import { findInvalid, findLocked, type ProfileForm, toForm, toUpdate } from '@/feature/people/myProfile/form';

const profile: UserProfile = {
  id: 11,
  firstName: 'Clara',
  lastName: 'Hill',
  email: 'clara@example.com',
  workPhone: '206-555-0142',
  workPhoneExtension: '12',
  emergencyPhone: '206-555-0143',
  emergencyPhoneExtension: '7',
  height: 70,
  city: 'Port Alder',
  settings: { units: { weight: 'kg', distance: 'km', bodystats: 'cm' }, trainingPlanVisibleDay: 7 },
};

test.each<[string, Partial<ProfileForm>, object]>([
  ['nothing', {}, {}],
  ['a deleted value', { city: '' }, { city: '' }],
  ['a deleted phone number, together with its extension', { workPhone: '' }, { workPhone: '', workPhoneExtension: '' }],
  ['a text, without the spaces around it', { lastName: ' Hill-Moss ' }, { lastName: 'Hill-Moss' }],
  ['units', { unitWeight: 'lbs' }, { unitWeight: 'lbs' }],
  ['the calendar visibility', { trainingPlanVisibleDay: 0 }, { settings: { trainingPlanVisibleDay: 0 } }],
])('toUpdate returns only the changes: %s', (_what, changes, saved) => {
  expect(toUpdate(profile, { ...toForm(profile), ...changes }, changes)).toEqual({ id: 11, ...saved });
});

const client = { isTrainer: false, allowManageClient: false, allowEditProfile: false };
test.each([
  [{ ...client, allowEditProfile: true, disabledFields: 'full' }, []],
  [client, ['firstName', 'lastName']],
  [{ ...client, allowManageClient: true, disabledFields: 'full' }, ['firstName', 'lastName', 'email', 'city']],
  [{ ...client, isTrainer: true, allowManageClient: true }, []],
  [{ ...client, isTrainer: true, allowEditProfile: true }, ['firstName', 'lastName']],
])('findLocked for %j returns %j', (rights, locked) => {
  expect(findLocked(rights)).toEqual(locked);
});

test.each<[Partial<ProfileForm>, boolean, string[], UserProfile?]>([
  [{}, false, []],
  [{ firstName: ' ', email: 'clara@' }, false, ['firstName', 'email']],
  [{ height: '-1' }, false, ['height']],
  [{ height: '1001' }, false, ['height']],
  [{ height: '1000' }, false, []],
  [{ height: '5 ft' }, false, ['height']],
  [{ height: '' }, false, []],
  // An invalid field that the user can't change doesn't prevent saving.
  [{ lastName: '' }, false, []],
  [{ phone: '+49 30 1234', city: '' }, false, []],
  [{ email: '' }, false, ['email']],
  [{ email: '' }, false, [], { ...profile, email: undefined }],
  [{ email: 'clara' }, false, ['email'], { ...profile, email: undefined }],
  [{ phone: '+49 30 1234', workPhoneExtension: '12345', city: '' }, true, ['phone', 'workPhoneExtension', 'city']],
])('findInvalid for %j, with the club system %s, returns %j', (changes, isInClubSystem, invalid, known = profile) => {
  const found = findInvalid(known, { ...toForm(known), ...changes }, isInClubSystem, ['lastName']);
  expect(found.sort()).toEqual(invalid.sort());
});

test.each([
  ['America/New_York', '-05:00', 'America/New_York'],
  // The list contains this zone only under another city of the same country.
  ['America/Argentina/Cordoba', '-03:00', 'America/Argentina/Buenos_Aires'],
  // Casablanca has the same offset, but no summer time.
  ['Europe/Zagreb', '+01:00', 'Europe/Berlin'],
  ['UTC', '00:00', 'Atlantic/Reykjavik'],
  ['Asia/Nowhere', '+08:45', undefined],
])('findDeviceTimezone for %s with the offset %s returns %s', (name, offset, zone) => {
  expect(findDeviceTimezone(name, offset)?.name).toBe(zone);
});
