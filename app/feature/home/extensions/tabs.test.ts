/*
 * Checks which extension screens become tabs, and which icons, labels and header titles they get.
 * The manifest is mocked with screens that fail for different reasons, while the code that filters
 * them is real.
 */
import { ExtensionTab } from '@/feature/home/extensions/components/ExtensionTab';
import {
  getScreensFromExtension,
  getTabBlurImages,
  getTabFocusImages,
} from '@/feature/home/extensions/extensionScreens';
import { configExtScreensToNavigationRoutes, filterScreensByVisibleRole } from '@/feature/home/extensions/tabs';
import type { ExtensionManifest, VisibleRole } from '@/feature/home/extensions/types';

jest.mock('@/feature/home/extensions/manifest', () => {
  // These are names of pictures in the extension's library: for Coach, "on" leads to 1 and "off"
  // to 2. Other has no such pictures and so gets no icons.
  const icons = { tabImageFocus: 'on', tabImageBlur: 'off' };
  const extensionManifest: ExtensionManifest = {
    Coach: {
      id: 'coach',
      screens: [
        { name: 'Everyone', title: 'Coach', settings: icons },
        { name: 'Staff', settings: { ...icons, visibleRole: ['trainer'] } },
        { name: 'NoTab' },
        { name: 'OneIcon', settings: { tabImageFocus: 'on' } },
        { name: 'NotExported', settings: icons },
      ],
    },
    Other: { id: 'other', screens: [{ name: 'Everyone', title: 'Other', settings: icons }] },
    NotBuiltIn: { id: 'gone', screens: [{ name: 'Everyone', settings: icons }] },
  };
  const draw = () => null;
  const screens = { Everyone: draw, Staff: draw, NoTab: draw, OneIcon: draw };
  return { extensionManifest, extensionLibraries: { Coach: { ...screens, on: 1, off: 2 }, Other: { ...screens } } };
});

test.each<[VisibleRole, string[]]>([
  ['client', ['Coach.Everyone']],
  ['trainerViewClient', ['Coach.Everyone']],
  ['trainer', ['Coach.Everyone', 'Coach.Staff']],
])('the tabs for the role %s are enabled by the business, part of the build and visible to the role', (role, tabs) => {
  // Plain objects inherit "constructor", so this key passes only if the filter looks beyond own
  // keys. Staff is limited to "trainer", which the role "trainerViewClient" doesn't match.
  const enabled = ['Coach.Everyone', 'Coach.Staff', 'Coach.NoTab', 'Coach.OneIcon', 'Coach.NotExported', 'constructor'];
  expect(filterScreensByVisibleRole(enabled, role)).toEqual(tabs);
});

test("getScreensFromExtension returns every exported screen, also screens that can't be tabs", () => {
  // Without a role or a type, a screen only needs a component. NotExported has none, and
  // NotBuiltIn has no library at all.
  const keys = ['Coach.Everyone', 'Coach.Staff', 'Coach.NoTab', 'Coach.OneIcon', 'Other.Everyone'];
  expect(Object.keys(getScreensFromExtension())).toEqual(keys);
});

test('tabs get their icons and labels, and the titles that their screens have set', () => {
  // The icon lookup needs a picture but no component, so NotExported is included here.
  expect(getTabFocusImages()).toEqual({
    'Coach.Everyone': 1,
    'Coach.Staff': 1,
    'Coach.OneIcon': 1,
    'Coach.NotExported': 1,
  });
  // OneIcon names no picture for the blurred state and drops out.
  expect(getTabBlurImages()).toEqual({ 'Coach.Everyone': 2, 'Coach.Staff': 2, 'Coach.NotExported': 2 });
  // Staff has no title of its own, so its label is empty while the header shows "3 new". Everyone
  // has no header entry and falls back to its label.
  expect(configExtScreensToNavigationRoutes(['Coach.Everyone', 'Coach.Staff'], { 'Coach.Staff': '3 new' })).toEqual({
    'Coach.Everyone': { screen: ExtensionTab, tabBarLabel: 'Coach', navigationOptions: { title: 'Coach' } },
    'Coach.Staff': { screen: ExtensionTab, tabBarLabel: '', navigationOptions: { title: '3 new' } },
  });
});
