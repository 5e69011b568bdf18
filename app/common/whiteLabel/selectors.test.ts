/*
 * Checks what the selectors derive from the build's settings and from the status of a business's
 * own app. The build is fixed when the selectors load, so those tests load a fresh copy for each
 * edition, while the status tests use the normal import with a state made by hand.
 */
import { stateOf } from '@/common/testing/people';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { build } from '@/platform/build/build';

const editionOf = (settings: Partial<typeof build>): typeof WhiteLabel => {
  let edition = WhiteLabel;
  jest.isolateModules(() => {
    jest.doMock('@/platform/build/build', () => ({ build: { ...build, ...settings } }));
    edition = require('@/common/whiteLabel/selectors');
  });
  return edition;
};

// The two flags are independent: `DEV_NORMAL` has only the first and `PELK_NORMAL` only the
// second. `constructor` is a name that plain objects inherit, and it must not count as a known
// type.
test.each([
  ['NORMAL', false, false],
  ['DEV_NORMAL', true, false],
  ['PELK_NORMAL', false, true],
  ['PELK_ENTERPRISE', true, true],
  ['PELK_STUDIO', true, true],
  ['constructor', false, false],
])(
  'for %s, whether the app has its own theme is %s, and whether it belongs to one business is %s',
  (whiteLabelAppType, isCustomThemedApp, isStandaloneApp) => {
    expect(editionOf({ whiteLabelAppType })).toMatchObject({ isCustomThemedApp, isStandaloneApp });
  },
);

test("only an app with its own theme reads the build's theme, and ignores an invalid one", () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const themeOf = (whiteLabelAppType: string, themeJSON: string) =>
    editionOf({ whiteLabelAppType, themeJSON }).getCustomThemeJson();
  expect(themeOf('PELK_STUDIO', '{"errorColor":"red"}')).toEqual({ errorColor: 'red' });
  expect(themeOf('PELK_NORMAL', '{"errorColor":"red"}')).toEqual({});
  expect(themeOf('PELK_STUDIO', '')).toEqual({});
  expect(warn).not.toHaveBeenCalled();
  // The key has no quotes, so this isn't valid JSON. The result is an empty theme and a warning
  // instead of an error.
  expect(themeOf('PELK_STUDIO', '{errorColor}')).toEqual({});
  expect(warn).toHaveBeenCalledWith('Failed parsing THEME_JSON');
});

// Both pending statuses count as purchased but not yet as published. A deactivated app counts as
// neither, just like a missing status.
test.each([
  [undefined, false, false],
  ['pending', true, false],
  ['pendingPublish', true, false],
  ['published', true, true],
  ['deactivated', false, false],
])(
  "if the status of a business's own app is %s, purchased is %s and published is %s",
  (status, isPurchased, isPublished) => {
    const state = stateOf('trainer', { groupSettings: { 5: { addons: { whiteLabel: { status } } } } });
    expect(WhiteLabel.isPurchasedPek(state)).toBe(isPurchased);
    expect(WhiteLabel.isPublished(state)).toBe(isPublished);
    expect(WhiteLabel.isPublishedPelkNomral(state)).toBe(isPublished);
  },
);
