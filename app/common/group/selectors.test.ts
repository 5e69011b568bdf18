/*
 * Checks the settings selectors on states built for test people, with settings and flags varied
 * per case. The last test walks through the exports of the selectors module, so a newly exported
 * selector is covered without being listed.
 */
import * as featureFlagSelectors from '@/common/group/featureFlagSelectors';
import * as Group from '@/common/group/selectors';
import { AppointmentSource, FeaturePresets, type GroupSettings } from '@/common/group/types';
import { type PersonKey, people, stateOf } from '@/common/testing/people';

/**
 * Stores the settings under the person's own profile id, because the reducer keys them by user.
 */
const withSettings = (key: PersonKey, settings: GroupSettings, flags = {}) =>
  stateOf(key, { groupSettings: { [people[key].profile.id]: settings }, featureFlags: { flags } });

test('clients get the redesigned look by preset, permission or flag, and trainers never do', () => {
  const preset = { addons: { featurePreset: FeaturePresets.XolConnect } };
  const flag = { isRedesignDashboardEnabled: true };
  expect(Group.allowTotalRedesign(withSettings('fullClient', {}))).toBe(false);
  expect(Group.allowTotalRedesign(withSettings('fullClient', preset))).toBe(true);
  expect(Group.allowTotalRedesign(withSettings('fullClient', { permission: { allowTotalRedesign: true } }))).toBe(true);
  expect(Group.allowTotalRedesign(withSettings('fullClient', {}, flag))).toBe(true);
  // The owner has both the preset and the flag, so only the account type can turn the redesign
  // off.
  expect(Group.allowTotalRedesign(withSettings('owner', preset, flag))).toBe(false);
  expect(featureFlagSelectors.isRedesignDashboardEnabled(withSettings('fullClient', {}, flag))).toBe(true);
  expect(featureFlagSelectors.isRedesignDashboardEnabled(withSettings('owner', {}, flag))).toBe(false);
});

describe('whether clients can book appointments themselves', () => {
  const { xol, mbo, quillmoor } = AppointmentSource;
  // Starts from settings that allow booking in the club system. Each case then overrides just the
  // fields that it is about, since the spreads come last.
  const ask = (appointmentSource: AppointmentSource, permission: GroupSettings['permission'], addons = {}) =>
    Group.showClientSelfBookButton(
      withSettings('fullClient', {
        settings: { appointmentSource },
        permission: { allowClientSelfBooking: true, allowManageAppointmentSource: true, ...permission },
        addons: { appointment: true, ...addons },
      }),
    );
  // Needed for booking in the app, but not for the club system, as the first row shows.
  const managed = { allowManageAppointment: true };

  test.each([
    ['in the club system, without managing appointments', xol, {}, {}, true],
    ['in the club system, while it is locked', xol, { allowManageAppointmentSource: false }, {}, false],
    ['in the app', quillmoor, managed, {}, true],
    ['in the app, without managing appointments', quillmoor, {}, {}, false],
    ['in the app, without appointments', quillmoor, managed, { appointment: false }, false],
    ['in an external booking system', mbo, managed, {}, false],
    ['while the related club product manages the bookings', xol, managed, { pavrix: { enabled: true } }, false],
  ])('%s', (_name, source, permission, addons, expected) => {
    expect(ask(source, permission, addons)).toBe(expected);
  });
});

test('without settings every switch is off and every value is missing', () => {
  const state = stateOf('fullClient', { groupSettings: {} });
  // `zarvo` takes a settings document and not the state, so it can't be called in the loop and is
  // checked separately below.
  const { zarvo, ...selectors } = Group;
  // The selectors that fall back to a value of their own. A new selector with such a fallback must
  // be added here, or the loop fails.
  const defaults = { getClientTitle: 'Client', getAppointmentSource: 'quillmoor' };
  for (const [name, select] of Object.entries(selectors)) {
    // `|| undefined` lets false and missing count as the same. The name is part of the comparison
    // so that a failure shows which selector caused it.
    expect([name, select(state) || undefined]).toEqual([name, defaults[name as keyof typeof defaults]]);
  }
  expect(zarvo(undefined)).toBe(false);
});
