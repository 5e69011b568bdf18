import { applyMiddleware, combineReducers, createStore } from 'redux';
import {
  addPlan,
  deletePlan,
  extendPlan,
  fetchTrainingPlanWorkouts,
  saveAsPlan,
  savePlan,
} from '@/common/programs/actions';
import { PlanType, type TrainingPlanPhase } from '@/common/programs/types';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { reloadOpenScreens, showInfo, showPromt } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { strings } from '@/core/strings/strings';
import { fetchTrainingPlanList, userTrainingPlanStoreUserIDPlans } from '@/feature/training/programs/actions';
import {
  fetchTrainingPlanDataSuccess,
  planWorkoutsStoreList,
  selectTrainingPlan,
} from '@/feature/training/programs/phases/actions';
import { changeEpics } from '@/feature/training/programs/phases/epics/change';
import {
  planWorkoutsFiltersReducer,
  planWorkoutsReducer,
  trainingPlanReducer,
} from '@/feature/training/programs/phases/reducer';
import { TrainingPlanService } from '@/feature/training/programs/phases/service';
import { userProgramsReducer } from '@/feature/training/programs/reducer';
import { network } from '@/platform/network/network';

jest.mock('@/platform/network/network');
beforeEach(() => {
  jest.mocked(network.isConnected).mockReturnValue(true);
});

const CLARA = stateOf('fullClient').user.userid ?? 0;
const phase = (id: number, order = 'Next'): TrainingPlanPhase => ({
  id,
  name: `Phase ${id}`,
  planType: PlanType.Regular,
  order,
});

type Answer = { status?: number; data?: object };
const start = (...answers: Answer[]) => {
  // The server leaves out the list of workouts, because the phases have none.
  const known = { code: 0, id: 99, plans: [1, 2, 3].map((one) => phase(one)), total: 0 };
  const sent = fakeServer(() => answers.shift() ?? { data: known });
  const trainingPlanService = new TrainingPlanService(new RequestService('https://api.test'));
  const NavigationService: any = {
    selectors: { getSnapshot: () => ({ routes: [{ key: 'Main' }, { key: 'editPlan' }], index: 1 }) },
  };
  const middleware = createEpicMiddleware(servicesWith({ NavigationService, trainingPlanService, User }));
  const seen: Action[] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const others = Object.fromEntries(Object.keys(stateOf('fullClient')).map((key) => [key, (slice = null) => slice]));
  const store = createStore(
    combineReducers({
      ...others,
      planWorkouts: planWorkoutsReducer,
      planWorkoutsFilters: planWorkoutsFiltersReducer,
      trainingPlans: trainingPlanReducer,
      userPrograms: userProgramsReducer,
      log,
    }),
    stateOf('fullClient') as any,
    applyMiddleware(middleware),
  );
  middleware.run(changeEpics);
  return {
    sent: () => sent.splice(0).map(({ url, body }) => [url.split('/').at(-1), body]),
    chosen: () => (store.getState() as unknown as RootState).trainingPlans[CLARA]?.selectedPlanId,
    send: async (...all: Action[]) => {
      seen.length = 0;
      for (const action of all) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
      return seen.filter(({ type }) => !/PROGRESS|^[A-Z]+_(AS_)?PLAN$/.test(type));
    },
  };
};
const refusal = (code: number, message?: string): Answer => ({ status: 406, data: { code, message } });

test('a phase that overlaps the next one is saved after the user agrees to move the next one', async () => {
  const phases = { data: { plans: [] } };
  const app = start(phases, refusal(1101), phases);
  const save = savePlan({ ...phase(1), name: 'Base' }, false, phase(1));
  const [question] = await saveOn('editPlan', () => app.send(save));
  if (!showPromt.match(question)) throw new Error('Nothing is asked');
  expect(question.payload.title).toBe('End Date Overlaps Next Phase.');
  const [cancel, goOn] = question.payload.buttons ?? [];
  expect(cancel.onPress).toBeUndefined();
  goOn.onPress?.();
  // This save still belongs to the same form, so it closes the form.
  expect((await app.send()).some(({ type }) => type.endsWith('NAVIGATE_BACK'))).toBe(true);
  const saves = app.sent().filter(([path]) => path === 'set');
  expect(saves.map(([, body]) => body.pushNextPlan)).toEqual([false, true]);
});

const { id, ...unnamed } = phase(1);
test.each<[string, Action, Answer, Parameters<typeof showInfo>]>([
  [
    'a start in the previous phase',
    savePlan({ ...phase(1), name: 'Base' }, false, phase(1)),
    refusal(1100),
    ['Start Date Overlaps Previous Phase.', 'Change the start date or shorten previous phase.'],
  ],
  ['an overlap of a new phase', addPlan(unnamed), refusal(1101, 'It ends in Peak'), ['', 'It ends in Peak']],
  [
    'a name that is taken',
    saveAsPlan(phase(1)),
    refusal(20, 'Taken'),
    [undefined, 'Program contains a training phase with this name, please use another.'],
  ],
  [
    'an odd failure',
    savePlan({ ...phase(1), name: 'Base' }, false, phase(1)),
    { status: 400 },
    ['', 'Unable to save training phase.'],
  ],
  [
    'a refusal that comes as an answer',
    addPlan(unnamed),
    { data: { code: 5 } },
    ['', 'Unable to save training phase.'],
  ],
  ['a failed deletion', deletePlan(1, false, null), refusal(5, 'No'), ['', 'Unable to delete training phase.']],
])('%s shows a message, and nothing else happens', async (_case, action, answer, told) => {
  expect(await start(answer).send(action)).toEqual([showInfo(...told)]);
});

