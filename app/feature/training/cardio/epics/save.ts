import { catchError, concat, defer, from, map, mergeMap, type Observable, of } from 'rxjs';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { RouteNames } from '@/common/navigation/routeNames';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { endForm } from '@/common/workflow/endForm';
import { prepareDataForRequest } from '@/common/workouts/cardioInputs';
import { isMovedAway } from '@/common/workouts/isMovedAway';
import { workoutStatus } from '@/common/workouts/types';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, checkConnectionBefore, getErrorResponseData, handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { commentsSaved } from '@/feature/community/comments/actions';
import { getCommentsForRequest, getCommentsToBeSentList } from '@/feature/community/comments/selectors';
import { commentTypes } from '@/feature/community/comments/types';
import { showSummaryCardio } from '@/feature/progress/celebration/actions';
import { getClientSummaryObservable } from '@/feature/progress/celebration/clientSummary';
import { showSummary } from '@/feature/progress/celebration/showSummary';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import {
  brokenRecord,
  cardioMilestone,
  changeStatus,
  deleteCardioEntry,
  postSave,
  removeRecords,
  saveInputData,
  updateCardio,
} from '@/feature/training/cardio/actions';
import { offline, showProgress } from '@/feature/training/cardio/epics/progress';
import { isPlannedActivity } from '@/feature/training/cardio/isPlannedActivity';
import type { Complete } from '@/feature/training/cardio/service';
import { type CardioChange, type CardioSaveResult, type DailyCardio, statsOf } from '@/feature/training/cardio/types';

const { errorUnableToSave } = strings.cardio;

const isGone = (failure: unknown) => getErrorType(getErrorResponseData(failure)) === ERRORS.ENTRY_DELETED;

const hasResults = ({ time, distance, calories }: CardioChange) => Boolean(time || distance || calories);

/**
 * Returns the id of another activity for the user's results, because the planned one was deleted before the save. Uses
 * the same activity if it was planned again for that day. Otherwise adds a new one.
 */
const findOther$ = (
  { date, exerciseID, targetDetail }: DailyCardio,
  userID: number,
  { calendarService, cardioService }: Services,
): Observable<number> => {
  const find$ = () =>
    calendarService.getDay$(userID, date).pipe(map((day) => day?.items.find(isPlannedActivity(exerciseID))?.id));
  return find$().pipe(
    mergeMap((id) => (id ? of(id) : cardioService.add$(userID, exerciseID, date, targetDetail, { find$ }))),
  );
};

/** Saves an activity. Then shows the summary with records and milestones. */
const saveEntry = (
  userID: number,
  change: CardioChange,
  actions: ActionStream,
  { getState }: StoreHandle,
  services: Services,
  complete?: Complete,
  onSaved: () => void = () => undefined,
) => {
  // Read the client's data before the request, because the trainer may select another client before the response.
  const before = getState();
  const statusBefore = before.cardio.cardioById[change.id]?.status ?? workoutStatus.scheduled;

  const celebrate = ({ id, brokenRecord: record, milestone }: CardioSaveResult): Observable<Action> => {
    const records = record ? brokenRecord(record) : removeRecords();
    if (!showSummary(statusBefore, change.status, record && [record])) return of(records, postSave(id, userID));
    const summary = () => getClientSummaryObservable(before, services, [showSummaryCardio(id)], [postSave(id, userID)]);
    return concat(of(records, cardioMilestone(milestone)), defer(summary).pipe(untilUserSwitched(actions)));
  };
  const { cardioService, commentService, User } = services;
  const seen = before.cardio.cardioById[change.id];
  // A change back to "scheduled" deletes the results. `known` contains the results that the user has seen: if the
  // server has more, the change isn't sent.
  const known = seen && change.status === workoutStatus.scheduled ? statsOf(seen) : undefined;
  const changed = { seen, edited: change, complete, known };
  /**
   * Tells whether to send the comments together with the results. If the activity is already completed, an earlier save
   * without a response may have sent the comments. So they are then sent separately.
   */
  const takesComments$ = getCommentsToBeSentList(change.id)(before).length
    ? cardioService.get$(userID, change.id).pipe(
        map(({ status }) => status === workoutStatus.scheduled),
        catchFailure(false),
      )
    : of(false);
  return takesComments$.pipe(
    mergeMap((takesComments) => {
      const waiting = takesComments ? getCommentsToBeSentList(change.id)(before) : [];
      const comments = getCommentsForRequest(change.id)(before);
      const item = { type: commentTypes.DAILY_WORKOUT, attachTo: change.id, attachToUser: userID };
      const find$ = () =>
        commentService
          .haveArrived$(item, User.id(before, true), comments, seen?.numberOfComments ?? 0)
          .pipe(map((isSaved) => (isSaved ? { id: change.id } : undefined)));
      const saved$ = takesComments
        ? cardioService.setWithComments$(userID, changed, comments, { find$ })
        : cardioService.set$(userID, changed).pipe(
            catchError((failure) => {
              if (seen?.status !== workoutStatus.scheduled || !hasResults(change) || !isGone(failure)) throw failure;
              return findOther$(seen, userID, services).pipe(
                mergeMap((id) => cardioService.set$(userID, { ...changed, edited: { ...change, id } })),
              );
            }),
          );
      return saved$.pipe(map((result) => ({ result, waiting })));
    }),
    endForm(services, ({ result, waiting }) => {
      onSaved();
      return concat(
        from(result.id === change.id ? [] : closeScreenOf(change.id, [RouteNames.Cardio], services)),
        from(commentsSaved(change.id, result.id, waiting, userID)),
        celebrate(result),
      );
    }),
  );
};

