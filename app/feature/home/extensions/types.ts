import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { JxClub } from '@/common/extensions/types';
import type { Theme } from '@/common/theme/types';
import type { UserProfile } from '@/common/user/types';

/** Who may see an extension's screen. */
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

/** What an extension is told of the signed-in user. */
export type UserInfo = Pick<UserProfile, 'firstName' | 'lastName' | 'email' | 'role'> & { id: number; club: JxClub };

/** All that an extension can have of the app. Each function tells what holds when it is called. */
export type Bridge = {
  /** The signed-in user's token for this extension, once it is there. */
  getUserToken: () => string | undefined;
  getUserInfo: () => UserInfo;
  isFocused: () => boolean;
  getTheme: () => Theme;
  /** Sets the title above the screen. */
  updateHeader: (title: string) => void;
  /** A link that leads back into the app. */
  getReturnLink: () => string;
  /** The last link that the extension was opened with. */
  getDeepLinkAction: () => string | undefined;
};

type ExtensionScreen = {
  /** Of the component in the library. */
  name: string;
  title?: string;
  settings?: {
    /** Names of pictures in the library. A screen can only be a tab with both. */
    tabImageFocus?: string;
    tabImageBlur?: string;
    /** Everyone, when missing. */
    visibleRole?: VisibleRole[];
  };
};

/** The extensions that are built into the app, by the names of their libraries. */
export type ExtensionManifest = Record<string, { id: string; screens: ExtensionScreen[] }>;
/** What the libraries export: screens and pictures, by the names that the manifest uses. */
export type ExtensionLibraries = Record<string, Record<string, ComponentType<Bridge> | ImageSourcePropType>>;
