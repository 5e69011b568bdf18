import {
  CommonActions,
  type CommonNavigationAction,
  type ParamListBase,
  type PartialState,
  type RouterConfigOptions,
  type StackActionType,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
} from '@react-navigation/native';
import { nanoid } from '@reduxjs/toolkit';
import {
  backTo,
  clearHistoryRoute,
  closeScreen,
  type NavigationAction,
  navigateBack,
  navigateTo,
  popToTop,
  replaceTo,
  replaceWith,
  resetTo,
  restoreTo,
  setMainScreenTab,
  setParams,
} from '@/common/navigation/actions';
import { isForAnother } from '@/common/navigation/keepClients';
import { isMainTabName } from '@/common/navigation/navigationService';
import type { NavigationSnapshot } from '@/common/navigation/types';
import { isBeingFilled } from '@/common/navigation/unsaved';

type State = StackNavigationState<ParamListBase>;
type Route = State['routes'][number];

/**
 * The key of a new screen: its name or, if an open screen already has this key, a unique one. React would confuse two
 * screens with the same key.
 */
const keyFor = (name: string, { routes }: State) =>
  routes.some(({ key }) => key === name) ? `${name}-${nanoid()}` : name;

/**
 * Closes all screens in front of the one at `index`, except those with unsaved changes: a late response may have
 * triggered this after the user has started to fill in a form.
 */
const closeOver = (state: State, index: number): State => {
  const { routes } = state;
  const kept = routes.filter((route, at) => at <= index || isBeingFilled(route.key));
  return { ...state, routes: kept, index: kept.length - 1 };
};

/**
 * Creates a route with a new `opening` id. Needed because a closed screen stays mounted until its transition ends: if
 * it is opened again before that, React must mount a new screen, without the discarded entries.
 */
const begin = (name: string, params: object | undefined, key: string) => ({ name, params, key, opening: nanoid() });

/** Ids say what a screen is about: a user, a thread or an item. Other params only say how to show it. */
const isId = (param: string) => /(^id|I[Dd]|Guid)$/.test(param);
const idsOf = (params: object | undefined) => Object.entries(params ?? {}).filter(([param]) => isId(param));
const isAbout = ({ params }: State['routes'][number], ids: [string, unknown][]) => {
  const own = new Map(idsOf(params));
  return ids.every(([param, id]) => String(own.get(param) ?? '') === String(id ?? ''));
};

/**
 * True if the screen was opened without a key of its own. Only one such screen of each name stays open, apart from
 * those with unsaved changes.
 */
const isAlone = ({ name, key }: Route) => key === name || key.startsWith(`${name}-`);

const open = (state: State, { name, params, key }: ReturnType<typeof navigateTo>['payload']): State => {
  const ids = idsOf(params);
  const index = state.routes.findLastIndex((route) => {
    if (key) return route.key === key;
    if (route.name !== name) return false;
    // If the params contain no ids, the screen belongs to the selected client, such as the choice of a goal's type. So
    // don't return to a screen that was opened for another client.
    return ids.length ? isAbout(route, ids) : isMainTabName(name) || !isForAnother(route.key);
  });
  if (index < 0) {
    // No open screen shows this item, so open a new one. It replaces a screen with the same name that shows another
    // item or belongs to another client.
    const isReplaced = (route: Route) => !key && route.name === name && isAlone(route) && !isBeingFilled(route.key);
    const others = state.routes.filter((route, at) => at === 0 || !isReplaced(route));
    return { ...state, routes: [...others, begin(name, params, key ?? `${name}-${nanoid()}`)], index: others.length };
  }
  const route = state.routes[index];
  // Params with ids replace the old ones. Params without ids are merged into them.
  const shown = { ...route, params: ids.length ? params : { ...route.params, ...params } };
  const kept = closeOver(state, index);
  // The main screen always stays at the bottom of the stack.
  if (isMainTabName(name)) return { ...kept, routes: kept.routes.map((one) => (one === route ? shown : one)) };
  return { ...kept, routes: [...kept.routes.filter((one) => one !== route), shown] };
};

