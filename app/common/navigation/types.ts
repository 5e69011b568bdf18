import type { NavigationState } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ComponentType } from 'react';
import type { LazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteName } from '@/common/navigation/routeNames';

/** How a screen comes in. */
export const TRANSITION_TYPES = {
  SLIDE_VERTICAL: 'slideVertical',
  SLIDE_HORIZONTAL: 'slideHorizontal',
  FADE: 'fade',
  SLIDE_HORIZONTAL_ONE_WAY: 'slideHorizontalOneWay',
  NONE: 'none',
} as const;
export type TransitionType = (typeof TRANSITION_TYPES)[keyof typeof TRANSITION_TYPES];

export type Transition = {
  /** The screen slides in from the side when nothing is said. */
  type?: TransitionType;
  /** The screen is a dialog: what lies below it stays in sight. */
  modal?: boolean;
  /** The user can't swipe the screen away. */
  disableGesture?: boolean;
};

/**
 * What each screen is opened with. The feature that owns the screen says it in its `types.ts`; a screen of which nothing is
 * said takes nothing:
 *
 *     declare module '@/common/navigation/types' {
 *       interface ScreenParams { Profile: { userId: number } }
 *     }
 */
// biome-ignore lint/suspicious/noEmptyInterface: the features fill it
export interface ScreenParams {}
type ParamsOf<Name extends RouteName> = Name extends keyof ScreenParams ? ScreenParams[Name] : unknown;

export type RouteParams<Name extends RouteName = RouteName> = ParamsOf<Name> & { transition?: Transition };
/** What follows a route's name when it is opened: nothing has to, unless the screen needs something. */
export type Opening<Name extends RouteName> =
  Partial<RouteParams<Name>> extends RouteParams<Name>
    ? [params?: RouteParams<Name>, key?: string]
    : [params: RouteParams<Name>, key?: string];
/** What the navigator hands a screen. */
export type ScreenProps<Name extends RouteName> = { route: { name: Name; key: string; params: RouteParams<Name> } };

/** A feature's screens by route name, each a `lazyScreen`. Those without a heading have a `title` in their options. */
export type RouteTable = Partial<
  Record<RouteName, { screen: ComponentType<any> & Partial<LazyScreen>; options?: StackNavigationOptions }>
>;

/** The tabs of the main screens. Partners' have names of their own. */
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

/** The root stack with everything inside it, as it was at one moment. */
export type NavigationSnapshot = NavigationState;

/** Does the main screen's header offer the calendar's actions? Screens say so through `calendarActionsVisible`. */
export type NavBarState = { calendarActions: boolean };

declare module '@/core/store/state' {
  interface RootState {
    navBar: NavBarState;
  }
}
