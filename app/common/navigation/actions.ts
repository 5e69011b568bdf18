import type { RouteName } from '@/common/navigation/routeNames';
import type { NavigationSnapshot, Opening, RouteParams } from '@/common/navigation/types';
import { type Action, createAction } from '@/core/store/action';

/** Actions that start with this go to the navigation container: no reducer and no epic sees them. */
export const NAVIGATION_PREFIX = 'QLNavigation@';

export const NAV_TYPE_NAVIGATE_TO = `${NAVIGATION_PREFIX}NAVIGATE_TO_ROUTE` as const;
export const NAV_TYPE_REPLACE_TO = `${NAVIGATION_PREFIX}REPLACE_TO_ROUTE` as const;
export const NAV_TYPE_SET_PARAMS = `${NAVIGATION_PREFIX}SET_PARAMS` as const;

type Creator = ((...args: any[]) => Action) & { type: string; match: unknown };
/** Has a creator check what a screen is opened with against the screen that it names. */
const forScreen = <Given extends Creator>(creator: Given) =>
  creator as Pick<Given, 'type' | 'match'> &
    (<Name extends RouteName>(name: Name, ...opening: Opening<Name>) => ReturnType<Given>);

/**
 * Opens a screen, or returns to it when it is open already: the screen of that key, or of that name when no key is given.
 * Of a name only one is open at a time, and never for somebody else than its parameters say. Screens that may lie above each
 * other (two message threads) need a key each. Parameters with an id say all there is to say; others are laid over what the
 * screen was opened with, so that it gets what was chosen for it.
 */
export const navigateTo = forScreen(
  createAction(NAV_TYPE_NAVIGATE_TO, (name: RouteName, params?: RouteParams, key?: string) => ({
    payload: { name, params, key, merge: true },
  })),
);
/** Puts a screen in the place of the one in front. */
export const replaceTo = forScreen(
  createAction(NAV_TYPE_REPLACE_TO, (name: RouteName, params?: RouteParams, key?: string) => ({
    payload: { name, params, key },
  })),
);
/** Puts a screen in the place of any other, counted from the bottom; of the one in front when nothing is said. */
export const replaceWith = createAction(
  `${NAVIGATION_PREFIX}REPLACE_WITH_ROUTE`,
  (route: { name: RouteName; params?: RouteParams; replaceIndex?: number; key?: string }) => ({ payload: route }),
);
/** Closes everything and opens the screen alone. */
export const resetTo = forScreen(
  createAction(`${NAVIGATION_PREFIX}RESET_TO_ROUTE`, (name: RouteName, params?: RouteParams) => ({
    payload: { name, params },
  })),
);
export const popToTop = createAction(`${NAVIGATION_PREFIX}POP_TO_TOP`);
export const navigateBack = createAction(`${NAVIGATION_PREFIX}NAVIGATE_BACK`);
/** Takes the screen of that key away, wherever it lies. Others stay as they are. */
export const closeScreen = createAction(`${NAVIGATION_PREFIX}CLOSE_SCREEN`, (key: string) => ({ payload: { key } }));
/** Brings back what `getSnapshot` gave. */
export const restoreTo = createAction(`${NAVIGATION_PREFIX}NAVIGATE_RESTORE`, (snapshot: NavigationSnapshot) => ({
  payload: snapshot,
}));
/** Closes all that lies over the screen of that name. Nothing happens when it isn't open. */
export const backTo = createAction(`${NAVIGATION_PREFIX}BACK_TO`, (name: RouteName) => ({ payload: { name } }));
/** Forgets the screens below the one in front. */
export const clearHistoryRoute = createAction(`${NAVIGATION_PREFIX}CLEAR_HISTORY_ROUTE`);
/** Adds to the parameters of every open screen of that name. */
export const setParams = forScreen(
  createAction(NAV_TYPE_SET_PARAMS, (name: RouteName, params?: RouteParams) => ({ payload: { key: name, params } })),
);
/** Shows a tab of the main screen, under whatever lies over it. */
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

/** Shows a tab of the client's main screen, also where a trainer is in a client's session; `closePopups` brings it to the front. */
export const openTab = createAction('OPEN_TAB', (tabName: string, closePopups?: boolean) => ({
  payload: { tabName, closePopups },
}));
/** The same for the trainer's own main screen. */
export const openTabTrainer = createAction('OPEN_TAB_TRAINER', (tabName: string, closePopups?: boolean) => ({
  payload: { tabName, closePopups },
}));
