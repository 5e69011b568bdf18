import { applyMiddleware, combineReducers, createStore } from 'redux';
import { fetchTrainingPlanWorkouts, refreshMealPlan, setCurrentTrainingPhase } from '@/common/programs/actions';
import { PlanType } from '@/common/programs/types';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { fetchMealPlanDataSuccess } from '@/feature/nutrition/mealPlanner/actions/plan';
import { MealPlanService } from '@/feature/nutrition/mealPlanner/service';
import { downloadInitData } from '@/feature/signIn/loginSequence/actions';
import { loadEpics } from '@/feature/training/programs/phases/epics/load';
import { trainingPlanReducer } from '@/feature/training/programs/phases/reducer';
import { TrainingPlanService } from '@/feature/training/programs/phases/service';
import { userProgramsReducer } from '@/feature/training/programs/reducer';
import { network } from '@/platform/network/network';

jest.mock('@/platform/network/network');

const CLARA = stateOf('fullClient').user.userid ?? 0;

const run = async (action: Action, answer: { status?: number; data?: unknown } = {}, isConnected = true) => {
  jest.mocked(network.isConnected).mockReturnValue(isConnected);
  fakeServer(() => answer);
  const server = new RequestService('https://api.test');
  const middleware = createEpicMiddleware(
    servicesWith({
      mealPlanService: new MealPlanService(server),
      trainingPlanService: new TrainingPlanService(server),
      User,
    }),
  );
  const seen: Action[] = [];
  const log = (slice = null, one: Action) => {
    seen.push(one);
    return slice;
  };
  const others = Object.fromEntries(Object.keys(stateOf('fullClient')).map((key) => [key, (slice = null) => slice]));
  const store = createStore(
    combineReducers({ ...others, trainingPlans: trainingPlanReducer, userPrograms: userProgramsReducer, log }),
    stateOf('fullClient') as any,
    applyMiddleware(middleware),
  );
  middleware.run(loadEpics);
  store.dispatch(action);
  const wasLoading = (store.getState() as unknown as RootState).trainingPlans.isLoading;
  await new Promise((resolve) => setTimeout(resolve, 20));
  return { state: store.getState() as unknown as RootState, seen, wasLoading };
};

const phase = (id: number, order: string, planType: PlanType = PlanType.Regular) => ({ id, name: '', planType, order });

test.each([
  ['the phase that is on', [phase(1, 'Previous'), phase(2, 'Next'), phase(3, 'current')], 3],
  ['the next one during a break', [phase(1, 'Previous'), phase(2, 'Current', 'timeOff'), phase(3, 'Next')], 3],
  ['none when there is none', [], null],
])('signing in chooses %s, and loads its workouts', async (_case, plans, chosen) => {
  const { state, seen } = await run(downloadInitData(), { data: { plans } });
  expect(state.trainingPlans[CLARA]?.selectedPlanId).toBe(chosen);
  const asked = seen.filter(fetchTrainingPlanWorkouts.match).map(({ payload }) => payload.planID);
  expect(asked).toEqual(chosen ? [chosen] : []);
});

test.each([
  ['comes', { data: { id: 4, mealPlanType: 'file' } }, true, 1],
  ['fails', { status: 500 }, true, 0],
  ['is out of reach', {}, false, 0],
])('the loader of a meal plan ends when the plan %s', async (_case, answer, isConnected, stored) => {
  const { state, seen, wasLoading } = await run(refreshMealPlan(), answer, isConnected);
  expect([wasLoading, state.trainingPlans.isLoading]).toEqual([isConnected, false]);
  expect(seen.filter(fetchMealPlanDataSuccess.match)).toHaveLength(stored);
});

test('a phase is chosen in its own program', async () => {
  const own = (await run(setCurrentTrainingPhase(null, 7))).state.userPrograms.trainingPlans;
  expect(own).toEqual({ byUserID: { [CLARA]: { selectedPlanID: 7 } }, byUserProgramID: {} });
  const subscribed = (await run(setCurrentTrainingPhase(20, 7))).state.userPrograms.trainingPlans;
  expect(subscribed).toEqual({ byUserID: {}, byUserProgramID: { 20: { selectedPlanID: 7 } } });
});
