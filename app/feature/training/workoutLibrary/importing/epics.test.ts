import { applyMiddleware, combineReducers, createStore } from 'redux';
import { navigateBack } from '@/common/navigation/actions';
import { fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { PlanType } from '@/common/programs/types';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { showInfo, showPromt } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { RefusalCode } from '@/core/server/refusalCodes';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { TrainingPlanService } from '@/feature/training/programs/phases/service';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import { WorkoutDefService } from '@/feature/training/workoutDef/service';
import { saveSelectedWorkout, selectWorkout } from '@/feature/training/workoutLibrary/importing/actions';
import { importWorkoutsEpics } from '@/feature/training/workoutLibrary/importing/epics';
import { videoWorkoutReducer } from '@/feature/training/workoutLibrary/importing/reducer';
import type { VideoWorkoutState } from '@/feature/training/workoutLibrary/importing/types';

const PHASE = 601;
const workouts = [1, 2, 3].map((id): PlanWorkout => ({ id, name: `Workout ${id}`, type: 'workoutRegular' }));

/** Chooses three workouts and copies them. The answers are given by workout and by what it is forced to. */
const copyThree = async (
  answers: Record<string, { status: number; code?: number }>,
  press?: string,
  screen = 'ImportMasterWorkout',
) => {
  const requests = fakeServer(({ body: { workoutID, forceType } }) => {
    const { status, code } = answers[[workoutID, forceType].filter(Boolean).join(' ')] ?? { status: 200 };
    return { status, data: { code } };
  });
  const seen: Action[] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const userID = stateOf('fullClient').user.userid as number;
  const data = [{ id: PHASE, name: 'Foundation', planType: PlanType.Regular }];
  const trainingPlans = { byUserID: { [userID]: { data } }, byUserProgramID: {} };
  const state = stateOf('fullClient', {
    planWorkouts: { allIds: [], byId: {} },
    userPrograms: { programs: {}, trainingPlans },
  });
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const server = new RequestService('https://api.test');
  const workoutDefService = new WorkoutDefService(server);
  const trainingPlanService = new TrainingPlanService(server);
  const NavigationService: any = { selectors: { currentScreenName: () => screen } };
  const middleware = createEpicMiddleware(
    servicesWith({ NavigationService, trainingPlanService, User, workoutDefService }),
  );
  const reducer = combineReducers({ ...others, videoWorkout: videoWorkoutReducer, log });
  const store = createStore(reducer, state as any, applyMiddleware(middleware));
  middleware.run(importWorkoutsEpics);
  const settle = () => new Promise((resolve) => setTimeout(resolve, 30));

  for (const workout of workouts) store.dispatch(selectWorkout(workout));
  store.dispatch(saveSelectedWorkout(3));
  store.dispatch(saveSelectedWorkout(3));
  await settle();
  const question = seen.find(showPromt.match);
  question?.payload.buttons?.find(({ text }) => text === press)?.onPress?.();
  seen.find(showInfo.match)?.payload.onPress?.();
  await settle();
  const { importWorkout } = (store.getState() as unknown as { videoWorkout: VideoWorkoutState }).videoWorkout;
  return {
    copied: requests.map(({ body }) => [body.workoutID, body.forceType].filter(Boolean).join(' ')),
    left: importWorkout.selectedWorkoutList.map(({ id }) => id),
    isBusy: importWorkout.showProgressBar,
    isReloaded: seen.some((action) => fetchTrainingPlanWorkouts.match(action) && action.payload.planID === PHASE),
    isClosed: seen.some(navigateBack.match),
  };
};

const taken = { status: 406, code: RefusalCode.nameTaken };
const failed = { status: 406 };
const video = { status: 406, code: RefusalCode.videoWorkoutNameTaken };

test.each([
  ['every workout is copied once', {}, undefined, ['1', '2', '3']],
  ['a copy stands beside its namesake', { 2: taken }, 'Keep Both', ['1', '2', '2 rename', '3']],
  ['a copy replaces its namesake', { 2: taken }, 'Replace', ['1', '2', '2 replace', '3']],
  ['a video workout stays, and the others go on', { 2: video }, undefined, ['1', '2', '3']],
])('%s', async (_case, answers, press, copied) => {
  expect(await copyThree(answers, press)).toEqual({ copied, left: [], isBusy: true, isReloaded: true, isClosed: true });
});

test('a screen that has come before the import stays, and the import is free again', async () => {
  expect(await copyThree({}, undefined, 'NotificationCenter')).toMatchObject({ isBusy: false, isClosed: false });
});

/** Each time the first workout is in the phase already. */
test.each([
  ['the trainer stops at a name that is taken', { 2: taken }, 'Cancel', ['1', '2'], true],
  ['what the server fails to copy stays chosen, to be tried again', { 2: failed }, undefined, ['1', '2'], false],
  [
    'so does what cannot replace its namesake',
    { 2: taken, '2 replace': failed },
    'Replace',
    ['1', '2', '2 replace'],
    false,
  ],
])('%s', async (_case, answers, press, copied, isClosed) => {
  expect(await copyThree(answers, press)).toEqual({ copied, left: [2, 3], isBusy: false, isReloaded: true, isClosed });
});
