import { catchError, concat, EMPTY, from, map, mergeMap, type Observable, of, throwError } from 'rxjs';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import type { WatchedStats } from '@/common/watch/types';
import { clearWorkflowRoute } from '@/common/workflow/actions';
import { endForm } from '@/common/workflow/endForm';
import { hasEnteredStats } from '@/common/workouts/stats';
import { type DailyWorkout, type WorkoutStatus, workoutStatus } from '@/common/workouts/types';
import { exhaustPer } from '@/core/requests/exhaustRepeats';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import type { Lookup } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { commentsSaved } from '@/feature/community/comments/actions';
import { getCommentsForRequest, getCommentsToBeSentList } from '@/feature/community/comments/selectors';
import { commentTypes } from '@/feature/community/comments/types';
import { getMessageWodStatus } from '@/feature/community/messenger/actions/media';
import { showSummaryWorkout } from '@/feature/progress/celebration/actions';
import { getClientSummaryObservable } from '@/feature/progress/celebration/clientSummary';
import { showSummary } from '@/feature/progress/celebration/showSummary';
import { rpeIsSaved, rpeOpen } from '@/feature/training/exertion/actions';
import type { Exertion, RatedSave } from '@/feature/training/exertion/types';
import {
  clearWorkoutWorkflow,
  removeBrokenRecords,
  removePastStats,
  saveDailyWorkout,
  saveDailyWorkoutWithRpe,
  updateWorkout,
  workoutBrokenRecords,
  workoutEndEdit,
  workoutMilestone,
} from '@/feature/training/workoutTracker/actions';
import { changeResults, getUnedited } from '@/feature/training/workoutTracker/changeResults';
import { withProgress } from '@/feature/training/workoutTracker/epics/progress';
import { getLatest$ } from '@/feature/training/workoutTracker/getLatest';
import { leaveForTracker } from '@/feature/training/workoutTracker/returnToTracker';
import { workoutEditRouteKey } from '@/feature/training/workoutTracker/routeKeys';
import { selectIsAutoFillEnabled } from '@/feature/training/workoutTracker/selectors';
import {
  type Created,
  type DayChange,
  isDeleted,
  type Saved,
  type SentWorkout,
} from '@/feature/training/workoutTracker/service';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

const { errorNoConnection, errorSave } = strings.dialogs;
const cantSave = `${errorSave}. ${errorNoConnection}`;

type Tools = {
  actions: ActionStream;
  services: Services;
  /**
   * The store's state before the save. After the response, use it instead of the current state, because the trainer may
   * have selected another client by then.
   */
  before: RootState;
};
type Rating = Exertion & { isRepeated?: boolean };

type Comments = NonNullable<SentWorkout['comments']>;
type Outcome = { status: WorkoutStatus; comments?: Comments; measured?: Partial<WatchedStats>; seen?: WorkoutToSave };

/** If a request fails because the workout was deleted, emits `other` instead of the error. */
const unlessDeleted = <Other>(other: Other) =>
  catchError<any, Observable<Other>>((failure) => (isDeleted(failure) ? of(other) : throwError(() => failure)));

/**
 * Tells whether the server has already received the comments with an earlier save whose response got lost. The
 * workout's status doesn't show this, because another user may have completed the workout.
 */
const haveArrived$ = (
  comments: Comments,
  { id, userID }: Pick<DailyWorkout, 'id' | 'userID'>,
  known: number,
  { before, services }: Tools,
) => {
  const item = { type: commentTypes.DAILY_WORKOUT, attachTo: id, attachToUser: userID };
  return services.commentService
    .haveArrived$(item, services.User.id(before, true), comments, known)
    .pipe(unlessDeleted(false));
};

