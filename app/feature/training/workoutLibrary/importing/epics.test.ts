/*
 * Runs the real import epics and services against a fake server and checks what they do when
 * workouts are refused. `copyThree` dispatches one import, lets it run up to a dialog, presses a
 * button and lets it finish. Each case compares the requests sent, the workouts reported as done
 * and whether the phase was reloaded.
 */
import { applyMiddleware, createStore } from 'redux';
import { fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { showInfo, showPromt } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { RefusalCode } from '@/core/server/refusalCodes';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { TrainingPlanService } from '@/feature/training/programs/phases/service';
import { WorkoutDefService } from '@/feature/training/workoutDef/service';
import { importWorkouts } from '@/feature/training/workoutLibrary/importing/actions';
import { importWorkoutsEpics } from '@/feature/training/workoutLibrary/importing/epics';

const PHASE = 601;
const workouts = [1, 2, 3].map((id) => ({ id, name: `Workout ${id}` }));

/** Copies three workouts. The keys of `answers` are the workout's id and the `forceType`, if there is one. */
const copyThree = async (answers: Record<string, { status: number; code?: number }>, press?: string) => {
  // Builds the key for `answers` from the request. Workout 2 gives "2" at first, as an empty
  // `forceType` is filtered out, and "2 replace" when it is sent again to replace. Requests
  // without an entry succeed with 200.
  const requests = fakeServer(({ body: { workoutID, forceType } }) => {
    const { status, code } = answers[[workoutID, forceType].filter(Boolean).join(' ')] ?? { status: 200 };
    return { status, data: { code } };
  });
  const seen: Action[] = [];
  const server = new RequestService('https://api.test');
  const middleware = createEpicMiddleware(
    servicesWith({
      NavigationService: {} as Services['NavigationService'],
      trainingPlanService: new TrainingPlanService(server),
      User,
      workoutDefService: new WorkoutDefService(server),
    }),
  );
  const state = stateOf('fullClient', { planWorkouts: { allIds: [], byId: {} } });
  // A reducer that records every action and never changes the state. The same user therefore stays
  // signed in, which the epic requires before it reloads the phase.
  const log = (held = state, action: Action) => {
    seen.push(action);
    return held;
  };
  const store = createStore(log, applyMiddleware(middleware));
  middleware.run(importWorkoutsEpics);
  // Waits long enough in real time for the fake answers and the actions that follow them.
  const settle = () => new Promise((resolve) => setTimeout(resolve, 30));

  const done: number[] = [];
  const userID = User.id(state);
  store.dispatch(importWorkouts({ planID: PHASE, userID, workouts, onDone: (id) => done.push(id) }));
  await settle();
  // The dialog exists only after the first wait. The import stands still until one of its buttons
  // is pressed.
  const question = seen.find(showPromt.match);
  // Without a `press` no button matches, and the optional calls do nothing.
  question?.payload.buttons?.find(({ text }) => text === press)?.onPress?.();
  // An info dialog also holds up the import, so it is closed whenever there is one.
  seen.find(showInfo.match)?.payload.onPress?.();
  await settle();
  // `copied` lists every request in the order sent, also the refused ones. Only `done` tells which
  // workouts leave the selection.
  return {
    copied: requests.map(({ body }) => [body.workoutID, body.forceType].filter(Boolean).join(' ')),
    done,
    isReloaded: seen.some((action) => fetchTrainingPlanWorkouts.match(action) && action.payload.planID === PHASE),
  };
};

const taken = { status: 406, code: RefusalCode.nameTaken };
/**
 * The same status without a code: the epic then asks nothing, notes the refusal and goes on with
 * the next workout.
 */
const failed = { status: 406 };
const video = { status: 406, code: RefusalCode.videoWorkoutNameTaken };
const all = [1, 2, 3];

// The columns are the name of the case, the server's answers, the button to press, the expected
// requests and the expected finished workouts. In the "Cancel" case the request for 3 is missing,
// because cancelling ends the import before it.
test.each([
  ['copies each workout once', {}, undefined, ['1', '2', '3'], all],
  [
    'keeps both workouts if the trainer wants to keep both',
    { 2: taken },
    'Keep Both',
    ['1', '2', '2 rename', '3'],
    all,
  ],
  ['replaces the workout with the same name', { 2: taken }, 'Replace', ['1', '2', '2 replace', '3'], all],
  [
    'skips a video workout whose name is already used, and continues with the others',
    { 2: video },
    undefined,
    ['1', '2', '3'],
    all,
  ],
  ['stops if the trainer cancels at a name that is already used', { 2: taken }, 'Cancel', ['1', '2'], [1]],
  [
    'keeps a refused workout selected, so that the trainer can try again',
    { 2: failed },
    undefined,
    ['1', '2', '3'],
    [1, 3],
  ],
  [
    "keeps a workout selected if it can't replace the one with the same name",
    { 2: taken, '2 replace': failed },
    'Replace',
    ['1', '2', '2 replace', '3'],
    [1, 3],
  ],
])('%s', async (_case, answers, press, copied, done) => {
  // The phase is reloaded in every case, also after a refusal or a cancel, since workout 1 has
  // been copied by then.
  expect(await copyThree(answers, press)).toEqual({ copied, done, isReloaded: true });
});
