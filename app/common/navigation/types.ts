import type { NavigationState } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import type { LazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteName } from '@/common/navigation/routeNames';

/** The transition with which a screen opens. */
export const TRANSITION_TYPES = {
  SLIDE_VERTICAL: 'slideVertical',
  SLIDE_HORIZONTAL: 'slideHorizontal',
  FADE: 'fade',
  SLIDE_HORIZONTAL_ONE_WAY: 'slideHorizontalOneWay',
  NONE: 'none',
} as const;
export type TransitionType = (typeof TRANSITION_TYPES)[keyof typeof TRANSITION_TYPES];

export type Transition = {
  /** By default the screen slides in from the side. */
  type?: TransitionType;
  /** True if the screen is a dialog: the screen behind it stays visible. */
  modal?: boolean;
  /** The user can't close the screen with a swipe. */
  disableGesture?: boolean;
};

/**
 * The params of each screen. The feature that owns the screen declares them in its `types.ts`. A screen without a declaration
 * takes no params:
 *
 *     declare module '@/common/navigation/types' {
 *       interface ScreenParams { Profile: { userId: number } }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: features add their screens' params
export interface ScreenParams {}
type ParamsOf<Name extends RouteName> = Name extends keyof ScreenParams ? ScreenParams[Name] : unknown;

export type RouteParams<Name extends RouteName = RouteName> = ParamsOf<Name> & { transition?: Transition };
/** The arguments after a route's name when a screen is opened. `params` is optional unless the screen has required ones. */
export type Opening<Name extends RouteName> =
  Partial<RouteParams<Name>> extends RouteParams<Name>
    ? [params?: RouteParams<Name>, key?: string]
    : [params: RouteParams<Name>, key?: string];
/** The props that a screen gets from the navigator. */
export type ScreenProps<Name extends RouteName> = { route: { name: Name; key: string; params: RouteParams<Name> } };

/**
 * A feature's screens by route name, each made with `lazyScreen`. A screen without a heading needs a `title` in its options.
 */
export type RouteTable = Partial<
  Record<RouteName, { screen: ComponentType<any> & Partial<LazyScreen>; options?: StackNavigationOptions }>
>;

/** The tabs of the main screens. Tabs of partner extensions have names of their own. */
export type MainTab =
  | 'Home'
  | 'Dash'
  | 'Calendar'
  | 'Plans'
  | 'GoalsAndHabits'
  | 'MealPlanner'
  | 'More'
  | 'Overview'
  | 'Clients'
  | 'Appts'
  | 'Messenger'
  | 'ClientProfile';

/** The state of the root stack and all navigators inside it at one moment. */
export type NavigationSnapshot = NavigationState;

/** `calendarActions` is true if the main screen's header shows the calendar's buttons. No screen of this app changes it. */
export type NavBarState = { calendarActions: boolean };

declare module '@/core/store/state' {
  interface RootState {
    navBar: NavBarState;
  }
}