/** Adds a completed workout with its results, if another user has deleted the scheduled one in the meantime. */
const addDone$ = (
  workout: WorkoutToSave,
  { edit, toSent }: DayChange,
  { before, services }: Tools,
): Observable<Saved> => {
  const { workoutID, date, name, type, rounds, instructions } = workout;
  const { exercises, ...sent } = toSent(edit.edited);
  const done = {
    ...{ workoutID, date, name, type, rounds, instructions, ...sent },
    exercises: exercises?.map(({ def, stats }) => ({ def, stats: stats?.map(({ id, ...stat }) => stat) })),
  };
  const look: Lookup<Created> = {
    find$: () =>
      getLatest$(workout, before, services).pipe(
        map(({ id }) => ({ ids: [id] })),
        unlessDeleted(undefined),
      ),
  };
  return services.dailyWorkoutService.create$([done], look).pipe(map(({ ids }) => ({ dailyWorkoutIDs: ids })));
};

/** Saves the workout, shows the summary of what the client has achieved, and updates the store with the server's response. */
const send = (
  workout: WorkoutToSave,
  { status, comments = [], measured, seen }: Outcome,
  tools: Tools,
  close: (newID: number) => Action[] = () => [],
): Observable<Action> => {
  const { actions, services, before } = tools;
  const { dailyWorkoutService } = services;
  const { id, messageID, numberOfComments = 0 } = workout;
  const { toSent, ...results } = changeResults(workout, before, services, seen);
  const change: DayChange = {
    ...results,
    toSent: (merged) => {
      const isMeasured = Object.values(merged.trackingStats?.stats ?? {}).some(Boolean);
      return {
        ...toSent(merged),
        ...(measured && !isMeasured && { trackingStats: { stats: measured } }),
        status,
        ...(comments.length && { comments }),
      };
    },
  };
  const look = {
    duplicateKey: [workout, status, comments],
    mark: numberOfComments,
    find$: (known: number) =>
      getLatest$(workout, before, services).pipe(
        mergeMap((latest) =>
          haveArrived$(comments, latest, known, tools).pipe(
            map((isSaved) => (isSaved ? { dailyWorkoutIDs: [latest.id] } : undefined)),
          ),
        ),
      ),
  };
  const saved$ = comments.length
    ? dailyWorkoutService.setWithComments$(change, look)
    : dailyWorkoutService.set$(change, status);
  return saved$.pipe(
    catchError((failure) => {
      const isDone = hasEnteredStats(workout) || Boolean(workout.workDuration);
      return isDeleted(failure) && isDone ? addDone$(workout, change, tools) : throwError(() => failure);
    }),
    mergeMap(({ dailyWorkoutIDs, brokenRecords, milestoneWorkout = null }): Observable<Action> => {
      const [newID] = dailyWorkoutIDs;
      if (!showSummary(workout.status, status, brokenRecords)) return from([updateWorkout(newID, id), ...close(newID)]);
      return concat<Action[]>(
        from([
          ...close(newID),
          removeBrokenRecords(),
          workoutMilestone(milestoneWorkout),
          ...(brokenRecords ? [workoutBrokenRecords(brokenRecords)] : []),
        ]),
        getClientSummaryObservable(before, services, [showSummaryWorkout()]).pipe(untilUserSwitched(actions)),
        from([
          updateWorkout(newID, id),
          ...(messageID ? [getMessageWodStatus({ messageId: messageID, statusType: 'finished' })] : []),
        ]),
      );
    }),
  );
};

/**
 * Saves the results. The user's input stays stored until the server has confirmed, so that the user can save again after an
 * error.
 */
