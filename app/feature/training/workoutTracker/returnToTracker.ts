import { closeScreen, navigateBack, navigateTo, replaceTo, replaceWith } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { RouteParams } from '@/common/navigation/types';
import type { Action } from '@/core/store/action';
import type { Services } from '@/core/store/state';
import { trackerRouteKey } from '@/feature/training/workoutTracker/routeKeys';

const { RPE, WorkoutInterval, WorkoutTracker, WorkoutVideo } = RouteNames;
/** What a workout is done and rated on, over its tracker. */
const ownScreens: string[] = [RPE, WorkoutInterval, WorkoutVideo] satisfies RouteName[];

type Route = { name: string; params?: { id?: number; attachTo?: number } };
const isOver =
  (workoutID: number) =>
  ({ name, params }: Route) =>
    ownScreens.includes(name) && (params?.id ?? params?.attachTo) === workoutID;

type Navigation = Services['NavigationService'];
/** What the workout's tracker was opened with, if it is open. */
export const trackerParams = ({ selectors }: Navigation, id: number) =>
  selectors.getSnapshot()?.routes.find(({ key }) => key === trackerRouteKey(id))?.params as
    | RouteParams<'WorkoutTracker'>
    | undefined;

/** From what was opened over it. Other workouts may be open beneath. */
export const goBackToTracker = (navigation: Navigation, id: number): Action[] => {
  const params = trackerParams(navigation, id);
  return params ? [navigateTo(WorkoutTracker, params, trackerRouteKey(id))] : [];
};

/** Closes the workout's screens, and nothing else: whoever has gone on to something else stays there. */
export const closeWorkout = ({ selectors }: Navigation, id: number): Action[] =>
  (selectors.getSnapshot()?.routes ?? [])
    .filter((route) => route.key === trackerRouteKey(id) || isOver(id)(route))
    .map(({ key }) => closeScreen(key));

/**
 * The tracker comes to the front, and turns to the id that the save has given the workout. Whoever has gone on to something else
 * stays there, and finds the tracker below. What was saved isn't there for its start alone any more.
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

/** The same for who may have come without a tracker. */
export const leaveForTracker = (navigation: Navigation, id: number) => {
  const way = returnToTracker(navigation, id, id);
  return way.length ? way : [navigateBack()];
};
