import { EMPTY, exhaustMap, mergeMap, of, startWith } from 'rxjs';
import { fetchMorePlanWorkouts, fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { getSelectedPhase } from '@/common/programs/selectors';
import { FetchCount } from '@/common/programs/types';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { planWorkoutsAppendList, planWorkoutsStoreList, planWorkoutsStoreStatus } from '@/feature/planWorkouts/actions';

const load = (
  planID: number,
  start: number,
  count: number,
  state: RootState,
  { trainingPlanService, User }: Services,
) => {
  const store = start ? planWorkoutsAppendList : planWorkoutsStoreList;
  const status = (...args: Parameters<typeof configFetchStatus>) =>
    planWorkoutsStoreStatus(planID, configFetchStatus(...args));
  return trainingPlanService.getWorkoutDefList$(User.id(state), planID, start, count).pipe(
    mergeMap(({ data }) => of(store(planID, data.workouts, data.total), status(Status.Success))),
    answerFailure((failure) => [status(Status.Error, getErrorResponseData(failure)?.code)]),
    startWith(status(Status.Loading)),
  );
};

const fetchPlanWorkoutsListEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(fetchTrainingPlanWorkouts),
    mergeMap(({ payload: { planID, fetchCount } }) => {
      const state = getState();
      const id = planID ?? getSelectedPhase(state, services.User.id(state))?.id;
      return id === undefined ? EMPTY : load(id, 0, fetchCount, state, services);
    }),
  );

/** The end of the list may be reached again while the page is on its way: it is asked for once. */
const fetchMorePlanWorkoutsListEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(fetchMorePlanWorkouts),
    exhaustMap(({ payload: { planID } }) => {
      const { data = [], total } = getState().planWorkouts.byId[planID] ?? { total: 0 };
      return data.length < total ? load(planID, data.length, FetchCount.Additional, getState(), services) : EMPTY;
    }),
  );

export const planWorkoutsEpics = combineEpics(fetchPlanWorkoutsListEpic, fetchMorePlanWorkoutsListEpic);