const save = (payload: RatedSave, tools: Tools, rating?: Rating): Observable<Action> => {
  const { data, status, startTime, endTime, duration, intervalProgress, seen, afterSave = [] } = payload;
  const [workout] = data.dailyWorkouts;
  if (!workout) return EMPTY;
  const { id, numberOfComments = 0 } = workout;
  const { services, before } = tools;
  const { AppleWatchModule } = services;
  const done = {
    ...workout,
    startTime,
    endTime,
    workDuration: duration,
    ...(intervalProgress && { intervalProgress }),
  };
  const message = AppleWatchModule.getWatchStats(id);
  const measured = message && Object.keys(message).length ? AppleWatchModule.getStatsData(message) : undefined;
  const trackedWithAutofill = selectIsAutoFillEnabled(id)(before);
  const toBeSent = getCommentsToBeSentList(id)(before);
  const rated = rating ? [{ rpe: rating.value, comment: rating.comment }] : [];
  const latest$: Observable<Pick<DailyWorkout, 'id' | 'userID' | 'status'> | undefined> =
    toBeSent.length || rating?.isRepeated
      ? getLatest$(workout, before, services).pipe(unlessDeleted(workout))
      : of(undefined);
  return latest$.pipe(
    // If the previous save got no response, it may already have sent the comment of the rating. Check this, so that the
    // comment isn't sent twice.
    mergeMap((latest) =>
      (latest && rating?.isRepeated ? haveArrived$(rated, latest, numberOfComments, tools) : of(false)).pipe(
        map((isRated) => ({ latest, isRated })),
      ),
    ),
    mergeMap(({ latest, isRated }) => {
      // Send the comments together with the results if the workout isn't completed yet. Otherwise an earlier save may
      // already have sent them, so they are sent separately.
      const isAhead = latest?.status === workoutStatus.scheduled;
      const waiting = isAhead ? toBeSent : [];
      const comments = [...(isAhead ? getCommentsForRequest(id)(before) : []), ...(isRated ? [] : rated)];
      return send(done, { status, comments, measured, seen }, tools, (newID) => [
        ...commentsSaved(id, newID, waiting, latest?.userID),
        workoutEndEdit(newID),
        workoutEndEdit(id),
        clearWorkoutWorkflow(id),
        removePastStats(id),
        clearWorkflowRoute(workoutEditRouteKey(id)),
        ...afterSave,
        qlUsageThrowEvent(EVENT_ACTION.WORKOUT_TRACKER_TRACKED_WITH_AUTOFILL, { trackedWithAutofill }),
      ]);
    }),
    // Close the rating or the video, which is in front of the tracker, and go back to the tracker.
    endForm(services, (action) => [action], { lead: () => leaveForTracker(services.NavigationService, id) }),
    catchError(handleServerError(errorSave)),
    withProgress(id),
  );
};

/** Returns the id of the workout. While its save is pending, a second press on "Save" with the same id is ignored. */
const idOf = ({ data: { dailyWorkouts } }: Pick<RatedSave, 'data'>) => dailyWorkouts[0]?.id;

const saveWithRpeEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(saveDailyWorkoutWithRpe),
    exhaustPer(
      ({ payload }) => idOf(payload),
      (action) =>
        of(action).pipe(
          checkConnectionBefore(({ payload }): Observable<Action> => {
            const [workout] = payload.data.dailyWorkouts;
            if (!workout) return EMPTY;
            const { id, status } = workout;
            return showSummary(status, payload.status) || services.RPE.forceToShowPRE(store.getState(), id)
              ? of(
                  rpeOpen({
                    attachTo: id,
                    data: { ...payload, seen: getUnedited(workout, store.getState()), commentType: 'dailyWorkout' },
                  }),
                )
              : save(payload, { actions, services, before: store.getState() });
          }, cantSave),
        ),
    ),
  );

const rpeIsSavedEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(rpeIsSaved),
    exhaustPer(
      ({ payload }) => idOf(payload.data),
      (action) =>
        of(action).pipe(
          checkConnectionBefore(
            ({ payload: { data, ...rating } }) =>
              data.commentType === 'dailyWorkout'
                ? save(data, { actions, services, before: store.getState() }, rating)
                : EMPTY,
            '',
            cantSave,
          ),
        ),
    ),
  );

const plainSaveEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(saveDailyWorkout),
    exhaustPer(
      ({ payload }) => idOf(payload),
      ({ payload: { data, status } }) => {
        const [workout] = data.dailyWorkouts;
        if (!workout) return EMPTY;
        return send(workout, { status }, { actions, services, before: store.getState() }).pipe(
          catchError(handleServerError(errorSave)),
          withProgress(workout.id),
        );
      },
    ),
  );

export const saveEpics = combineEpics(saveWithRpeEpic, rpeIsSavedEpic, plainSaveEpic);
