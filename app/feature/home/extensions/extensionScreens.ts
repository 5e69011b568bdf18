import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { extensionLibraries, extensionManifest } from '@/feature/home/extensions/manifest';
import { type Bridge, ScreenType, TabImageType, type VisibleRole } from '@/feature/home/extensions/types';

/* Lists the screens of the extensions in this build. A screen's key is "library name.screen name". Its route, its icons and
   its header title use the same key. */

const listed = () =>
  Object.entries(extensionManifest).flatMap(([libraryName, { screens }]) =>
    screens.map(({ name, title = '', settings = {} }) => ({
      key: `${libraryName}.${name}`,
      screen: extensionLibraries[libraryName]?.[name] as ComponentType<Bridge> | undefined,
      pictures: extensionLibraries[libraryName] as Record<string, ImageSourcePropType> | undefined,
      title,
      settings,
    })),
  );

export const getExtensionIDFromLibraryName = (libraryName: string) => extensionManifest[libraryName]?.id;

/** Returns the screens that this role can see. With `ScreenType.Tab`, only screens that have both tab icons. */
export const getScreensFromExtension = (role?: VisibleRole, type?: ScreenType) => {
  const found: Record<string, { screen: ComponentType<Bridge>; tabBarLabel: string }> = {};
  for (const { key, screen, title, settings } of listed()) {
    const { tabImageFocus, tabImageBlur, visibleRole } = settings;
    const fits = type !== ScreenType.Tab || (tabImageFocus && tabImageBlur);
    if (screen && fits && (!role || !visibleRole || visibleRole.includes(role))) {
      found[key] = { screen, tabBarLabel: title };
    }
  }
  return found;
};

const getTabImages = (type: TabImageType) => {
  const found: Record<string, ImageSourcePropType> = {};
  for (const { key, pictures, settings } of listed()) {
    const picture = pictures?.[settings[type] ?? ''];
    if (picture) found[key] = picture;
  }
  return found;
};
export const getTabFocusImages = () => getTabImages(TabImageType.TabImageFocus);
export const getTabBlurImages = () => getTabImages(TabImageType.TabImageBlur);
