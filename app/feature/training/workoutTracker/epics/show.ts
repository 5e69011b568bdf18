import isEqual from 'fast-deep-equal';
import { filter, map, mergeMap, takeUntil } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { unitsChanged } from '@/common/units/actions';
import { getUserProfiles } from '@/common/user/requests/actions';
import { clearWorkflowRoute } from '@/common/workflow/actions';
import { type DailyWorkout, workoutStatus } from '@/common/workouts/types';
import { errorItemNotFound } from '@/core/itemNotFound/actions';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { answerFailure, catchFailure, getErrorResponseData, SUCCESS_CODE } from '@/core/requests/helpers';
import { inPlace, inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import type { RequestFailure } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION, EVENT_FROM } from '@/core/usage/types';
import { totalNumberOfComments } from '@/feature/community/comments/actions';
import { removeClientContext, setClientContext } from '@/feature/people/clients/actions/session';
import { calendarItemRead, refreshCalendar } from '@/feature/schedule/calendar/actions';
import { ANY_WORKOUT } from '@/feature/schedule/calendar/types';
import {
  dailyWorkoutRemoved,
  fetchDailyWorkoutDataSuccess,
  getDailyWorkout,
  openDailyWorkout,
  openWorkoutInterval,
  quickResumeDailyWorkout,
  saveExerciseNote,
  showActivityIndicator,
  startEdit,
  startWorkoutFromBeginning,
  storeDailyWorkoutError,
  updateWorkout,
} from '@/feature/training/workoutTracker/actions';
import { withProgress } from '@/feature/training/workoutTracker/epics/progress';
import { getSeen } from '@/feature/training/workoutTracker/getSeen';
import { returnToTracker } from '@/feature/training/workoutTracker/returnToTracker';
import { trackerRouteKey, workoutEditRouteKey } from '@/feature/training/workoutTracker/routeKeys';
import { selectEditableState, selectWorkout } from '@/feature/training/workoutTracker/selectors';
import { isDeleted } from '@/feature/training/workoutTracker/service';
import { getPastStats } from '@/feature/training/workoutTracker/stats/actions';

const openEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openDailyWorkout),
    mergeMap(({ payload: { id, clientID, messageID = null, discardSchedule, qlUsageInfo = {} } }) => [
      setClientContext(clientID),
      navigateTo(
        RouteNames.WorkoutTracker,
        {
          workoutId: Number(id),
          clientID,
          messageID,
          discardSchedule,
          qlUsageInfo,
          transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
        },
        trackerRouteKey(id),
      ),
      inPlace(getDailyWorkout(Number(id), messageID)),
      qlUsageThrowEvent(EVENT_ACTION.DIALOG_WORKOUT_OPEN),
    ]),
  );

const resumeFromMessageEpic: Epic = (actions) =>
  actions.pipe(
    ofType(quickResumeDailyWorkout),
    map(({ payload: { messageID, dailyID } }) =>
      openDailyWorkout({ id: dailyID, messageID, qlUsageInfo: { from: EVENT_FROM.GROUP_MESSAGE, wod: true } }),
    ),
  );

const store = (data: { dailyWorkouts: DailyWorkout[] }, id: number): Action[] => {
  const [workout] = data.dailyWorkouts;
  const { status, numberOfComments = 0 } = workout;
  return [
    fetchDailyWorkoutDataSuccess(data, id),
    calendarItemRead({ id, type: ANY_WORKOUT }, workout),
    ...(status === workoutStatus.scheduled ? [] : [totalNumberOfComments(id, numberOfComments)]),
  ];
};

const isInFront = ({ selectors }: Services['NavigationService'], id: number) => {
  const stack = selectors.getSnapshot();
  return stack?.routes[stack.index].key === trackerRouteKey(id);
};

/** Removes a deleted workout. If its screen is in front, closes it. */
const leaveDeleted = (navigation: Services['NavigationService'], id: number): Action[] => [
  clearWorkflowRoute(workoutEditRouteKey(id)),
  calendarItemRead({ id, type: ANY_WORKOUT }, null),
  ...(isInFront(navigation, id)
    ? [errorItemNotFound(strings.workout.errorNotFound, true), removeClientContext(), dailyWorkoutRemoved(id)]
    : [storeDailyWorkoutError(ERRORS.ENTRY_DELETED, id)]),
];

/**
 * Tells whether the server has confirmed that the workout doesn't exist. Such a response has a success status, although
 * it contains an error.
 */
const isAnsweredAsDeleted = (failure: unknown) =>
  (failure as RequestFailure).response?.status === SUCCESS_CODE && isDeleted(failure);

/**
 * Updates the exercises if the user started the workout before its latest version was loaded. Does nothing if the user
 * has already entered or changed something.
 */
const followEdit = (workout: DailyWorkout, before: RootState, state: RootState): Action[] => {
  const { id, status, exercises, rounds, instructions } = workout;
  const edit = selectEditableState(id, state);
  if (!edit || selectEditableState(id, before) || status !== workoutStatus.scheduled) return [];
  const isUntouched = edit.structural === edit.editable && edit.isPlanChanging === undefined;
  if (!isUntouched || isEqual(edit.seen?.exercises, exercises)) return [];
  return [startEdit(id, [{ ...edit.structural[0], exercises, rounds, instructions }]), getPastStats(id)];
};

