import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { Action } from '@/core/store/action';

export type Tab = {
  screen: ComponentType<any>;
  /** Removes the tab from the bar. */
  disable?: boolean;
  /** The text below the icon in a bar with labels. The default is the name of the tab. */
  tabBarLabel?: string;
  navigationOptions?: {
    tabBarTestIDProps?: { testID?: string };
    /** The title of the header while this tab is selected. */
    title?: string;
  };
  /** Dispatched when the tab is pressed, instead of selecting the tab. */
  customAction?: { action: Action };
};

/** The tabs of one bar by name, from left to right. */
export type TabTable<Name extends string = string> = { [One in Name]?: Tab | null };

/** The unread items on a tab. */
export type UnreadCount = { name: string; unread: boolean; count: number };

export type TabPictures = { focused?: ImageSourcePropType; blurred?: ImageSourcePropType };