const replaceFocused = (state: State, { name, params, key }: ReturnType<typeof replaceTo>['payload']) => {
  const below = state.routes.slice(0, state.index).filter((route) => route.key !== key);
  const route = { name, params, key: key ?? keyFor(name, state) };
  return { ...state, routes: [...below, route], index: below.length, immediate: true };
};

const returnTo = (state: State, name: string): State => {
  // If the screen is open several times, take the uppermost.
  let index = state.routes.findLastIndex((route) => route.name === name);
  // There are several main screens, and only the one for the current user is open. So accept the name of any main screen.
  if (index < 0 && isMainTabName(name)) index = state.routes.findIndex((route) => isMainTabName(route.name));
  return index < 0 || index === state.index ? state : closeOver(state, index);
};

/** Selects a tab of the main screen and moves that screen to the bottom of the stack, so that `popToTop` leads to it. */
const showTab = (state: State, name: string): State => {
  const main = state.routes.find((route) => isMainTabName(route.name));
  if (!main) return state;
  const others = state.routes.slice(1).filter((route) => route !== main);
  const routes = [{ ...main, params: { screen: name } }, ...others];
  return { ...state, routes, index: state.index - (state.routes.length - routes.length) };
};

/**
 * Prepares a saved navigation state to restore it. `stale` makes the router remove routes that this version of the app
 * no longer has. The main screen's params are removed because they name a tab that the user may have left since.
 */
const restored = ({ routes }: NavigationSnapshot) =>
  ({
    stale: true,
    routes: routes.map((route) => (isMainTabName(route.name) && route.state ? { ...route, params: undefined } : route)),
  }) as PartialState<State>;

/** A stack router that also handles the app's own navigation actions. */
export function AppRouter(options: StackRouterOptions) {
  const router = StackRouter(options);

  return {
    ...router,
    getStateForAction(
      state: State,
      action: NavigationAction | CommonNavigationAction | StackActionType,
      config: RouterConfigOptions,
    ) {
      const standard = (one: CommonNavigationAction | StackActionType) => router.getStateForAction(state, one, config);

      // If this stack doesn't have the route, returns `null`, as for standard actions. The parent navigator can then
      // handle the action.
      const opens = navigateTo.match(action) || replaceTo.match(action) || replaceWith.match(action);
      if (opens && !state.routeNames.includes(action.payload.name)) return null;

      switch (action.type) {
        case navigateTo.type:
          return open(state, action.payload);
        case replaceTo.type:
          return replaceFocused(state, action.payload);
        case replaceWith.type: {
          const { name, params, replaceIndex = state.index, key = keyFor(name, state) } = action.payload;
          const replacement = { name, params, key };
          return { ...state, routes: state.routes.map((route, at) => (at === replaceIndex ? replacement : route)) };
        }
        case resetTo.type: {
          const { name, params } = action.payload;
          const transition = { type: params?.transition?.type ?? 'none' };
          return standard(CommonActions.reset({ index: 0, routes: [{ name, params: { ...params, transition } }] }));
        }
        case popToTop.type:
          return state.index > 0 ? closeOver(state, 0) : state;
        case navigateBack.type:
          return standard(CommonActions.goBack()) ?? state;
        case closeScreen.type: {
          const routes = state.routes.filter(({ key }, at) => at === 0 || key !== action.payload.key);
          const { key: inFront } = state.routes[state.index];
          const index = routes.findIndex(({ key }) => key === inFront);
          return { ...state, routes, index: index < 0 ? routes.length - 1 : index };
        }
        case restoreTo.type:
          return restored(action.payload);
        case backTo.type:
          return returnTo(state, action.payload.name);
        case clearHistoryRoute.type:
          return { ...state, routes: [state.routes[state.index]], index: 0 };
        case setParams.type: {
          const { key: name, params } = action.payload;
          const routes = state.routes.map((route) =>
            route.name === name ? { ...route, params: { ...route.params, ...params } } : route,
          );
          return { ...state, routes };
        }
        case setMainScreenTab.type:
          return showTab(state, action.payload.name);
        default:
          return standard(action);
      }
    },
  };
}
