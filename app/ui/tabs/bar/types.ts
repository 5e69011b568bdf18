import type { ComponentType } from 'react';
import type { ImageSourcePropType } from 'react-native';
import type { Action } from '@/core/store/action';

export type Tab = {
  screen: ComponentType<any>;
  /** The tab isn't there at all. */
  disable?: boolean;
  /** Under the icon, on the bar that has labels. The tab's name when left out. */
  tabBarLabel?: string;
  navigationOptions?: {
    tabBarTestIDProps?: { testID?: string };
    /** Stands in the header while the tab is in front. */
    title?: string;
  };
  /** Pressing the tab does this and leaves the tab in front where it is. */
  customAction?: { action: Action };
};

/** The tabs of one bar by name, from left to right. */
export type TabTable<Name extends string = string> = { [One in Name]?: Tab | null };

/** What waits on a tab. */
export type UnreadCount = { name: string; unread: boolean; count: number };

export type TabPictures = { focused?: ImageSourcePropType; blurred?: ImageSourcePropType };