/** Shows the error and reloads the calendar, because the save may have succeeded without a response. */
const showSaveError = handleServerError(errorUnableToSave, [refreshCalendar()]);

export const changeStatusEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(changeStatus),
    mergeMap(({ payload: { id, data } }) => {
      const userID = services.User.getClientContext(store.getState());
      return of({ ...data, id: Number(id) }).pipe(
        checkConnectionBefore(
          (change) =>
            saveEntry(userID, change, actions, store, services).pipe(
              catchError((failure) =>
                concat(isGone(failure) ? [deleteCardioEntry(change.id)] : [], showSaveError(failure)),
              ),
            ),
          offline.change,
        ),
        showProgress(id),
      );
    }),
  );

/** The watch may have saved its own values in the meantime. They are more exact than those in the form, so keep them. */
const keepMeasured: Complete = (change, { activeCalories, avgHeartRate, maxHeartRate, calories }) => {
  if (!activeCalories && !avgHeartRate && !maxHeartRate) return change;
  return { ...change, activeCalories, avgHeartRate, maxHeartRate, calories: change.calories ?? calories };
};

export const saveInputDataEpic: Epic = (actions, store, services) => {
  const { AppleWatchModule, Cardio, Units, User } = services;
  const { getState } = store;
  return actions.pipe(
    ofType(saveInputData),
    exhaustRepeats(({ payload }) => {
      const id = Number(payload.id);
      const state = getState();
      const userID = User.getClientContext(state);
      const exerciseID = state.cardio.cardioById[id]?.exerciseID;
      const entered = Cardio.convertDataForRequest(prepareDataForRequest(payload.data), Units.units(state), exerciseID);
      const change: CardioChange = { ...entered, id };

      const seen = state.cardio.cardioById[id];
      const isPlanned = seen?.status === workoutStatus.scheduled;
      const isMeasured = AppleWatchModule.getWatchStats(id);
      const complete: Complete = (fields, latest) => ({
        ...(isMeasured ? fields : keepMeasured(fields, latest)),
        ...(isPlanned && isMovedAway({ ...change, date: seen.date }, latest) && { date: seen.date }),
      });
      return of(id).pipe(
        checkConnectionBefore(
          () =>
            saveEntry(userID, change, actions, store, services, complete, () =>
              AppleWatchModule.setWatchStats(id),
            ).pipe(
              // Keep the user's input if the save fails, even if the activity no longer exists.
              catchError(showSaveError),
            ),
          offline.save,
        ),
        showProgress(id),
      );
    }),
  );
};

export const postSaveEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(postSave),
    mergeMap(({ payload: { id, userID } }) => [
      removeRecords(),
      updateCardio(id, userID),
      refreshCalendar(),
      ...closeScreenOf(id, [RouteNames.CardioInputsData], services),
    ]),
  );

export const saveEpics = combineEpics(changeStatusEpic, saveInputDataEpic, postSaveEpic);
