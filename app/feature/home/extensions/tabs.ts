import { ExtensionTab } from '@/feature/home/extensions/components/ExtensionTab';
import { getScreensFromExtension } from '@/feature/home/extensions/extensionScreens';
import { ScreenType, type VisibleRole } from '@/feature/home/extensions/types';

/** Returns the tabs that the business has enabled, that this build contains, and that the role can see. */
export const filterScreensByVisibleRole = (enabledTabs: string[], role: VisibleRole) => {
  const screens = getScreensFromExtension(role, ScreenType.Tab);
  return enabledTabs.filter((key) => Object.hasOwn(screens, key));
};

/** Returns the routes of the extensions' tabs. The header shows the title that the screen has set, or else the tab's label. */
export const configExtScreensToNavigationRoutes = (tabs: string[], headers: Record<string, string>) => {
  const screens = getScreensFromExtension();
  return Object.fromEntries(
    tabs.map((key) => {
      const { tabBarLabel } = screens[key];
      return [key, { screen: ExtensionTab, tabBarLabel, navigationOptions: { title: headers[key] ?? tabBarLabel } }];
    }),
  );
};
