// About: training

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { deletePlan, savePlan } from '@/common/programs/actions';
import { people } from '@/common/testing/people';
import type { WorkoutExercise } from '@/common/workouts/types';
import type { Action } from '@/core/store/action';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import type { MoveItem } from '@/feature/schedule/calendar/types';
import { loginUser, logoutUser } from '@/feature/signIn/login/actions';
import { deleteCardio, saveInputData } from '@/feature/training/cardio/actions';
import { cardioPaths } from '@/feature/training/cardio/paths';
import { deleteExercise, getExercise, openEditTags, updateTag } from '@/feature/training/exerciseLibrary/edit/actions';
import { exercisePaths } from '@/feature/training/exerciseLibrary/paths';
import { rpeIsSaved } from '@/feature/training/exertion/actions';
import { planWorkoutPaths } from '@/feature/training/programs/phases/paths';
import { addRest, editWorkout, workoutBuilderEditWorkoutDef } from '@/feature/training/workoutBuilder/actions';
import {
  addAndFinishDailyWorkout,
  deleteWorkoutDef,
  getWorkoutDef,
  scheduleDailyWorkouts,
} from '@/feature/training/workoutDef/actions';
import { workoutDefPaths } from '@/feature/training/workoutDef/paths';
import {
  deleteDailyWorkoutCalendar,
  getDailyWorkout,
  insertExerciseAction,
  moveDailyWorkout,
  openDailyWorkout,
  saveDailyWorkoutWithRpe,
  setStatusDailyWorkout,
  startEdit,
} from '@/feature/training/workoutTracker/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { type PlannedItem, planOf } from '../sandbox/seed/calendar';
import { dayOf } from '../sandbox/seed/dailyWorkouts';
import {
  closeBrowser,
  type Journey,
  journey,
  kill,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';

after(closeBrowser);

const [CLARA, TARA, OLIVE] = [people.fullClient, people.trainer, people.owner].map(({ profile }) => profile.id);
/** A workout of Clara's program that only trainers can schedule. */
const BACK = 501;
const dayFromNow = (days: number) => getAPIFormattedDate(dayjs().add(days, 'day'));

/** Signs in as the owner and switches to Clara's account. */
const enter = async (it: Journey) => {
  const { page, open } = it;
  await open('owner');
  await untilHome(page);
  await skipHints(page, OLIVE);
  await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA));
  await untilQuiet(it);
};

const madeOf = ({ detail }: PlannedItem) => (detail as { workoutID?: number } | undefined)?.workoutID;
const isWorkout = ({ type }: PlannedItem) => type === 'workoutRegular';
const daysOf = ({ sandbox }: Journey, workoutID: number) =>
  planOf(sandbox.business, CLARA).filter((item) => madeOf(item) === workoutID);

/** Moves the clock forward by an hour without running the timers, like a sleeping phone. */
const sleep = (page: Page) =>
  page.evaluate(() => {
    const { now } = Date;
    Date.now = () => now() + 3_600_000;
  });

type Save = {
  what: string;
  path: string;
  /** Opens the record and changes a part of it. */
  edit: () => Promise<unknown>;
  save: () => Promise<unknown>;
  /** A colleague's changes: after the record was opened, and between two attempts to save it. */
  theirs: [() => void, () => void];
  /** The changes that must be in the final record, starting with the user's own. */
  isThere: (() => boolean)[];
};

