import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { JxClub } from '@/common/extensions/types';
import type { Theme } from '@/common/theme/types';
import type { UserProfile } from '@/common/user/types';

/** The roles that can see an extension's screen. */
export const VisibleRole = {
  Client: 'client',
  Trainer: 'trainer',
  /** A trainer in a client's session. */
  TrainerViewClient: 'trainerViewClient',
} as const;
export type VisibleRole = (typeof VisibleRole)[keyof typeof VisibleRole];

export const ScreenType = { Tab: 'tab', Stack: 'stack' } as const;
export type ScreenType = (typeof ScreenType)[keyof typeof ScreenType];

export const TabImageType = { TabImageFocus: 'tabImageFocus', TabImageBlur: 'tabImageBlur' } as const;
export type TabImageType = (typeof TabImageType)[keyof typeof TabImageType];

/** The data of the current user that an extension can read. */
export type UserInfo = Pick<UserProfile, 'firstName' | 'lastName' | 'email' | 'role'> & { id: number; club: JxClub };

/** The functions that the app offers to extensions. Each returns the current value. */
export type Bridge = {
  /** The current user's token for this extension. `undefined` until it is loaded. */
  getUserToken: () => string | undefined;
  getUserInfo: () => UserInfo;
  isFocused: () => boolean;
  getTheme: () => Theme;
  /** Sets the title in the header of the screen. */
  updateHeader: (title: string) => void;
  /** A link that opens the app again. */
  getReturnLink: () => string;
  /** The last link that opened the extension. */
  getDeepLinkAction: () => string | undefined;
};

type ExtensionScreen = {
  /** The name under which the extension's library exports the component of this screen. */
  name: string;
  title?: string;
  settings?: {
    /** The name of the tab's icon while the tab is selected. Only a screen with both icons can be a tab. */
    tabImageFocus?: string;
    /** The name of the tab's icon while another tab is selected. */
    tabImageBlur?: string;
    /** The roles that can see the screen. By default, all roles can. */
    visibleRole?: VisibleRole[];
  };
};

/** The extensions in this build, by the names of their libraries. */
export type ExtensionManifest = Record<string, { id: string; screens: ExtensionScreen[] }>;
/** The exports of the libraries: screens and images, by the names in the manifest. */
export type ExtensionLibraries = Record<string, Record<string, ComponentType<Bridge> | ImageSourcePropType>>;
