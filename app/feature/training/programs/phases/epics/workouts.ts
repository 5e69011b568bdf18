import { EMPTY, filter, mergeMap, type Observable, of, startWith, takeUntil } from 'rxjs';
import { fetchMorePlanWorkouts, fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { getSelectedPhase } from '@/common/programs/selectors';
import { FetchCount } from '@/common/programs/types';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import {
  planWorkoutsAppendList,
  planWorkoutsStoreList,
  planWorkoutsStoreStatus,
} from '@/feature/training/programs/phases/actions';
import { getWorkoutFilter } from '@/feature/training/programs/phases/selectors';

type Page = { planID: number; start: number; count: number };

/** The phase that is asked for: the chosen one when none is named. */
const findPlanID = (planID: number | null | undefined, { getState }: StoreHandle, { User }: Services) => {
  const state = getState();
  const userID = User.id(state);
  return planID ?? state.trainingPlans[userID]?.selectedPlanId ?? getSelectedPhase(state, userID)?.id;
};

/** Ends silently when the list is begun anew meanwhile: the page may be one of another filter, or of another order. */
const load = (
  { planID, start, count }: Page,
  actions: ActionStream,
  store: StoreHandle,
  services: Services,
): Observable<Action> => {
  const { trainingPlanService, User } = services;
  const state = store.getState();
  const { equipments, duration, sort } = getWorkoutFilter(state, planID);
  const storePage = start ? planWorkoutsAppendList : planWorkoutsStoreList;
  const status = (value: Status, code?: number) => planWorkoutsStoreStatus(planID, configFetchStatus(value, code));
  const begunAnew = actions.pipe(
    ofType(fetchTrainingPlanWorkouts),
    filter(({ payload }) => findPlanID(payload.planID, store, services) === planID),
  );
  return trainingPlanService
    .getWorkoutDefList$(User.id(state), planID, start, count, { equipments, duration }, sort)
    .pipe(
      mergeMap(({ data }) => of(storePage(planID, data.workouts, data.total), status(Status.Success))),
      answerFailure((failure) => [status(Status.Error, getErrorResponseData(failure)?.code)]),
      startWith(status(Status.Loading)),
      takeUntil(begunAnew),
    );
};

const fetchPlanWorkoutsListEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(fetchTrainingPlanWorkouts),
    mergeMap(({ payload }) => {
      const planID = findPlanID(payload.planID, store, services);
      return planID ? load({ planID, start: 0, count: payload.fetchCount }, actions, store, services) : EMPTY;
    }),
  );

/** The end of the list may be reached again while the page is on its way: it is asked for once. */
const fetchMorePlanWorkoutsListEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(fetchMorePlanWorkouts),
    exhaustRepeats(({ payload: { planID } }) => {
      const { data = [], total } = store.getState().planWorkouts.byId[planID] ?? { total: 0 };
      const page = { planID, start: data.length, count: FetchCount.Additional };
      return data.length < total ? load(page, actions, store, services) : EMPTY;
    }),
  );

export const workoutsEpics = combineEpics(fetchPlanWorkoutsListEpic, fetchMorePlanWorkoutsListEpic);