test("a colleague's changes while a form is open, or between two attempts to save it, are kept beside the user's own", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, faults, requests } = sandbox;
    await enter(it);

    const exerciseNamed = (name: string) => {
      const exercise = [...business.exercises.values()].find((one) => one.name === name);
      assert.ok(exercise, name);
      return exercise;
    };
    const add = (exercises: WorkoutExercise[] | undefined, name: string) =>
      exercises?.push({ def: { ...exerciseNamed(name), sets: 1 }, dailyExerciseID: exerciseNamed(name).id, stats: [] });
    const has = (exercises: WorkoutExercise[] | undefined, name: string) =>
      exercises?.filter(({ def }) => [def.name, `${def.name} ${def.intervalTime}`].includes(name)).length === 1;

    const definition = (id: number) => business.workoutDefs.get(id)?.exercises;
    const regular = planOf(business, CLARA).filter(
      (item) => isWorkout(item) && !['301', '302'].includes(`${madeOf(item)}`),
    );
    const [planned, other] = regular.filter(({ status }) => status === 'scheduled');
    const done = regular.find(({ status }) => status === 'tracked');
    assert.ok(planned && other && done);
    const day = (item: PlannedItem) => dayOf(business, CLARA, item).exercises;
    const ofBoth = madeOf(other) ?? 0;

    /** Two exercises that are neither in the workout nor in the user's own change. */
    const [FIRST, SECOND, OWN] = ['Wall Sit', 'Dead Hang', 'Rest 25'];
    const ofExercises = (what: string, path: string, list: () => WorkoutExercise[] | undefined, own = OWN) => ({
      what,
      path,
      theirs: [() => add(list(), FIRST), () => add(list(), SECOND)] as Save['theirs'],
      isThere: [own, FIRST, SECOND].map((name) => () => has(list(), name)),
    });
    const built = (open: Action) => ({
      edit: async () => {
        await send(page, open);
        await page.waitForFunction(() => quillmoorStore.getState().workoutBuilder.workout.data.length);
        await send(page, addRest(25));
      },
      save: () => page.getByRole('button', { name: 'Save', exact: true }).last().click(),
    });

    const phase = () => business.ownPhases[CLARA][0];
    const seen = { ...phase() };
    const custom = [...business.exercises.values()].find(({ isCustom }) => isCustom);
    assert.ok(custom);
    const tag = (name: string, type: 'equipment' | 'movement') => ({ name, type, label: name });
    const hasTag = (name: string) => () =>
      business.exercises.get(custom.id)?.tags?.some((one) => one.name === name) ?? false;

    const saves: Save[] = [
      {
        ...ofExercises('a plan’s workout', workoutDefPaths.set, () => definition(BACK)),
        ...built(workoutBuilderEditWorkoutDef({ workoutId: BACK, trainingPlanID: 602 })),
      },
      {
        ...ofExercises('a day’s workout', dailyWorkoutPaths.set, () => day(planned)),
        ...built(editWorkout({ workoutId: planned.id, mode: 'saveDailyWorkout' })),
      },
      {
        ...ofExercises('a day’s workout with its plan’s', workoutDefPaths.set, () => definition(ofBoth)),
        ...built(editWorkout({ workoutId: other.id, mode: 'saveDailyAndDef' })),
      },
      {
        ...ofExercises('results', dailyWorkoutPaths.set, () => day(done), 'Crunch'),
        edit: async () => {
          await send(page, getDailyWorkout(done.id));
          await page.waitForFunction((id) => quillmoorStore.getState().workout.data.byId[id], done.id);
          const data = await page.evaluate((id) => quillmoorStore.getState().workout.data.byId[id], done.id);
          const selectedExercises = [{ ...exerciseNamed('Crunch'), listTrackingId: 'own' }];
          await send(page, startEdit(done.id, data), insertExerciseAction({ id: done.id, selectedExercises }));
        },
        save: async () => {
          const dailyWorkouts = await page.evaluate(
            (id) => quillmoorStore.getState().workout.edit[id].structural,
            done.id,
          );
          await send(page, saveDailyWorkoutWithRpe({ data: { dailyWorkouts }, status: 'tracked' }));
        },
      },
      {
        what: 'a phase',
        path: planWorkoutPaths.set,
        edit: async () => undefined,
        save: () => send(page, savePlan({ ...seen, name: 'Base' }, false, seen)),
        theirs: [
          () => Object.assign(phase(), { instruction: 'Slowly' }),
          () => Object.assign(phase(), { planType: 'timeOff' }),
        ],
        isThere: [
          () => phase().name === 'Base',
          () => phase().instruction === 'Slowly',
          () => phase().planType === 'timeOff',
        ],
      },
      {
        what: 'the tags of an exercise',
        path: exercisePaths.set,
        edit: async () => {
          await send(page, getExercise(custom.id));
          await page.waitForFunction((id) => {
            const { currentExercise } = quillmoorStore.getState().manageExercise;
            return currentExercise.id === id && currentExercise.originalTags;
          }, custom.id);
          await send(page, openEditTags(custom.id), updateTag('equipment', 'sled'));
        },
        save: () => page.getByText('Save', { exact: true }).last().click(),
        theirs: [
          () => custom.tags?.push(tag('chains', 'equipment')),
          () => business.exercises.get(custom.id)?.tags?.push(tag('pull', 'movement')),
        ],
        isThere: ['sled', 'chains', 'pull'].map(hasTag),
      },
    ];
    const lost: string[] = [];
    for (const { what, path, edit, save, theirs, isThere } of saves) {
      await edit();
      theirs[0]();
      requests.length = 0;
      faults.refuse = { [path]: { status: 503, times: 1 } };
      await save();
      await until(() => requests.some(({ status }) => status === 503), `${what} is saved`);
      theirs[1]();
      await sleep(page);
      await untilQuiet(it);
      lost.push(
        ...['own', 'before', 'between'].filter((_, index) => !isThere[index]()).map((one) => `${what}: ${one}`),
      );
    }
    assert.deepEqual(lost, []);
    assert.deepEqual(await page.getByRole('alertdialog').allInnerTexts(), []);
  }));