/** Loads a workout. If it is requested again, ignores the older response. */
const getEpic: Epic = (actions, { getState }, { dailyWorkoutService, NavigationService, User }) => {
  const newest = new Map<number, number>();
  return actions.pipe(
    ofType(getDailyWorkout),
    mergeMap((asked, index) => {
      const { id, messageID } = asked.payload;
      newest.set(id, index);
      const before = getState();
      const { data, error } = selectWorkout(before, id);
      const held = isInPlace(asked) && !error && data;
      const isNewest = () => newest.get(id) === index;
      return dailyWorkoutService.getLatest$(getSeen(before, id, User.getClientContext(before))).pipe(
        filter(isNewest),
        // After a save `updateWorkout` loads the workout, so this response may be older.
        takeUntil(
          actions.pipe(
            ofType(updateWorkout),
            filter(({ payload }) => payload.id === id || payload.previousId === id),
          ),
        ),
        mergeMap((workout): Action[] => {
          const state = getState();
          // The workout has a new id, because another user has done it meanwhile. Open it under this id. If the user is
          // entering results, keep the old id, because the save finds the new workout.
          if (workout.id !== id) return selectEditableState(id, state) ? [] : [updateWorkout(workout.id, id)];
          const openedFrom = messageID === undefined ? state.workout.data.byId[id]?.[0].messageID : messageID;
          const { userID } = workout;
          const creator = workout.createdBy?.id;
          // A notification doesn't say to which client the workout belongs. So another client may be selected. Then
          // select the workout's client.
          const isOthers = userID && userID !== User.getClientContext(state) && isInFront(NavigationService, id);
          return [
            ...(isOthers
              ? [
                  setClientContext(userID),
                  navigateTo(
                    RouteNames.WorkoutTracker,
                    { ...NavigationService.selectors.currentScreenParams(), workoutId: id, clientID: userID },
                    trackerRouteKey(id),
                  ),
                ]
              : []),
            ...store({ dailyWorkouts: [{ ...workout, messageID: openedFrom ?? undefined }] }, id),
            ...followEdit(workout, before, state),
            ...(creator && !User.profileById(state, creator) ? [getUserProfiles([creator])] : []),
          ];
        }),
        inPlaceOf(asked, held, {
          progress: held ? undefined : (isLoading) => showActivityIndicator(isLoading, id),
          fail: (failure) => {
            if (!isNewest()) return [];
            // Keep the screen open if the user is entering results. If the workout was deleted, the save adds it again.
            if (selectEditableState(id, getState())) return [];
            if (isAnsweredAsDeleted(failure)) return leaveDeleted(NavigationService, id);
            return [storeDailyWorkoutError(getErrorType(getErrorResponseData(failure)), id)];
          },
        }),
      );
    }),
  );
};

const updateEpic: Epic = (actions, { getState }, { dailyWorkoutService, NavigationService, User }) =>
  actions.pipe(
    ofType(updateWorkout),
    mergeMap(({ payload: { id, previousId } }) => {
      const follow = (result: Action[]) => [
        ...result,
        refreshCalendar(),
        ...returnToTracker(NavigationService, id, previousId),
      ];
      return dailyWorkoutService.get$(User.getClientContext(getState()), [id]).pipe(
        mergeMap(({ data }) => (data.dailyWorkouts.length ? follow(store(data, id)) : [])),
        // If the reload fails after a successful save, show an error, because the tracker must not continue with the
        // old data.
        answerFailure((failure) => {
          const error = getErrorType(getErrorResponseData(failure));
          return follow([...new Set([id, previousId])].map((one) => storeDailyWorkoutError(error, one)));
        }),
        withProgress(id),
        withProgress(previousId),
      );
    }),
  );

const saveNoteEpic: Epic = (actions, { getState }, { dailyWorkoutService, User }) =>
  actions.pipe(
    ofType(saveExerciseNote),
    mergeMap(({ payload: { id, note } }) => {
      const userID = User.getClientContext(getState());
      return dailyWorkoutService.saveNote$(id, note).pipe(
        mergeMap(() => dailyWorkoutService.get$(userID, [id])),
        mergeMap(({ data }) => (data.dailyWorkouts.length ? store(data, id) : [])),
        catchFailure(),
      );
    }),
  );

const atOnce = { type: TRANSITION_TYPES.NONE, disableGesture: true };

const openIntervalEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openWorkoutInterval),
    map(({ payload: { id, messageID } }) =>
      navigateTo(RouteNames.WorkoutInterval, { id, messageID, transition: atOnce }),
    ),
  );

const startOverEpic: Epic = (actions) =>
  actions.pipe(
    ofType(startWorkoutFromBeginning),
    map(({ payload: { id } }) => navigateTo(RouteNames.WorkoutInterval, { id, startOver: true, transition: atOnce })),
  );

export const showEpics = combineEpics(
  openEpic,
  resumeFromMessageEpic,
  getEpic,
  updateEpic,
  saveNoteEpic,
  openIntervalEpic,
  startOverEpic,
  reloadEpic([RouteNames.WorkoutTracker], ({ workoutId }) => getDailyWorkout(Number(workoutId)), unitsChanged),
);
