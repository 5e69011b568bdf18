/*
 * Tests the profile helpers: which edits are sent to the server, how heights read, who can
 * exchange messages, and when a photo counts as uploading. The save tests start from one stored
 * profile and pass it through the form and back, as an edit does.
 */
import { getMessageStatusType } from '@/common/profile/clientStatus';
import { getHeight } from '@/common/profile/height';
import { isUploadingProfilePhoto } from '@/common/profile/isUploadingProfilePhoto';
import { type EditedProfile, getProfileInfo, prepareProfileForAPI } from '@/common/profile/profileUpdate';
import { stateOf } from '@/common/testing/people';
import type { UserProfile } from '@/common/user/types';

const stored: UserProfile = {
  id: 11,
  firstName: 'Ben',
  height: 178,
  timestamp: 5,
  settings: { enableMessage: true, trainingPlanVisibleDay: 7, units: { weight: 'kg', distance: 'km' } },
};

test("saves only the changed fields, with the user's id", () => {
  const form = getProfileInfo(stored);
  // Every editable name gets a key, even if the stored profile has no value for it, so the count
  // doesn't depend on `stored`.
  expect(Object.keys(form)).toHaveLength(24);
  expect(form).not.toHaveProperty('timestamp');
  const save = (changes: EditedProfile) => prepareProfileForAPI(stored, { ...form, ...changes });
  // `toStrictEqual` would also fail on a key that is present but `undefined`.
  expect(save({ height: undefined })).toStrictEqual({ id: 11 });
  // The copied settings are a new object, yet nothing counts as changed, because they are compared
  // field by field.
  expect(save({ unitWeight: 'kg', settings: { ...stored.settings } })).toEqual({ id: 11 });
  // An empty name and 0 days are real changes: only `undefined` means unchanged, so a check for
  // falsy values would lose both.
  expect(
    save({
      firstName: '',
      unitWeight: 'lbs',
      unitBodystats: 'cm',
      settings: { ...stored.settings, trainingPlanVisibleDay: 0 },
    }),
  ).toEqual({ id: 11, firstName: '', unitWeight: 'lbs', unitBodystats: 'cm', settings: { trainingPlanVisibleDay: 0 } });
  expect(prepareProfileForAPI({}, { id: 3, unitDistance: 'km' })).toEqual({ id: 3, unitDistance: 'km' });
});

test("heights are shown in the user's units", () => {
  expect([getHeight(70, 'inches'), getHeight('178', 'cm'), getHeight(178)]).toEqual(['5 ft 10 in', '178 cm', '178 cm']);
});

test.each([
  [true, true, false, 'twoWay'],
  [true, false, false, 'oneWay'],
  [false, true, false, 'noMsg'],
  [true, true, true, 'noMsg'],
])(
  'with sign-in %s, messages %s and basic role %s, the message type is "%s"',
  (enableSignin, enableMessage, isBasic, kind) => {
    expect(getMessageStatusType(enableSignin, enableMessage, isBasic)).toBe(kind);
  },
);

test('a photo counts as uploading until its upload has succeeded or failed', () => {
  const icon = { id: 1, type: 'profileIcon', userid: 11, fileInfo: {} };
  const isUploading = (item: object) => {
    const uploader = { queue: [{ ...icon, ...item }], inProgressItem: icon };
    return isUploadingProfilePhoto({ ...stateOf('fullClient'), uploader }, 11);
  };
  expect([{}, { failed: true }, { userid: 12 }, { type: 'photo' }].map(isUploading)).toEqual([
    true,
    false,
    false,
    false,
  ]);
});