test("after a save whose response was lost, repeating it doesn't undo other users' later corrections", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, faults, requests } = sandbox;
    await enter(it);
    const all = planOf(business, CLARA);
    const done = all.find((item) => isWorkout(item) && item.status === 'tracked' && getReps(item));
    const planned = all.find((item) => isWorkout(item) && item.status === 'scheduled');
    const activity = all.find((item) => item.type === 'cardio' && item.status === 'tracked');
    assert.ok(done && planned && activity);
    function getReps(item: PlannedItem) {
      return dayOf(business, CLARA, item).exercises?.[0].stats?.find(({ reps }) => reps);
    }
    const results = activity.detail as { calories?: number };
    const phase = () => business.ownPhases[CLARA][0];
    const seen = { ...phase() };
    const { id, date } = planned;

    type Correction = {
      what: string;
      path: string;
      save: () => Promise<unknown>;
      correct: () => void;
      get: () => unknown;
    };
    const corrections: Correction[] = [
      {
        what: 'results',
        path: dailyWorkoutPaths.set,
        save: async () => {
          await send(page, getDailyWorkout(done.id));
          await page.waitForFunction((one) => quillmoorStore.getState().workout.data.byId[one], done.id);
          const [workout] = await page.evaluate((one) => quillmoorStore.getState().workout.data.byId[one], done.id);
          const edited = structuredClone(workout);
          Object.assign(edited.exercises?.[0].stats?.[0] ?? {}, { reps: 31 });
          await send(page, startEdit(done.id, [workout]));
          await send(page, saveDailyWorkoutWithRpe({ data: { dailyWorkouts: [edited] }, status: 'tracked' }));
        },
        correct: () => Object.assign(getReps(done) ?? {}, { reps: 13 }),
        get: () => getReps(done)?.reps,
      },
      {
        what: 'an activity',
        path: cardioPaths.set,
        save: () => send(page, saveInputData(activity.id, { calories: 310, status: 'tracked' })),
        correct: () => Object.assign(results, { calories: 130 }),
        get: () => results.calories,
      },
      {
        what: 'a workout’s day',
        path: dailyWorkoutPaths.set,
        save: () => {
          const item = { id, date, newDate: dayFromNow(20), type: planned.type, showInfoBlock: false };
          return send(page, moveDailyWorkout(item as MoveItem));
        },
        correct: () => Object.assign(planned, { date: dayFromNow(21) }),
        get: () => planned.date,
      },
      {
        what: 'a phase’s days',
        path: planWorkoutPaths.set,
        save: () => send(page, savePlan({ ...seen, name: 'Base', startDate: dayFromNow(-90) }, false, seen)),
        correct: () => Object.assign(phase(), { startDate: dayFromNow(-91) }),
        get: () => phase().startDate,
      },
    ];
    const undone: string[] = [];
    for (const { what, path, save, correct, get } of corrections) {
      requests.length = 0;
      faults.lose = { [path]: 1 };
      const before = get();
      await save();
      await until(() => requests.some(({ status }) => status === 504), `${what}: the answer is lost`);
      assert.notEqual(get(), before, `${what}: the save has arrived`);
      correct();
      const corrected = get();
      await sleep(page);
      await untilQuiet(it);
      if (get() !== corrected) undone.push(`${what}: ${get()}`);
    }
    assert.deepEqual(undone, []);
    assert.deepEqual(await page.getByRole('alertdialog').allInnerTexts(), []);
  }));

