import { EMPTY, map, mergeMap } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import {
  fetchTrainingPlanWorkouts,
  refreshMealPlan,
  refreshProgramAndPhasesAndWorkouts,
  setCurrentTrainingPhase,
  setCurrentTrainingPlan,
} from '@/common/programs/actions';
import { checkPlan, getPlanId } from '@/common/programs/phases';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { catchFailure, isConnected, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { storeMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import { downloadInitData } from '@/feature/signIn/loginSequence/actions';
import {
  fetchUserProgramList,
  refreshProgramsAndPhases,
  userTrainingPlanStoreCurrentUserIDPlan,
  userTrainingPlanStoreCurrentUserProgramIDPlan,
} from '@/feature/training/programs/actions';
import {
  fetchTrainingPlanDataSuccess,
  selectTrainingPlan,
  trainingPlanIsLoading,
} from '@/feature/training/programs/phases/actions';

const getTrainingPlanDataEpic: Epic = (actions, { getState }, { trainingPlanService, User }) =>
  actions.pipe(
    ofType(downloadInitData),
    mergeMap(() => {
      const state = getState();
      const userID = User.id(state);
      return trainingPlanService.getAll$(userID).pipe(
        map((data) => fetchTrainingPlanDataSuccess(data, userID, User.isTrainer(state))),
        catchFailure(),
        untilUserSwitched(actions),
      );
    }),
  );

const getWorkoutDefDataEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(fetchTrainingPlanDataSuccess),
    mergeMap(({ payload: { data } }) => {
      const { plans } = data;
      if (!plans?.length) return [trainingPlanIsLoading(false)];
      const state = getState();
      const userID = User.id(state);
      const planID = checkPlan(plans, state.trainingPlans[userID]?.selectedPlanId) ?? getPlanId(plans);
      return [selectTrainingPlan(planID, userID), fetchTrainingPlanWorkouts(planID ?? undefined)];
    }),
  );

const refreshMealPlanEpic: Epic = (actions, { getState }, { mealPlanService, User }) =>
  actions.pipe(
    ofType(refreshMealPlan),
    mergeMap(() =>
      isConnected().pipe(
        mergeMap((connected) => {
          const userID = User.id(getState());
          return connected ? mealPlanService.get$(userID).pipe(mergeMap((plan) => storeMealPlan(plan, userID))) : EMPTY;
        }),
        catchFailure(),
        startWithEndWith(trainingPlanIsLoading(true), trainingPlanIsLoading(false)),
      ),
    ),
  );

const refreshTrainingPlanEpic: Epic = (actions) =>
  actions.pipe(
    ofType(refreshProgramAndPhasesAndWorkouts),
    mergeMap(() => [fetchUserProgramList(), refreshProgramsAndPhases(true)]),
  );

const setCurrentTrainingPlanEpic: Epic = (actions) =>
  actions.pipe(
    ofType(setCurrentTrainingPlan),
    mergeMap(({ payload: { id, userID } }) => [selectTrainingPlan(id, userID), fetchTrainingPlanWorkouts()]),
  );

const setCurrentTrainingPhaseEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(setCurrentTrainingPhase),
    mergeMap(({ payload: { userProgramID, phaseID } }) => [
      fetchTrainingPlanWorkouts(phaseID),
      userProgramID
        ? userTrainingPlanStoreCurrentUserProgramIDPlan(userProgramID, phaseID)
        : userTrainingPlanStoreCurrentUserIDPlan(User.getClientContext(getState()), phaseID),
      navigateBack(),
    ]),
  );

export const loadEpics = combineEpics(
  getTrainingPlanDataEpic,
  getWorkoutDefDataEpic,
  refreshMealPlanEpic,
  refreshTrainingPlanEpic,
  setCurrentTrainingPlanEpic,
  setCurrentTrainingPhaseEpic,
);
