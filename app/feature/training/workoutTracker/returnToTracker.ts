import { closeScreen, navigateBack, navigateTo, replaceTo, replaceWith } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { RouteParams } from '@/common/navigation/types';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';
import { trackerRouteKey } from '@/feature/training/workoutTracker/routeKeys';

const { RPE, WorkoutInterval, WorkoutTracker, WorkoutVideo } = RouteNames;
/** The screens that can be open in front of a workout's tracker, to do the workout or to rate it. */
const ownScreens: string[] = [RPE, WorkoutInterval, WorkoutVideo] satisfies RouteName[];

type Route = { name: string; params?: { id?: number; attachTo?: number } };
const isOver =
  (workoutID: number) =>
  ({ name, params }: Route) =>
    ownScreens.includes(name) && (params?.id ?? params?.attachTo) === workoutID;

type Navigation = Services['NavigationService'];
/** Returns the parameters of the workout's tracker if it is open. */
export const trackerParams = ({ selectors }: Navigation, id: number) =>
  selectors.getSnapshot()?.routes.find(({ key }) => key === trackerRouteKey(id))?.params as
    | RouteParams<'WorkoutTracker'>
    | undefined;

/** Returns to the tracker of this workout from a screen in front of it. */
export const goBackToTracker = (navigation: Navigation, id: number): Action[] => {
  const params = trackerParams(navigation, id);
  return params ? [navigateTo(WorkoutTracker, params, trackerRouteKey(id))] : [];
};

/** Closes only the screens of this workout. If the user has opened another screen, it stays. */
export const closeWorkout = ({ selectors }: Navigation, id: number): Action[] =>
  (selectors.getSnapshot()?.routes ?? [])
    .filter((route) => route.key === trackerRouteKey(id) || isOver(id)(route))
    .map(({ key }) => closeScreen(key));

/**
 * After a save, goes back to the workout's tracker and gives it the workout's new id. If the user has opened another
 * screen, it stays in front. Removes the parameters for a direct start, because the workout would otherwise start again
 * or be deleted.
 */
export const returnToTracker = ({ selectors }: Navigation, id: number, previousId: number): Action[] => {
  const key = trackerRouteKey(previousId);
  const { routes = [] } = selectors.getSnapshot() ?? {};
  const place = routes.findIndex((route) => route.key === key);
  if (place < 0) return [];
  const { autoStartWorkout, discardSchedule, ...opening } = routes[place].params as RouteParams<'WorkoutTracker'>;
  const params = { ...opening, workoutId: id };

  const above = routes.slice(place + 1);
  const own = above.filter(isOver(previousId));
  if (own.length < above.length) {
    const next = { name: WorkoutTracker, params: params as RouteParams, replaceIndex: place, key: trackerRouteKey(id) };
    return [...own.map((screen) => closeScreen(screen.key)), replaceWith(next)];
  }
  const back = navigateTo(WorkoutTracker, params, key);
  return id === previousId ? [back] : [back, replaceTo(WorkoutTracker, params, trackerRouteKey(id))];
};

/** Like `returnToTracker`, but if no tracker is open, closes the current screen. */
export const leaveForTracker = (navigation: Navigation, id: number) => {
  const way = returnToTracker(navigation, id, id);
  return way.length ? way : [navigateBack()];
};
