/*
 * Runs the branding epics against a state made by hand and a fake image cache that writes down
 * each request. Most checks compare the order of those requests with the actions that the epics
 * emit. The real reducer supplies the defaults, and the real `createBrandingImageCache` supplies
 * the fixed paths, so both are covered too.
 */
import { createHash } from 'node:crypto';
import { of, Subject, throwError } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { stateOf } from '@/common/testing/people';
import { saveBrandingSettings, updateBranding, updateBrandingAssets } from '@/common/whiteLabel/actions';
import { createBrandingImageCache, SPLASH_PATH, TALL_LOGO_PATH } from '@/common/whiteLabel/brandingImageCache';
import { brandingEpics } from '@/common/whiteLabel/epics';
import { brandingReducer } from '@/common/whiteLabel/reducer';
import * as WhiteLabel from '@/common/whiteLabel/selectors';

const initial = brandingReducer(undefined, { type: '' });
const whiteLabel = {
  status: 'published',
  assets: { icon: { id: 17 }, tallLogo: { id: 18 }, splashScreen: { id: 19 }, topBarLogo: { id: 20 } },
  assetsVersion: 3,
};

/** Sends the action and returns the emitted actions and the requests to the image cache, in order. */
const answerTo = async (action: unknown, settings = {}, assetsVersion: number | null = null) => {
  const asked: string[] = [];
  const ImageCache = {
    getS3: jest.fn((id: number, key: string, path?: string) => {
      asked.push(path ? `fetch ${key} to ${path}` : `fetch ${key}`);
      // Id 18 is the tall logo. Its download fails whenever it is requested, which shows that the
      // other images and the saved version don't depend on it.
      return id === 18 ? throwError(() => new Error('refused')) : of('file:///picture');
    }),
    invalidate: jest.fn(async ({ uri }: { uri: string }) => void asked.push(`drop ${uri}`)),
    exists: jest.fn(),
  };
  const state = stateOf('trainer', {
    groupSettings: { 5: settings },
    brandingSettings: { ...initial, assetsVersion },
  });
  const actions = new Subject<any>();
  const emitted: unknown[] = [];
  const services: any = { Group, WhiteLabel, ImageCache, PEKSplashModule: createBrandingImageCache(ImageCache) };
  brandingEpics(actions as any, { getState: () => state, dispatch: jest.fn() }, services).subscribe((one) =>
    emitted.push(one),
  );
  actions.next(action);
  // Deleting old images goes through promises, and the splash downloads start only after that.
  // This wait lets them start before the lists are returned.
  await new Promise(process.nextTick);
  return { asked, emitted };
};

test("the branding is taken from the business's settings, with the app's own values as defaults", async () => {
  const themes = { splashBackground: '#FFF', topBarColor: '#123456' };
  const document = { groupName: 'Northside', logoUrl: 'https://logo', hasLogo: true, themes, addons: { whiteLabel } };
  const branded = {
    isAppCustom: true,
    hasLogo: true,
    groupLogoUri: 'https://logo',
    groupName: 'Northside',
    ...themes,
  };
  expect((await answerTo(updateBranding(), document)).emitted).toEqual([
    saveBrandingSettings(branded),
    updateBrandingAssets(),
  ]);
  // `updateBranding` doesn't touch the version of the images, so it is left out here. A missing
  // logo address becomes null, although the initial state has an empty string.
  const { assetsVersion, ...plain } = initial;
  expect((await answerTo(updateBranding(), {})).emitted[0]).toEqual(
    saveBrandingSettings({ ...plain, groupLogoUri: null }),
  );
});

test("new images replace the old ones, and a failed one doesn't stop the others", async () => {
  const document = { addons: { whiteLabel } };
  const splash = [`fetch tallLogo to ${TALL_LOGO_PATH}`, `fetch splash to ${SPLASH_PATH}`];
  // The state has version 2 and the settings have version 3, so the old splash images are dropped.
  // The icon and the top bar logo don't wait for that, because their keys contain the id and the
  // version.
  const first = await answerTo(updateBrandingAssets(), document, 2);
  expect(first.asked).toEqual([
    'fetch branding-icon-17-v3',
    'fetch branding-topBarLogo-20-v3',
    'drop tallLogo',
    'drop splash',
    ...splash,
  ]);
  expect(first.emitted).toEqual([saveBrandingSettings({ assetsVersion: 3 })]);

  // With version 3 on both sides nothing is dropped, but the images are requested again.
  // `slice(2)` skips the icon and the top bar logo.
  const second = await answerTo(updateBrandingAssets(), document, 3);
  expect(second.asked.slice(2)).toEqual(splash);
});

test('a business without a published app has no splash images', async () => {
  const document = { addons: { whiteLabel: { ...whiteLabel, status: 'deactivated' } } };
  expect(await answerTo(updateBrandingAssets(), document)).toEqual({
    asked: ['drop tallLogo', 'drop splash'],
    emitted: [],
  });
});

// The paths are written out as constants, so a changed asset name would no longer match its file.
// This recomputes both hashes.
test("the file names are the hashes of the images' keys", () => {
  for (const [key, path] of Object.entries({ splash: SPLASH_PATH, tallLogo: TALL_LOGO_PATH })) {
    expect(path).toMatch(new RegExp(`/photos/${createHash('sha1').update(key).digest('hex')}\\.jpg$`));
  }
});