test('a workout that the client has completed keeps its results, even if a trainer removes the day from the plan', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    const plan = (...dates: string[]) => {
      const seen = daysOf(it, BACK).map(({ date }) => date);
      return send(page, scheduleDailyWorkouts({ workoutID: BACK, dates, seen, userID: CLARA, planId: 602 }));
    };
    const read = async (count: number) => {
      await send(page, getWorkoutDef({ id: BACK, planId: 602 }));
      await page.waitForFunction(
        ([id, wanted]) => quillmoorStore.getState().scheduledWorkouts.planned[id]?.dailyWorkouts.length === wanted,
        [BACK, count],
      );
    };
    await plan(dayFromNow(0), dayFromNow(1), dayFromNow(2));
    await until(() => daysOf(it, BACK).length === 3);
    await untilQuiet(it);
    await read(3);

    // Today's workout is completed, and another user has deleted tomorrow's.
    const [today, tomorrow] = daysOf(it, BACK);
    today.status = 'tracked';
    const all = planOf(sandbox.business, CLARA);
    all.splice(all.indexOf(tomorrow), 1);
    await plan(dayFromNow(4));
    await until(() => daysOf(it, BACK).some(({ date }) => date === dayFromNow(4)), 'the new day is planned');
    await untilQuiet(it);
    assert.deepEqual(
      daysOf(it, BACK).map(({ date, status }) => [date, status]),
      [
        [dayFromNow(0), 'tracked'],
        [dayFromNow(4), 'scheduled'],
      ],
    );
    await page
      .getByRole('alertdialog')
      .getByText(/in the meantime/)
      .waitFor();
    await page.getByText('OK', { exact: true }).click();

    // The same from a calendar that still shows the workout as scheduled.
    const [, last] = daysOf(it, BACK);
    last.status = 'tracked';
    const activity = planOf(sandbox.business, CLARA).find((one) => one.type === 'cardio' && one.status === 'scheduled');
    assert.ok(activity);
    activity.status = 'tracked';
    const { id, date, type } = last;
    const move = { id, date, newDate: dayFromNow(5), type, showInfoBlock: false } as MoveItem;
    for (const change of [moveDailyWorkout(move), deleteDailyWorkoutCalendar(id), deleteCardio(activity.id)]) {
      await send(page, change);
      await page
        .getByRole('alertdialog')
        .getByText(/in the meantime/)
        .waitFor();
      await page.getByText('OK', { exact: true }).click();
    }
    assert.ok([last, activity].every((one) => planOf(sandbox.business, CLARA).includes(one)));
    assert.equal(last.date, date);
  }));

test('results that a client is entering are saved, although the trainer removes the workout in the meantime', () =>
  journey(async (it) => {
    const { page, sandbox, open, join } = it;
    await open('fullClient');
    await untilHome(page);
    await untilQuiet(it);
    const plan = () => planOf(sandbox.business, CLARA);
    const planned = plan().find((item) => item.type === 'workoutRegular' && item.status === 'scheduled');
    assert.ok(planned);
    const { id, date } = planned;
    await send(page, openDailyWorkout({ id }));
    await page.waitForFunction((one) => quillmoorStore.getState().workout.data.byId[one], id);
    const [workout] = await page.evaluate((one) => quillmoorStore.getState().workout.data.byId[one], id);
    await send(page, startEdit(id, [workout]));

    const trainer = await join('owner');
    await send(trainer, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA));
    await untilQuiet(it);
    await send(trainer, deleteDailyWorkoutCalendar(id));
    await until(() => !plan().some((item) => item.id === id), 'the trainer has deleted it');
    await untilQuiet(it);

    const [edited] = await page.evaluate((one) => quillmoorStore.getState().workout.edit[one].structural, id);
    const exercises = edited.exercises?.map((entry) => ({ ...entry, stats: [{ setID: 1, reps: 31 }] }));
    const dailyWorkouts = [{ ...edited, exercises }];
    const data = { data: { dailyWorkouts }, status: 'tracked', commentType: 'dailyWorkout' } as const;
    await send(page, rpeIsSaved({ attachTo: id, value: 7, comment: '', data }));
    const isDone = (item: PlannedItem) => item.date === date && madeOf(item) === madeOf(planned);
    await until(() => plan().some(isDone), 'the results are there');
    await untilQuiet(it);
    const kept = plan().filter(isDone);
    assert.deepEqual(
      kept.map((item) => [item.status, dayOf(sandbox.business, CLARA, item).exercises?.[0].stats?.[0].reps]),
      [['tracked', 31]],
    );
    assert.deepEqual(await page.getByRole('alertdialog').allInnerTexts(), []);
  }));

