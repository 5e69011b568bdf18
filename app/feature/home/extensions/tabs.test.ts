import { ExtensionTab } from '@/feature/home/extensions/components/ExtensionTab';
import {
  getScreensFromExtension,
  getTabBlurImages,
  getTabFocusImages,
} from '@/feature/home/extensions/extensionScreens';
import { configExtScreensToNavigationRoutes, filterScreensByVisibleRole } from '@/feature/home/extensions/tabs';
import type { ExtensionManifest, VisibleRole } from '@/feature/home/extensions/types';

jest.mock('@/feature/home/extensions/manifest', () => {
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
])('the tabs of a %s are those that the business enabled, the build has and the role may see', (role, tabs) => {
  const enabled = ['Coach.Everyone', 'Coach.Staff', 'Coach.NoTab', 'Coach.OneIcon', 'Coach.NotExported', 'constructor'];
  expect(filterScreensByVisibleRole(enabled, role)).toEqual(tabs);
});

test('every screen that a library has is listed, also those that are no tabs', () => {
  const keys = ['Coach.Everyone', 'Coach.Staff', 'Coach.NoTab', 'Coach.OneIcon', 'Other.Everyone'];
  expect(Object.keys(getScreensFromExtension())).toEqual(keys);
});

test('tabs bring their icons, their labels and the titles that their screens set', () => {
  expect(getTabFocusImages()).toEqual({
    'Coach.Everyone': 1,
    'Coach.Staff': 1,
    'Coach.OneIcon': 1,
    'Coach.NotExported': 1,
  });
  expect(getTabBlurImages()).toEqual({ 'Coach.Everyone': 2, 'Coach.Staff': 2, 'Coach.NotExported': 2 });
  expect(configExtScreensToNavigationRoutes(['Coach.Everyone', 'Coach.Staff'], { 'Coach.Staff': '3 new' })).toEqual({
    'Coach.Everyone': { screen: ExtensionTab, tabBarLabel: 'Coach', navigationOptions: { title: 'Coach' } },
    'Coach.Staff': { screen: ExtensionTab, tabBarLabel: '', navigationOptions: { title: '3 new' } },
  });
});
