import { ExtensionTab } from '@/feature/home/extensions/components/ExtensionTab';
import { getScreensFromExtension } from '@/feature/home/extensions/extensionScreens';
import { ScreenType, type VisibleRole } from '@/feature/home/extensions/types';

/** Of the tabs that the business has switched on, those that this build has for the role. */
export const filterScreensByVisibleRole = (enabledTabs: string[], role: VisibleRole) => {
  const screens = getScreensFromExtension(role, ScreenType.Tab);
  return enabledTabs.filter((key) => Object.hasOwn(screens, key));
};

/** Rows of the main tab table. The title stands in the header: the screen's own, or until it sets one the tab's label. */
export const configExtScreensToNavigationRoutes = (tabs: string[], headers: Record<string, string>) => {
  const screens = getScreensFromExtension();
  return Object.fromEntries(
    tabs.map((key) => {
      const { tabBarLabel } = screens[key];
      return [key, { screen: ExtensionTab, tabBarLabel, navigationOptions: { title: headers[key] ?? tabBarLabel } }];
    }),
  );
};
