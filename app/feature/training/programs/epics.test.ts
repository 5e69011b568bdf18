import { applyMiddleware, combineReducers, createStore } from 'redux';
import { fetchTrainingPlanWorkouts } from '@/common/programs/actions';
import { getUserProgramsFromState } from '@/common/programs/selectors';
import { DurationType, PlanType, SubscribeType } from '@/common/programs/types';
import { UserProgram } from '@/common/programs/userProgram';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { reloadOpenScreens } from '@/core/requests/actions';
import { isInPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  fetchTrainingPlanList,
  refreshProgramsAndPhases,
  userTrainingPlanStoreCurrentUserIDPlan,
} from '@/feature/training/programs/actions';
import { programsEpic } from '@/feature/training/programs/epics';
import { userProgramsReducer } from '@/feature/training/programs/reducer';
import { ProgramService } from '@/feature/training/programs/service';

const CLARA = stateOf('fullClient').user.userid ?? 0;
const { Phased, OnDemand } = DurationType;
const own = { id: 1, name: 'For Clara', durationType: Phased };
const added = {
  id: 2,
  userProgramID: 20,
  name: 'Mobility',
  durationType: OnDemand,
  subscribeType: SubscribeType.Addon,
};
const core = { id: 3, userProgramID: 30, name: 'Strength', durationType: Phased, subscribeType: SubscribeType.Core };
const phase = (id: number, name = `Phase ${id}`) => ({ id, name, planType: PlanType.Regular });

type Answer = { status?: number; data?: unknown };
const start = (
  phasesOf: (userProgramID?: number) => Answer | Promise<Answer>,
  programs: object[] = [added, own, core],
) => {
  fakeServer(({ url, body }) =>
    url.endsWith('getUserProgramList') ? { data: { programs } } : phasesOf(body.userProgramID),
  );
  const programService = new ProgramService(new RequestService('https://api.test'));
  const selectors = {
    mainTabsFocusedName: () => 'Plans',
    isScreenInRoutes: () => () => false,
    screenParams: () => () => {},
    getSnapshot: () => undefined,
  };
  const NavigationService = { selectors } as any;
  const middleware = createEpicMiddleware(servicesWith({ NavigationService, programService, User, UserProgram }));
  const loaded: (number | undefined)[] = [];
  const loadedInPlace: boolean[] = [];
  const log = (slice = null, action: Action) => {
    if (fetchTrainingPlanWorkouts.match(action)) {
      loaded.push(action.payload.planID);
      loadedInPlace.push(isInPlace(action));
    }
    return slice;
  };
  const state = stateOf('fullClient');
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const store = createStore(
    combineReducers({ ...others, userPrograms: userProgramsReducer, log }),
    { ...state, userPrograms: undefined } as any,
    applyMiddleware(middleware),
  );
  middleware.run(programsEpic);
  const read = () => store.getState() as unknown as RootState;
  return {
    loaded,
    loadedInPlace,
    send: async (...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
    programs: () => getUserProgramsFromState(read(), CLARA),
    phases: (userProgramID?: number) => UserProgram.getPlanDataStatusFromState(read(), CLARA, userProgramID),
  };
};

test("programs are sorted, and an error in the phases of one doesn't affect the others", async () => {
  const app = start((program) => (program === 30 ? { status: 500 } : { data: { plans: [phase(program ?? 10)] } }));
  await app.send(refreshProgramsAndPhases());
  expect(app.programs()).toEqual({ data: [core, own, added], status: { status: 'success' } });
  expect([undefined, 20, 30].map((program) => app.phases(program).status?.status)).toEqual([
    'success',
    'success',
    'error',
  ]);
  // Phases without dates are never selected by default, but the first one is shown.
  expect(app.loaded.sort()).toEqual([10, 20]);
});

test('programs are shown even if no phases can be loaded', async () => {
  const app = start(() => ({ status: 500 }));
  await app.send(refreshProgramsAndPhases());
  expect(app.programs()).toMatchObject({ data: [core, own, added], status: { status: 'success' } });
});

test('programs without a name are sorted among the others', async () => {
  const nameless = { ...added, name: null };
  const app = start(() => ({ data: { plans: [] } }), [nameless, added, core]);
  await app.send(refreshProgramsAndPhases());
  expect(app.programs().data?.map(({ name }) => name)).toEqual(['Strength', '', 'Mobility']);
});

test("a late response doesn't overwrite newer changes", async () => {
  const older = later<Answer>();
  const answers = [older.promise, { data: { plans: [phase(10, 'Renamed')] } }];
  const app = start(() => answers.shift()!);
  await app.send(fetchTrainingPlanList(CLARA), fetchTrainingPlanList(CLARA));
  older.give({ data: { plans: [phase(10, 'Before')] } });
  await app.send();
  expect(app.phases()).toMatchObject({ data: [{ name: 'Renamed' }], status: { status: 'success' } });
});

test("a late response doesn't change the phase that the user has selected in the meantime", async () => {
  const answer = later<Answer>();
  const app = start(() => answer.promise);
  await app.send(fetchTrainingPlanList(CLARA), userTrainingPlanStoreCurrentUserIDPlan(CLARA, 11));
  answer.give({ data: { plans: [phase(10), phase(11)] } });
  await app.send();
  expect([app.phases().selectedPlanID, app.loaded]).toEqual([11, [11]]);
  // After a change without a response, everything is reloaded. The selected phase must stay, so that the user can repeat the
  // change.
  await app.send(reloadOpenScreens());
  expect(app.phases().selectedPlanID).toBe(11);
  // A user who changes a phase continues to work on it.
  await app.send(fetchTrainingPlanList(CLARA));
  expect(app.phases().selectedPlanID).toBe(11);
});

test("a silent reload keeps the scroll position in the workouts, but a manual refresh doesn't", async () => {
  const app = start(() => ({ data: { plans: [phase(10)] } }), [own]);
  await app.send(refreshProgramsAndPhases());
  await app.send(reloadOpenScreens());
  expect(app.loadedInPlace).toEqual([false, true]);
});

test('the current phase stays until it ends, and a phase selected by the user until the end of the day', async () => {
  const dated = (id: number, startDate: string, endDate: string) => ({ ...phase(id), startDate, endDate });
  const plans = [dated(10, '2027-03-01', '2027-03-14'), dated(11, '2027-03-15', '2027-03-28')];
  const app = start(() => ({ data: { plans } }), [own]);
  const reload = async (day: string) => {
    jest.setSystemTime(new Date(`${day}T12:00`));
    await app.send(reloadOpenScreens());
    return app.phases().selectedPlanID;
  };
  jest.useFakeTimers({ doNotFake: ['setTimeout', 'nextTick', 'setImmediate', 'queueMicrotask'] });
  expect(await reload('2027-03-14')).toBe(10);
  expect(await reload('2027-03-15')).toBe(11);
  await app.send(userTrainingPlanStoreCurrentUserIDPlan(CLARA, 10));
  expect(await reload('2027-03-15')).toBe(10);
  expect(await reload('2027-03-16')).toBe(11);
  jest.useRealTimers();
});

test('after another client was selected, no workouts are loaded for the previous one', async () => {
  const answer = later<Answer>();
  const app = start(() => answer.promise);
  await app.send(refreshProgramsAndPhases());
  await app.send(saveSessionUser(12));
  answer.give({ data: { plans: [phase(10)] } });
  await app.send();
  expect(app.loaded).toEqual([]);
});
