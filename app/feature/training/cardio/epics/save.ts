import { catchError, concat, defer, from, map, mergeMap, type Observable, of } from 'rxjs';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { RouteNames } from '@/common/navigation/routeNames';
import { whileInView } from '@/common/user/whileInView';
import { prepareDataForRequest } from '@/common/workouts/cardioInputs';
import { workoutStatus } from '@/common/workouts/types';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { commentsSaved } from '@/feature/community/comments/actions';
import { getCommentsForRequest, getCommentsToBeSentList } from '@/feature/community/comments/selectors';
import { showSummaryCardio } from '@/feature/progress/celebration/actions';
import { getClientSummaryObservable } from '@/feature/progress/celebration/clientSummary';
import { showSummary } from '@/feature/progress/celebration/showSummary';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import {
  brokenRecord,
  cardioMilestone,
  changeStatus,
  postSave,
  removeRecords,
  saveInputData,
  updateCardio,
} from '@/feature/training/cardio/actions';
import { offline, showProgress } from '@/feature/training/cardio/epics/progress';
import type { CardioChange, CardioSaveResult, DailyCardio } from '@/feature/training/cardio/types';

const { errorUnableToSave } = strings.cardio;

/** Saves an activity, and celebrates what that has brought before the save comes to its end. */
const saveEntry = (
  userID: number,
  change: CardioChange,
  actions: ActionStream,
  { getState }: StoreHandle,
  services: Services,
  onSaved: () => void = () => undefined,
) => {
  // Whom the summary is about: a trainer may have turned to another client by the time of the answer.
  const before = getState();
  const statusBefore = before.cardio.cardioById[change.id]?.status ?? workoutStatus.scheduled;

  const celebrate = ({ id, brokenRecord: record, milestone }: CardioSaveResult): Observable<Action> => {
    const records = record ? brokenRecord(record) : removeRecords();
    if (!showSummary(statusBefore, change.status, record && [record])) return of(records, postSave(id, userID));
    const summary = () => getClientSummaryObservable(before, services, [showSummaryCardio(id)], [postSave(id, userID)]);
    return concat(of(records, cardioMilestone(milestone)), defer(summary).pipe(whileInView(actions)));
  };
  /** Comments come with the results. An earlier save, whose answer got lost, may have brought them: then they go alone. */
  const { cardioService } = services;
  const isScheduled$ = cardioService
    .get$(userID, change.id)
    .pipe(map(({ status }) => status === workoutStatus.scheduled));
  const takesComments$ = getCommentsToBeSentList(change.id)(before).length
    ? isScheduled$.pipe(catchFailure(false))
    : of(false);
  return takesComments$.pipe(
    mergeMap((takesComments) => {
      const state = getState();
      const waiting = takesComments ? getCommentsToBeSentList(change.id)(state) : [];
      const saved$ = takesComments
        ? cardioService.setWithComments$(
            userID,
            { ...change, comments: getCommentsForRequest(change.id)(state) },
            { find$: () => isScheduled$.pipe(map((isOpen) => (isOpen ? undefined : { id: change.id }))) },
          )
        : cardioService.set$(userID, change);
      return saved$.pipe(
        mergeMap((result) => {
          onSaved();
          return concat(from(commentsSaved(change.id, result.id, waiting, userID)), celebrate(result));
        }),
      );
    }),
    // An answer may have got lost on the way, so the server has the last word.
    catchError(handleServerError(errorUnableToSave, [refreshCalendar()])),
  );
};

export const changeStatusEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(changeStatus),
    mergeMap(({ payload: { id, data } }) => {
      const userID = services.User.getClientContext(store.getState());
      return of({ ...data, id: Number(id) }).pipe(
        checkConnectionBefore((change) => saveEntry(userID, change, actions, store, services), offline.change),
        showProgress,
      );
    }),
  );

/** The watch may have saved its own figures meanwhile: they are better than what the form knew of them. */
const keepMeasured = <Change extends CardioChange>(change: Change, saved?: DailyCardio): Change => {
  const { activeCalories, avgHeartRate, maxHeartRate, calories } = saved ?? {};
  if (!activeCalories && !avgHeartRate && !maxHeartRate) return change;
  return { ...change, activeCalories, avgHeartRate, maxHeartRate, calories: change.calories ?? calories };
};

export const saveInputDataEpic: Epic = (actions, store, services) => {
  const { AppleWatchModule, Cardio, cardioService, Units, User } = services;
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

      const complete = (): Observable<CardioChange> =>
        AppleWatchModule.getWatchStats(id)
          ? of(change)
          : cardioService.get$(userID, id).pipe(
              map((saved) => keepMeasured(change, saved)),
              catchFailure(change),
            );
      return of(id).pipe(
        checkConnectionBefore(
          () =>
            complete().pipe(
              mergeMap((completed) =>
                saveEntry(userID, completed, actions, store, services, AppleWatchModule.clearStats),
              ),
            ),
          offline.save,
        ),
        showProgress,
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