test('a phase is extended once after a lost response and another press', async () => {
  const ending = (endDate: string) => ({ ...phase(1), endDate });
  const lost = { status: 500 };
  const app = start(lost, lost, { data: { plans: [ending('2026-02-14')] } });
  await app.send(userTrainingPlanStoreUserIDPlans(CLARA, [ending('2026-01-31')]));
  const [dialog, refresh] = await app.send(extendPlan(1, 2, 'week'));
  expect(showInfo.match(dialog)).toBe(true);
  expect(refresh.type).toContain('REFRESH_PROGRAM');
  expect((await app.send(extendPlan(1, 2, 'week'))).some(showInfo.match)).toBe(false);
  expect(app.sent().map(([path]) => path)).toEqual(['extend', 'getList', 'getList']);

  // The user has seen the new end, so another extension is a new change.
  await app.send(userTrainingPlanStoreUserIDPlans(CLARA, [ending('2026-02-14')]), extendPlan(1, 2, 'week'));
  expect(app.sent().map(([path]) => path)).toEqual(['extend']);
});

test('a copy of a phase is sent once, with the id of the original, and is then selected', async () => {
  const app = start();
  const done = await saveOn('editPlan', () => app.send(saveAsPlan(phase(1)), saveAsPlan(phase(1))));
  expect(app.sent()).toEqual([['saveAs', { id: 1, plan: unnamed }]]);
  expect(app.chosen()).toBe(99);
  expect(done.map(({ type }) => type.replace(/.*@/, ''))).toEqual([
    'NAVIGATE_BACK',
    'FINISH_SPECIFIC_WORKFLOW',
    'SELECT_TRAINING_PLAN',
    'REFRESH_PROGRAM_AND_PHASES_AND_WORKOUTS',
  ]);
});

test('if the selected phase is deleted, the current phase is selected', async () => {
  const app = start();
  await app.send(
    fetchTrainingPlanDataSuccess({ plans: [phase(1), phase(2, 'Previous')] }, CLARA, false),
    userTrainingPlanStoreUserIDPlans(CLARA, [phase(1), phase(2, 'Previous'), phase(3, 'Current')]),
    selectTrainingPlan(1, CLARA),
  );
  await app.send(deletePlan(2, true, null));
  expect(app.chosen()).toBe(1);
  await app.send(deletePlan(1, false, null), deletePlan(0, true, 3));
  expect(app.chosen()).toBe(3);
  const deletions = app.sent().filter(([path]) => path === 'delete');
  expect(deletions.map(([, body]) => body)).toEqual([
    { planid: 2, closeGap: true },
    { planid: 0, closeGap: true, nextPlanID: 3 },
    { planid: 1, closeGap: false },
  ]);
});

test('a phase that is already deleted counts as deleted, also if it was the only one', async () => {
  // The server leaves out the list of phases, because it is empty.
  const app = start({ data: { code: 0 } });
  const actions = await app.send(deletePlan(1, false, null));
  expect(actions).toEqual([selectTrainingPlan(null, CLARA), fetchTrainingPlanList(CLARA)]);
});

test.each([
  ['a workout', {}, 1],
  ['instructions', { instruction: 'Slowly' }, 0],
])('a phase that has got %s meanwhile isn’t deleted', async (_, more, total) => {
  const app = start({ data: { plans: [{ ...phase(1), ...more }] } }, { data: { workouts: [], total } });
  await app.send(userTrainingPlanStoreUserIDPlans(CLARA, [phase(1)]), planWorkoutsStoreList(1, [], 0));
  const actions = await app.send(deletePlan(1, false, null));
  expect(actions).toEqual([
    showInfo('', strings.dialogs.changedMeanwhile),
    fetchTrainingPlanWorkouts(1),
    reloadOpenScreens(),
  ]);
  expect(app.sent().map(([path]) => path)).toEqual(['getList', 'getWorkoutDefList']);
});

test('without a connection nothing is sent', async () => {
  const app = start();
  jest.mocked(network.isConnected).mockReturnValue(false);
  const changes = [
    savePlan({ ...phase(1), name: 'Base' }, false, phase(1)),
    addPlan(unnamed),
    extendPlan(1, 1, 'month'),
    deletePlan(1, true, null),
  ];
  const actions = await app.send(...changes, saveAsPlan(phase(1)));
  expect(actions).toEqual(Array(5).fill(showInfo('', 'Please check your internet connection')));
  expect(app.sent()).toEqual([]);
});
