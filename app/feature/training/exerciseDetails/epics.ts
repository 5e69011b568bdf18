import { concat, forkJoin, map, mergeMap, of, switchMap, takeUntil } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { unitsChanged } from '@/common/units/actions';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { catchFailure } from '@/core/requests/helpers';
import { inPlace, inPlaceOf } from '@/core/requests/inPlace';
import { findRecent } from '@/core/requests/recent';
import { type ActionStream, combineEpics, type Epic, ofType } from '@/core/store/epics';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  clearExerciseDetails,
  exerciseDetails,
  exerciseDetailsProgress,
  loadPastStatsExerciseDetails,
  openExerciseDetails,
  updateExerciseDetails,
} from '@/feature/training/exerciseDetails/actions';
import { PAST_STATS_PAGE, recentKey } from '@/feature/training/exerciseDetails/types';

const noDetails = exerciseDetails(null, {}, []);
const left = (actions: ActionStream) => actions.pipe(ofType(clearExerciseDetails));

const open: Epic = (actions, { getState }, { QlUsage, RouteNames, User }) =>
  actions.pipe(
    ofType(openExerciseDetails),
    mergeMap(({ payload: { id, qlUsageEvent = QlUsage.EVENT_ACTION.PROGRESS_EXERCISE } }) => [
      navigateTo(RouteNames.ExerciseDetails, {
        id,
        clientID: User.getClientContext(getState()),
        transition: { type: TRANSITION_TYPES.SLIDE_HORIZONTAL },
      }),
      inPlace(updateExerciseDetails(id)),
      qlUsageThrowEvent(qlUsageEvent),
    ]),
  );

/** Loads the details of an exercise. If the user leaves it or opens another one, the response is dropped. */
const getData: Epic = (actions, { getState }, { exerciseService, User }) =>
  actions.pipe(
    ofType(updateExerciseDetails),
    switchMap((asked) => {
      const { id } = asked.payload;
      const userID = User.getClientContext(getState());
      const known = findRecent(getState().exerciseDetails.recent, recentKey(userID, id));
      // Until the response arrives, show the details that are stored for this client, or none. The details on screen
      // may belong to another client.
      const show = known ? exerciseDetails(known.exercise, known.bestStats, known.pastStats, userID) : noDetails;
      const load = forkJoin([
        exerciseService.get$(id),
        exerciseService.getBestStats$(userID, id),
        exerciseService.getPastStats$(userID, id),
      ]).pipe(
        map(([exercise, best, past]) =>
          exerciseDetails(exercise.data, best.data.bestStats ?? {}, past.data.pastStats ?? [], userID),
        ),
        takeUntil(left(actions)),
        untilUserSwitched(actions),
        inPlaceOf(asked, known, { progress: exerciseDetailsProgress, fail: () => [noDetails] }),
      );
      return concat(of(show), load);
    }),
  );

const clear: Epic = (actions) => left(actions).pipe(map(() => noDetails));

/**
 * Loads one more page of past results. Also reloads the earlier pages, because new results move the older ones to the next
 * page.
 */
const loadPastStats: Epic = (actions, { getState }, { exerciseService, User }) =>
  actions.pipe(
    ofType(loadPastStatsExerciseDetails),
    mergeMap(({ payload: { id } }) => {
      const { exercise, bestStats, pastStats } = getState().exerciseDetails;
      const userID = User.getClientContext(getState());
      return exerciseService.getPastStats$(userID, id, 1, pastStats.length + PAST_STATS_PAGE).pipe(
        map(({ data }) => exerciseDetails(exercise, bestStats, data.pastStats ?? pastStats, userID)),
        catchFailure(),
        takeUntil(actions.pipe(ofType(updateExerciseDetails, clearExerciseDetails))),
        untilUserSwitched(actions),
      );
    }),
  );

export const exerciseDetailsEpics = combineEpics(
  // Exercises hardly ever change. So load the exercise only if it is missing, for example because the app has reopened
  // this screen after a restart.
  reloadEpic(
    [RouteNames.ExerciseDetails],
    ({ id }, { exerciseDetails: { exercise } }) => (exercise ? [] : updateExerciseDetails(id)),
    unitsChanged,
  ),
  open,
  getData,
  clear,
  loadPastStats,
);
