import type { RouteName } from '@/common/navigation/routeNames';
import type { NavigationSnapshot, Opening, RouteParams } from '@/common/navigation/types';
import { type Action, createAction } from '@/core/store/action';

/** Actions with this prefix go only to the navigation container. Reducers and epics don't receive them. */
export const NAVIGATION_PREFIX = 'QLNavigation@';

export const NAV_TYPE_NAVIGATE_TO = `${NAVIGATION_PREFIX}NAVIGATE_TO_ROUTE` as const;
export const NAV_TYPE_REPLACE_TO = `${NAVIGATION_PREFIX}REPLACE_TO_ROUTE` as const;
export const NAV_TYPE_SET_PARAMS = `${NAVIGATION_PREFIX}SET_PARAMS` as const;

type Creator = ((...args: any[]) => Action) & { type: string; match: unknown };
/** Makes the compiler check the params of an action creator against those of the named screen. */
const forScreen = <Given extends Creator>(creator: Given) =>
  creator as Pick<Given, 'type' | 'match'> &
    (<Name extends RouteName>(name: Name, ...opening: Opening<Name>) => ReturnType<Given>);

/**
 * Opens a screen, or returns to it if it is already open. Without a key, only one screen of each name is open at a
 * time: if it shows another item (its params have other ids), a new screen replaces it. Pass a key for screens that can
 * be open several times, such as message threads. For a screen that is already open, new params with an id replace the
 * old params, and params without an id are merged into them.
 */
export const navigateTo = forScreen(
  createAction(NAV_TYPE_NAVIGATE_TO, (name: RouteName, params?: RouteParams, key?: string) => ({
    payload: { name, params, key, merge: true },
  })),
);
/** Replaces the screen in front. */
export const replaceTo = forScreen(
  createAction(NAV_TYPE_REPLACE_TO, (name: RouteName, params?: RouteParams, key?: string) => ({
    payload: { name, params, key },
  })),
);
/**
 * Replaces the screen at `replaceIndex`, counted from the bottom of the stack. Without an index, replaces the screen in front.
 */
export const replaceWith = createAction(
  `${NAVIGATION_PREFIX}REPLACE_WITH_ROUTE`,
  (route: { name: RouteName; params?: RouteParams; replaceIndex?: number; key?: string }) => ({ payload: route }),
);
/** Closes all screens and opens this one. */
export const resetTo = forScreen(
  createAction(`${NAVIGATION_PREFIX}RESET_TO_ROUTE`, (name: RouteName, params?: RouteParams) => ({
    payload: { name, params },
  })),
);
export const popToTop = createAction(`${NAVIGATION_PREFIX}POP_TO_TOP`);
export const navigateBack = createAction(`${NAVIGATION_PREFIX}NAVIGATE_BACK`);
/** Closes the screen with this key. Screens that are open in front of it stay open. */
export const closeScreen = createAction(`${NAVIGATION_PREFIX}CLOSE_SCREEN`, (key: string) => ({ payload: { key } }));
/** Restores a navigation state that `getSnapshot` returned. */
export const restoreTo = createAction(`${NAVIGATION_PREFIX}NAVIGATE_RESTORE`, (snapshot: NavigationSnapshot) => ({
  payload: snapshot,
}));
/** Goes back to the screen with this name, and closes all screens in front of it. Does nothing if that screen isn't open. */
export const backTo = createAction(`${NAVIGATION_PREFIX}BACK_TO`, (name: RouteName) => ({ payload: { name } }));
/** Removes all screens behind the one in front, so that the user can't go back to them. */
export const clearHistoryRoute = createAction(`${NAVIGATION_PREFIX}CLEAR_HISTORY_ROUTE`);
/** Merges the params into those of every open screen with this name. */
export const setParams = forScreen(
  createAction(NAV_TYPE_SET_PARAMS, (name: RouteName, params?: RouteParams) => ({ payload: { key: name, params } })),
);
/** Selects a tab of the main screen. Screens that are open in front of the main screen stay open. */
export const setMainScreenTab = createAction(`${NAVIGATION_PREFIX}SET_MAIN_SCREEN_TAB`, (name: string) => ({
  payload: { name },
}));

export type NavigationAction = ReturnType<
  | typeof navigateTo
  | typeof replaceTo
  | typeof replaceWith
  | typeof resetTo
  | typeof popToTop
  | typeof navigateBack
  | typeof closeScreen
  | typeof restoreTo
  | typeof backTo
  | typeof clearHistoryRoute
  | typeof setParams
  | typeof setMainScreenTab
>;

export const calendarActionsVisible = createAction('CALENDAR_ACTIONS_VISIBLE', (calendarActions: boolean) => ({
  payload: { calendarActions },
}));

/**
 * Selects a tab of the client's main screen, also while a trainer works in a client's account. `closePopups` also closes all
 * screens in front of the main screen.
 */
export const openTab = createAction('OPEN_TAB', (tabName: string, closePopups?: boolean) => ({
  payload: { tabName, closePopups },
}));
/** Selects a tab of the trainer's own main screen. `closePopups` also closes all screens in front of the main screen. */
export const openTabTrainer = createAction('OPEN_TAB_TRAINER', (tabName: string, closePopups?: boolean) => ({
  payload: { tabName, closePopups },
}));
