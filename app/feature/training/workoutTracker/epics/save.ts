import { catchError, concat, EMPTY, from, map, mergeMap, type Observable, of } from 'rxjs';
import { whileInView } from '@/common/user/whileInView';
import { clearWorkflowRoute } from '@/common/workflow/actions';
import { type DailyWorkout, workoutStatus } from '@/common/workouts/types';
import { exhaustPer } from '@/core/requests/exhaustRepeats';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import type { Look } from '@/core/server/additions';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { commentsSaved } from '@/feature/community/comments/actions';
import { getCommentsForRequest, getCommentsToBeSentList } from '@/feature/community/comments/selectors';
import { getMessageWodStatus } from '@/feature/community/messenger/actions/media';
import { showSummaryWorkout } from '@/feature/progress/celebration/actions';
import { getClientSummaryObservable } from '@/feature/progress/celebration/clientSummary';
import { showSummary } from '@/feature/progress/celebration/showSummary';
import { rpeIsSaved, rpeOpen } from '@/feature/training/exertion/actions';
import type { Exertion, RatedSave } from '@/feature/training/exertion/types';
import {
  clearWorkoutWorkflow,
  removeBrokenRecords,
  saveDailyWorkout,
  saveDailyWorkoutWithRpe,
  updateWorkout,
  workoutBrokenRecords,
  workoutEndEdit,
  workoutMilestone,
} from '@/feature/training/workoutTracker/actions';
import { withProgress } from '@/feature/training/workoutTracker/epics/progress';
import { getChanges } from '@/feature/training/workoutTracker/getChanges';
import { getLatest$ } from '@/feature/training/workoutTracker/getLatest';
import { workoutEditRouteKey } from '@/feature/training/workoutTracker/routeKeys';
import { selectIsAutoFillEnabled } from '@/feature/training/workoutTracker/selectors';
import type { Saved, SentWorkout } from '@/feature/training/workoutTracker/service';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

const { errorNoConnection, errorSave } = strings.dialogs;
const cantSave = `${errorSave}. ${errorNoConnection}`;

type Tools = {
  actions: ActionStream;
  store: StoreHandle;
  services: Services;
  /** When the save began. A trainer may have turned to another client by the time of an answer. */
  before: RootState;
};
type Rating = Exertion & { isRepeated?: boolean };

/** What the watch has measured, unless the server has it already. */
const getWatchedStats = (id: number, { trackingStats }: DailyWorkout, { AppleWatchModule }: Services) => {
  const message = AppleWatchModule.getWatchStats(id);
  if (!message || !Object.keys(message).length || Object.values(trackingStats?.stats ?? {}).some(Boolean)) return {};
  return { trackingStats: { stats: AppleWatchModule.getStatsData(message) } };
};

/** Sends the workout, celebrates what it has reached, and shows what the server has made of it. */
const send = (
  workout: WorkoutToSave,
  body: SentWorkout,
  tools: Tools,
  close: (newID: number) => Action[] = () => [],
): Observable<Action> => {
  const { actions, services, before } = tools;
  const { dailyWorkoutService } = services;
  const { id, status, messageID, numberOfComments = 0 } = workout;
  const { comments, ...changes } = body;
  const look: Look<Saved, number> = {
    mark: numberOfComments,
    find$: (before) =>
      getLatest$(workout, tools.before, services).pipe(
        map((latest) =>
          latest.status === body.status && (latest.numberOfComments ?? 0) > before
            ? { dailyWorkoutIDs: [latest.id] }
            : undefined,
        ),
      ),
  };
  const saved$ = comments ? dailyWorkoutService.setWithComments$(body, look) : dailyWorkoutService.set$([changes]);
  return saved$.pipe(
    mergeMap(({ dailyWorkoutIDs, brokenRecords, milestoneWorkout = null }): Observable<Action> => {
      const [newID] = dailyWorkoutIDs;
      if (!showSummary(status, body.status, brokenRecords)) return from([updateWorkout(newID, id), ...close(newID)]);
      return concat<Action[]>(
        from([
          ...close(newID),
          removeBrokenRecords(),
          workoutMilestone(milestoneWorkout),
          ...(brokenRecords ? [workoutBrokenRecords(brokenRecords)] : []),
        ]),
        getClientSummaryObservable(before, services, [showSummaryWorkout()]).pipe(whileInView(actions)),
        from([
          updateWorkout(newID, id),
          ...(messageID ? [getMessageWodStatus({ messageId: messageID, statusType: 'finished' })] : []),
        ]),
      );
    }),
  );
};

/** Saves what was written down. Until the server has it, the edit stays as it is, and can be saved again. */
const save = (payload: RatedSave, tools: Tools, rating?: Rating): Observable<Action> => {
  const { data, status, startTime, endTime, duration, intervalProgress, afterSave = [] } = payload;
  const [workout] = data.dailyWorkouts;
  if (!workout) return EMPTY;
  const { id, numberOfComments = 0 } = workout;
  const { services, store, before } = tools;
  const done = {
    ...workout,
    startTime,
    endTime,
    workDuration: duration,
    ...(intervalProgress && { intervalProgress }),
  };
  const trackedWithAutofill = selectIsAutoFillEnabled(id)(store.getState());
  return getLatest$(workout, before, services).pipe(
    mergeMap((latest) => {
      // They come with the results. Of a workout that is done already an earlier save may have brought them, so they go alone.
      const isAhead = latest.status === workoutStatus.scheduled;
      // An answer that got lost on the way doesn't tell whether the comment has arrived. Sent again, it would stand there twice.
      const hasArrived = rating?.isRepeated && !isAhead && (latest.numberOfComments ?? 0) > numberOfComments;
      const waiting = isAhead ? getCommentsToBeSentList(id)(store.getState()) : [];
      const comments = [
        ...(isAhead ? getCommentsForRequest(id)(store.getState()) : []),
        ...(rating && !hasArrived ? [{ rpe: rating.value, comment: rating.comment }] : []),
      ];
      return send(
        workout,
        {
          ...getChanges(done, latest, before),
          ...getWatchedStats(id, latest, services),
          status,
          comments: comments.length ? comments : undefined,
        },
        tools,
        (newID) => [
          ...commentsSaved(id, newID, waiting, latest.userID),
          workoutEndEdit(newID),
          workoutEndEdit(id),
          clearWorkoutWorkflow(id),
          clearWorkflowRoute(workoutEditRouteKey(id)),
          ...afterSave,
          qlUsageThrowEvent(EVENT_ACTION.WORKOUT_TRACKER_TRACKED_WITH_AUTOFILL, { trackedWithAutofill }),
        ],
      );
    }),
    catchError(handleServerError(errorSave)),
    withProgress(id),
  );
};

/** A second tap on "Save" comes while the first is under way. */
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
              ? of(rpeOpen({ attachTo: id, data: { ...payload, commentType: 'dailyWorkout' } }))
              : save(payload, { actions, store, services, before: store.getState() });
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
                ? save(data, { actions, store, services, before: store.getState() }, rating)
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
        const before = store.getState();
        const tools = { actions, store, services, before };
        return getLatest$(workout, before, services).pipe(
          mergeMap((latest) => send(workout, { ...getChanges(workout, latest, before), status }, tools)),
          catchError(handleServerError(errorSave)),
          withProgress(workout.id),
        );
      },
    ),
  );

export const saveEpics = combineEpics(saveWithRpeEpic, rpeIsSavedEpic, plainSaveEpic);