test('deleting a workout that another user has already deleted also removes it here', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    await enter(it);
    const all = planOf(business, CLARA);
    const take = (isWanted: (item: PlannedItem) => boolean) => {
      const [item] = all.splice(
        all.findIndex((one) => one.status === 'scheduled' && isWanted(one)),
        1,
      );
      return item.id;
    };
    const [phase] = business.ownPhases[CLARA].splice(-1);
    const custom = [...business.exercises.values()].find(({ isCustom }) => isCustom);
    assert.ok(custom && phase);
    business.exercises.delete(custom.id);
    business.workoutDefs.delete(BACK);
    const removals = [
      deletePlan(phase.id, false, null),
      deleteExercise(custom.id),
      deleteWorkoutDef(BACK, null),
      deleteDailyWorkoutCalendar(take(isWorkout)),
      deleteCardio(take(({ type }) => type === 'cardio')),
    ];
    for (const removal of removals) {
      await send(page, removal);
      await untilQuiet(it);
      assert.deepEqual(await page.getByRole('alertdialog').allInnerTexts(), [], removal.type);
    }
  }));

test("workouts that are waiting to be scheduled at a sign-out aren't scheduled by the next trainer", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { faults, requests } = sandbox;
    await enter(it);
    faults.delay = { [dailyWorkoutPaths.set]: 1500 };
    const dates = [1, 2, 3].map(dayFromNow);
    await send(page, scheduleDailyWorkouts({ workoutID: BACK, dates, seen: [], userID: CLARA, planId: 602 }));
    await page.waitForTimeout(500);
    await send(page, logoutUser());
    await page.getByLabel('Email').waitFor();
    await send(page, loginUser({ email: 'tara@northside.example.com', password: 'demo', groupId: null }));
    await until(() => requests.some(({ userID }) => userID === TARA), 'the next trainer is there');
    await untilQuiet(it);
    const planned = requests.filter(({ path }) => path === dailyWorkoutPaths.set);
    assert.deepEqual(
      planned.map(({ userID }) => userID),
      [OLIVE],
    );
    assert.equal(await page.getByText('Done', { exact: true }).count(), 0);
  }));

test('a workout added as completed exists once after a kill before the response, and can be added again', () =>
  journey(async (it) => {
    const { page, context, open, sandbox } = it;
    await open('fullClient');
    await untilHome(page);
    await untilQuiet(it);
    const wish = addAndFinishDailyWorkout({ workoutID: BACK, date: dayFromNow(-1) });
    const count = () => daysOf(it, BACK).length;
    sandbox.faults.delay = { [dailyWorkoutPaths.set]: 3000 };
    await send(page, wish);
    await untilStored(page);

    const next = await kill(page, context);
    await until(() => count() === 1, 'the server has it');
    sandbox.faults.delay = 0;
    await next.goto(sandbox.url);
    await untilHome(next);
    const again = { ...it, page: next };
    await untilQuiet(again);
    await send(next, wish);
    await untilQuiet(again);
    assert.equal(count(), 1);
    await send(next, wish);
    await until(() => count() === 2, 'the second one is there');
  }));

test('a workout that is marked as not completed and then as completed stays completed, even if the first request arrives later', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    const done = planOf(sandbox.business, CLARA).findLast((item) => isWorkout(item) && item.status === 'tracked');
    assert.ok(done);
    await send(page, getDailyWorkout(done.id));
    await page.waitForFunction((id) => quillmoorStore.getState().workout.data.byId[id], done.id);
    const dailyWorkouts = await page.evaluate((id) => quillmoorStore.getState().workout.data.byId[id], done.id);
    const [value, comment] = [7, 'Harder than it looks'];
    const data = { data: { dailyWorkouts }, status: 'tracked', commentType: 'dailyWorkout' } as const;
    sandbox.faults.refuse = { [dailyWorkoutPaths.setStatus]: { status: 503, times: 1 } };
    await send(
      page,
      setStatusDailyWorkout({ id: done.id, status: 'scheduled' }),
      rpeIsSaved({ attachTo: done.id, value, comment, data }),
    );
    const { requests } = sandbox;
    await until(() => requests.some(({ path, status }) => path === dailyWorkoutPaths.setStatus && status === 200));
    await untilQuiet(it);
    assert.equal(done.status, 'tracked');
    assert.equal((done.detail as { rpe?: number }).rpe, value);

    // A completed workout of a program may get a new id, which was in the lost response.
    const planned = planOf(sandbox.business, CLARA).find((item) => isWorkout(item) && item.status === 'scheduled');
    assert.ok(planned);
    sandbox.faults.lose = { [dailyWorkoutPaths.setStatus]: 1 };
    await send(page, setStatusDailyWorkout({ id: planned.id, status: 'tracked' }));
    await until(() => requests.some(({ status }) => status === 504), 'the answer is lost');
    planned.id = 999_999;
    await untilQuiet(it);
    assert.deepEqual(await page.getByRole('alertdialog').allInnerTexts(), []);
  }));
