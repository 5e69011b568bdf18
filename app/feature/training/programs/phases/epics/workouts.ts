import { EMPTY, map } from 'rxjs';
import { fetchMorePlanWorkouts, fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { getSelectedPhase } from '@/common/programs/selectors';
import { FetchCount } from '@/common/programs/types';
import * as User from '@/common/user/selectors';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { pagesEpic } from '@/core/requests/pages';
import type { RootState } from '@/core/store/state';
import {
  planWorkoutsAppendList,
  planWorkoutsStoreList,
  planWorkoutsStoreStatus,
} from '@/feature/training/programs/phases/actions';
import { getWorkoutFilter } from '@/feature/training/programs/phases/selectors';

/** Returns `planID` or, if it is missing, the id of the selected phase. */
const findPlanID = (planID: number | null | undefined, state: RootState) => {
  const userID = User.id(state);
  return planID ?? state.trainingPlans[userID]?.selectedPlanId ?? getSelectedPhase(state, userID)?.id;
};

/**
 * Loads the workouts of a phase page by page. If the first page is loaded again, for example with another filter, the
 * response for a pending page is ignored.
 */
export const workoutsEpics = pagesEpic({
  first: fetchTrainingPlanWorkouts,
  next: fetchMorePlanWorkouts,
  getKey: ({ payload }, state) => findPlanID(payload.planID, state),
  getHeld: (state, { key: planID }) => {
    const { data = [], total } = (planID && state.planWorkouts.byId[planID]) || { total: 0 };
    return { rows: data, total };
  },
  load: ({ asked, key: planID, start }, state, { trainingPlanService }) => {
    if (!planID) return EMPTY;
    const { equipments, duration, sort } = getWorkoutFilter(state, planID);
    const count = fetchTrainingPlanWorkouts.match(asked) ? asked.payload.fetchCount : FetchCount.Additional;
    return trainingPlanService
      .getWorkoutDefList$(User.id(state), planID, start, count, { equipments, duration }, sort)
      .pipe(map(({ data }) => ({ rows: data.workouts, total: data.total })));
  },
  store: ({ isFirst, isLoading, isGivenUp, status, page }, { key: planID }) => {
    if (!planID || isGivenUp) return [];
    const storePage = isFirst ? planWorkoutsStoreList : planWorkoutsAppendList;
    return [
      ...(page ? [storePage(planID, page.rows, page.total ?? 0)] : []),
      planWorkoutsStoreStatus(planID, isLoading ? configFetchStatus(Status.Loading) : status),
    ];
  },
  isOwn: true,
});
