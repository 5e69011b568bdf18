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

/** What comes before the container is ready is lost. */
export const dispatchAction = (action: Action) => {
  if (navigationRef.isReady()) navigationRef.dispatch(action);
};

/** Nothing for a component that isn't a route's screen. */
export const getParamsFromProps = ({ route }: { route?: { params?: any } }) => route?.params;

const mainRoutes: readonly string[] = ['Main', 'TrainerMain', 'SessionMain'];
/** Is it one of the routes that hold the main tabs? */
export const isMainTabName = (routeName: string) => mainRoutes.includes(routeName);

const rootState = () => (navigationRef.isReady() ? navigationRef.getRootState() : undefined);
const focusedRoute = () => {
  const state = rootState();
  return state?.routes[state.index];
};
/** The same screen may be open several times; the uppermost counts. */
const openRoute = (routeName: string) => rootState()?.routes.findLast(({ name }) => name === routeName);
/** The route in front and, when it holds tabs, the tab in front. */
const namesInFront = () => {
  const route = focusedRoute();
  return route ? [route.name, getFocusedRouteNameFromRoute(route)] : [];
};
const isAmong = (names: (string | undefined)[], wanted: string[]) =>
  names.some((name) => name && wanted.includes(name));

/** Each gives a getter, or is one, that reads the navigation state when it is called. */
export const selectors = {
  currentScreenName: () => focusedRoute()?.name,
  /** Tells two openings of the same screen apart. The main one is open as long as somebody is signed in, also after a kill. */
  currentScreenKey: () => {
    const route = focusedRoute();
    return route && isMainTabName(route.name) ? route.name : route?.key;
  },
  /** "Main/Calendar": the route in front and, when it holds tabs, the tab in front. */
  placeInFront: () => namesInFront().filter(Boolean).join('/'),
  currentScreenParams: (): any => focusedRoute()?.params,
  screenParams: (routeName: string) => (): any => openRoute(routeName)?.params,
  isScreenInRoutes: (routeName: string) => () => openRoute(routeName) !== undefined,
  isTabFocusedInScreen: (routeName: string, tabName: string) => () => {
    const [screen, tab] = namesInFront();
    return screen === routeName && tab === tabName;
  },
  getSnapshot: rootState,

  /** The tab of the main screen, whatever lies over it. */
  mainTabsFocusedName: () => {
    const main = rootState()?.routes.findLast(({ name }) => isMainTabName(name));
    return main && getFocusedRouteNameFromRoute(main);
  },
  /** `otherwise` holds as long as there is no main screen. */
  isMainTabNameFocused: (tabName: string, otherwise: boolean) => () => {
    const focused = selectors.mainTabsFocusedName();
    return focused ? focused === tabName : otherwise;
  },

  // The next three tell what floats over the route and the tab in front, or over others whose names they are given.

  /**
   * A trainer's lists are added to by those who may. Clients of the light app have no calendar, so nothing to add to;
   * their trainers have.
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
  /** Only coached clients have a trainer to talk to. */
  talkingHeadVisible:
    (hiddenOn: string[], isNotBasicMember: boolean, isTrainer: boolean) =>
    (names = namesInFront()) =>
      isNotBasicMember && !isTrainer && navigationRef.isReady() && !isAmong(names, hiddenOn),
  qrCodeVisible:
    (shownOn: string[]) =>
    (names = namesInFront()) =>
      isAmong(names, shownOn),
  /** The drawer leads between the trainer and the client. Over other screens the same swipe goes back. */
  addMenuEnableDraweMenu: (addButtonVisible: boolean, isTrainer: boolean, cachedUserId: number | undefined) => () =>
    addButtonVisible && isTrainer && cachedUserId !== undefined && isMainTabName(focusedRoute()?.name ?? ''),
};

const onChange = (listener: () => void) => navigationRef.addListener('state', listener);
/** The getter's value, read again after every change of the navigation state. */
export const useNavigationListen = <Value>(getter: () => Value) => useSyncExternalStore(onChange, getter);

/** Tells once, as soon as what is open makes it so. */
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

/** Tells once the screen of this key is closed. Android can take all screens away for a while, which closes none. */
export const whenClosed$ = (key: string) =>
  whenOpen$(() => rootState()?.routes.every((route) => route.key !== key) ?? false);

/** Gives what the screen of this key was opened with, as soon as that is in front. */
export const whenInFront$ = (key: string) =>
  whenOpen$(() => focusedRoute()?.key === key).pipe(map((): any => focusedRoute()?.params));
