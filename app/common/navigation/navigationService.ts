import { createNavigationContainerRef, getFocusedRouteNameFromRoute } from '@react-navigation/native';
import { useSyncExternalStore } from 'react';
import { map, Observable } from 'rxjs';
import type { Action } from '@/core/store/action';

export { useFocusEffect, useIsFocused } from '@react-navigation/native';
export { TRANSITION_TYPES } from '@/common/navigation/types';

declare module '@/core/store/state' {
  interface Services {
    NavigationService: typeof import('@/common/navigation/navigationService');
  }
}

export const navigationRef = createNavigationContainerRef<Record<string, any>>();

/** Passes an action to the navigation container. Before the container is ready, the action is lost. */
export const dispatchAction = (action: Action) => {
  if (navigationRef.isReady()) navigationRef.dispatch(action);
};

/** Returns the params of a screen, or `undefined` for a component that isn't a screen. */
export const getParamsFromProps = ({ route }: { route?: { params?: any } }) => route?.params;

const mainRoutes: readonly string[] = ['Main', 'TrainerMain', 'SessionMain'];
/** True for the routes that contain the main tabs. */
export const isMainTabName = (routeName: string) => mainRoutes.includes(routeName);

const rootState = () => (navigationRef.isReady() ? navigationRef.getRootState() : undefined);
const focusedRoute = () => {
  const state = rootState();
  return state?.routes[state.index];
};
/** Returns the open screen with this name. If there are several, returns the one that is furthest in front. */
const openRoute = (routeName: string) => rootState()?.routes.findLast(({ name }) => name === routeName);
/** The names of the route in front and, if it has tabs, of the selected tab. */
const namesInFront = () => {
  const route = focusedRoute();
  return route ? [route.name, getFocusedRouteNameFromRoute(route)] : [];
};
const isAmong = (names: (string | undefined)[], wanted: string[]) =>
  names.some((name) => name && wanted.includes(name));

/** Functions that read the current navigation state. Some take arguments first and return such a function. */
export const selectors = {
  currentScreenName: () => focusedRoute()?.name,
  /**
   * Identifies one opening of a screen: opened again, the same screen has another key. A main screen always has the same key,
   * also after a restart.
   */
  currentScreenKey: () => {
    const route = focusedRoute();
    return route && isMainTabName(route.name) ? route.name : route?.key;
  },
  /** The route in front and, if it has tabs, the selected tab: "Main/Calendar". */
  placeInFront: () => namesInFront().filter(Boolean).join('/'),
  currentScreenParams: (): any => focusedRoute()?.params,
  screenParams: (routeName: string) => (): any => openRoute(routeName)?.params,
  isScreenInRoutes: (routeName: string) => () => openRoute(routeName) !== undefined,
  isTabFocusedInScreen: (routeName: string, tabName: string) => () => {
    const [screen, tab] = namesInFront();
    return screen === routeName && tab === tabName;
  },
  getSnapshot: rootState,

  /** The selected tab of the main screen, also while other screens are in front of the main screen. */
  mainTabsFocusedName: () => {
    const main = rootState()?.routes.findLast(({ name }) => isMainTabName(name));
    return main && getFocusedRouteNameFromRoute(main);
  },
  /** True if this tab of the main screen is selected. Returns `otherwise` while there is no main screen. */
  isMainTabNameFocused: (tabName: string, otherwise: boolean) => () => {
    const focused = selectors.mainTabsFocusedName();
    return focused ? focused === tabName : otherwise;
  },

  // The next three functions say which buttons float above the screen in front. Each returns a function that checks
  // the names of the route and the tab in front, or other names that it is given.
  /**
   * True if the add button is visible. On a trainer's lists of clients and appointments, the button needs a permission.
   * Clients of the light app don't see it, because they have no calendar, but their trainers do.
   */
  addMenuAddButtonVisible:
    (hiddenOn: string[], allowManageClient: boolean, allowAppointmentAction: boolean, isLiteApp: boolean) =>
    (names = namesInFront()) => {
      const [screen, tab] = names;
      if (!screen || isAmong(names, hiddenOn)) return false;
      if (screen === 'TrainerMain' && tab === 'Clients') return allowManageClient;
      if (screen === 'TrainerMain' && tab === 'Appts') return allowAppointmentAction;
      return !(isLiteApp && selectors.isScreenInRoutes('Main')());
    },
  /** True if the button for messages to the trainer is visible. Only coached clients can write to a trainer. */
  talkingHeadVisible:
    (hiddenOn: string[], isNotBasicMember: boolean, isTrainer: boolean) =>
    (names = namesInFront()) =>
      isNotBasicMember && !isTrainer && navigationRef.isReady() && !isAmong(names, hiddenOn),
  qrCodeVisible:
    (shownOn: string[]) =>
    (names = namesInFront()) =>
      isAmong(names, shownOn),
  /**
   * True if a swipe opens the drawer, which switches between the trainer's and the client's account. Only on the main screen,
   * since on all other screens the same swipe goes back.
   */
  addMenuEnableDraweMenu: (addButtonVisible: boolean, isTrainer: boolean, cachedUserId: number | undefined) => () =>
    addButtonVisible && isTrainer && cachedUserId !== undefined && isMainTabName(focusedRoute()?.name ?? ''),
};

const onChange = (listener: () => void) => navigationRef.addListener('state', listener);
/** The value that `getter` returns, updated after every change of the navigation state. */
export const useNavigationListen = <Value>(getter: () => Value) => useSyncExternalStore(onChange, getter);

/** Emits once, as soon as `isSo` returns true, and completes. */
export const whenOpen$ = (isSo: () => boolean) =>
  new Observable<void>((subscriber) => {
    const look = () => {
      if (!isSo()) return;
      subscriber.next();
      subscriber.complete();
    };
    const end = onChange(look);
    look();
    return end;
  });

/**
 * Emits once, when the screen with this key is closed. Android can unmount all screens for a while, which doesn't count
 * as closing.
 */
export const whenClosed$ = (key: string) =>
  whenOpen$(() => rootState()?.routes.every((route) => route.key !== key) ?? false);

/** Emits the params of the screen with this key once, as soon as the screen is in front. */
export const whenInFront$ = (key: string) =>
  whenOpen$(() => focusedRoute()?.key === key).pipe(map((): any => focusedRoute()?.params));
