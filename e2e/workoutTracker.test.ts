import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { logoutUser } from '@/feature/signIn/login/actions';
import { getDailyWorkout, openDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { trackerRouteKey } from '@/feature/training/workoutTracker/routeKeys';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf } from '../sandbox/seed/dailyWorkouts';
import { turn } from './comeBack';
import {
  beyondStandIn,
  closeBrowser,
  type Journey,
  journey,
  kill,
  mainWay,
  putKeyboardAway,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { planToday, replaceFirst } from './todaysWorkout';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const today = getAPIFormattedDate(dayjs());

const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string) => text(page, words).click();
const shows = (page: Page, ...all: string[]) => Promise.all(all.map((words) => text(page, words).waitFor()));
const label = (page: Page, words: string) => page.getByLabel(words, { exact: true }).filter({ visible: true }).last();
const field = (page: Page, place: number) => page.getByRole('textbox').filter({ visible: true }).nth(place);

const enter = async ({ page, open }: Journey, who: 'fullClient' | 'trainer' = 'fullClient') => {
  await open(who);
  await untilHome(page);
  await skipHints(page, people[who].profile.id);
};
const openToday = async (page: Page, title: string) => {
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await press(page, title);
  await shows(page, 'Today', 'Scheduled');
};
const saves = ({ sandbox }: Journey) => sandbox.requests.filter(({ path }) => path.endsWith(dailyWorkoutPaths.set));

/** The phone's alarms for the end of a rest. */
const alarms = (page: Page) =>
  page.evaluate(async () => {
    const scheduled = await (globalThis as any).quillmoorNotifications.getScheduled();
    return scheduled.filter(({ title }: { title: string }) => title === 'Reminder').length;
  });
const clock = (page: Page) => page.getByRole('timer');
const start = async (page: Page, title: string) => {
  await openToday(page, title);
  await press(page, 'START NOW');
  await shows(page, 'Follow each exercise and rest period\nfrom top to bottom.');
};
const startTimer = async (page: Page, length: string) => {
  await page.getByTestId(/nav_bar_timer_view$/).click();
  await press(page, length);
  await clock(page).waitFor();
};

mainWay('a client does today’s workout from the calendar to the summary, with timed rests', () =>
  journey(async (it) => {
    const { page, errors, sandbox } = it;
    const { id, title = '' } = planToday(it);
    await enter(it);
    await start(page, title);
    await field(page, 0).fill('8');
    await field(page, 1).fill('40');

    await startTimer(page, '5 min');
    assert.equal(await alarms(page), 1);
    await label(page, 'Stop the timer').click();
    await clock(page).waitFor({ state: 'detached' });
    await until(async () => (await alarms(page)) === 0, 'no alarm is left of a rest that was ended early');

    await startTimer(page, '5 sec');
    await clock(page).waitFor({ state: 'detached' });
    assert.equal(await page.getByText('Time is up!').count(), 0, 'in front the app rings, and not the phone');

    await press(page, 'Save');
    await shows(page, 'How hard was your workout?');
    await press(page, 'Done');
    await text(page, 'Share').waitFor();
    await label(page, 'Close').click();
    await shows(page, 'Today', 'Completed', 'Set 1', '8 x 40 lbs');
    const [kept] = saves(it).at(-1)?.body.dailyWorkouts ?? [];
    assert.equal(kept.id, id);
    assert.ok(kept.workDuration >= 5 && kept.startTime < kept.endTime);
    await label(page, 'Close').click();
    const ofToday = planOf(sandbox.business, CLARA).filter((item) => item.date === today && item.title === title);
    assert.deepEqual(
      ofToday.map(({ status }) => status),
      ['tracked'],
    );
    assert.deepEqual(errors, []);
  }),
);

test('after a kill without a connection all entries of a workout return, and it is saved once', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const { id, title = '' } = planToday(it);
    await enter(it);
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await text(page, title).waitFor();
    // Opens the workout so that it starts at once.
    const opening = { workoutId: id, autoStartWorkout: true };
    await send(page, navigateTo('WorkoutTracker', opening, trackerRouteKey(id)), getDailyWorkout(id));
    await startTimer(page, '5 min');
    const began = Date.now();
    await field(page, 0).fill('8');
    await field(page, 1).fill('42');
    await untilStored(page);

    const killed = convertToUtc(Date.now());
    const next = await kill(page, context);
    await next.waitForTimeout(3000);
    await next.goto(sandbox.url);
    await clock(next).waitFor();
    const [minutes, seconds] = ((await clock(next).textContent()) ?? '').split(':').map(Number);
    const gone = 300 - minutes * 60 - seconds;
    assert.ok(Math.abs(gone - (Date.now() - began) / 1000) < 5, 'the rest went on while the app was closed');
    assert.deepEqual([await field(next, 0).inputValue(), await field(next, 1).inputValue()], ['8', '42']);

    await context.setOffline(true);
    await press(next, 'Save');
    await next.getByText('Please check your internet connection').waitFor();
    const ended = convertToUtc(Date.now());
    await press(next, 'OK');
    assert.equal(saves(it).length, 0);
    await next.waitForTimeout(3000);
    await context.setOffline(false);
    await next.waitForFunction(() => quillmoorStore.getState().connectivityState.connectivityInfo);
    await press(next, 'Save');
    await shows(next, 'How hard was your workout?');
    await text(next, 'Done').dblclick();
    await text(next, 'Share').waitFor();
    assert.equal(saves(it).length, 1);
    const [kept] = saves(it)[0].body.dailyWorkouts;
    assert.ok(kept.startTime <= killed, 'the workout goes on, and doesn’t begin anew');
    assert.ok(kept.workDuration >= 4, 'the time that the app was closed counts');
    assert.ok(kept.endTime <= ended, 'waiting for the connection doesn’t');
    assert.deepEqual([kept.exercises[0].stats[0].reps, kept.exercises[0].stats[0].weight], [8, 42]);
    await label(next, 'Close').click();
    await shows(next, 'Completed');
    await label(next, 'Close').click();
    // The calendar was rendered behind the workout, and still shows today.
    await next.getByRole('tab', { name: 'Calendar' }).waitFor();
    const isInSight = async () => ((await text(next, title).boundingBox())?.y ?? Infinity) < 800;
    await until(isInSight, "today's workout is in sight", 5000);
  }));

test('in the background the phone rings once, and no data of a discarded workout returns', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { title = '' } = planToday(it);
    await enter(it);
    await start(page, title);
    await startTimer(page, '5 sec');
    await turn(page, 'hidden');
    await page.getByText('Time is up!').waitFor();
    await turn(page, 'visible');
    await clock(page).waitFor({ state: 'detached' });

    await startTimer(page, '5 min');
    await press(page, 'Cancel');
    await shows(page, 'Discard entered data?');
    await press(page, 'Discard');
    await shows(page, 'Scheduled', 'START NOW');
    await until(async () => (await alarms(page)) === 0, 'the alarm is gone with the workout');
    await untilStored(page);
    await page.goto(sandbox.url);
    await page.getByRole('tab', { name: 'Calendar' }).waitFor();
    assert.equal(await text(page, 'Scheduled').count(), 0);
  }));

test('a workout that was only planned to start it now is deleted when it is discarded', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { id } = planToday(it, CLARA);
    await enter(it);
    const opening = { workoutId: id, autoStartWorkout: true, discardSchedule: true };
    await send(page, navigateTo('WorkoutTracker', opening, trackerRouteKey(id)), getDailyWorkout(id));
    await press(page, 'Cancel');
    await press(page, 'Discard');
    await shows(page, 'START NOW');
    await label(page, 'Close').click();
    await until(() => !planOf(sandbox.business, CLARA).some((item) => item.id === id));
    await page.getByRole('tab', { name: 'Calendar' }).waitFor();
  }));

test('changing the results of an old workout keeps its times', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const done = planOf(sandbox.business, CLARA).findLast(
      ({ type, status, date }) => type === 'workoutRegular' && status === 'tracked' && date < today,
    );
    assert.ok(done);
    const times = { startTime: '2026-12-01 17:00:00', endTime: '2026-12-01 17:50:00', workDuration: 2800 };
    Object.assign(dayOf(sandbox.business, CLARA, done), times);
    await enter(it);
    await send(page, openDailyWorkout({ id: done.id }));
    await shows(page, 'Completed');
    await label(page, 'More').click();
    await press(page, 'Edit tracked stats');
    await field(page, 0).fill('11');
    await putKeyboardAway(page);
    await press(page, 'Save');
    await until(() => saves(it).length === 1);
    const kept = dayOf(sandbox.business, CLARA, done);
    assert.deepEqual([kept.startTime, kept.endTime, kept.workDuration], Object.values(times));
    assert.equal(kept.exercises?.[0].stats?.[0].reps, 11);
  }));

test('an exercise that a trainer replaces is replaced in the training phase, too, once the workout is saved', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const item = Object.assign(planToday(it), { fromProgram: false });
    const { workoutID } = item.detail as { workoutID: number };
    const firstOfPhase = () => sandbox.business.workoutDefs.get(workoutID)?.exercises?.[0].def.name;
    const replaced = firstOfPhase();
    await enter(it, 'trainer');
    await send(page, openDailyWorkout({ id: item.id, clientID: CLARA }));
    await press(page, 'START NOW');
    await field(page, 0).fill('9');
    await label(page, `Options of ${replaced}`).click();
    await shows(page, 'How do you wish to edit');
    await press(page, 'Edit in training phase');
    await press(page, 'Substitute');
    await page.getByRole('textbox', { name: 'Search for an exercise' }).last().fill('Romanian Deadlift');
    await press(page, 'Romanian Deadlift');
    await press(page, 'Done');
    await label(page, 'Options of Romanian Deadlift').waitFor();
    // The choice about the phase also survives a restart.
    await untilStored(page);
    await page.goto(sandbox.url);
    await label(page, 'Options of Romanian Deadlift').waitFor();
    assert.equal(await field(page, 0).inputValue(), '9');

    await press(page, 'Save');
    await shows(page, 'How hard was your workout?');
    assert.equal(firstOfPhase(), replaced);
    await untilStored(page);
    await page.goto(sandbox.url);
    await shows(page, 'How hard was your workout?');
    await press(page, 'Done');
    await until(() => firstOfPhase() === 'Romanian Deadlift');
  }));

beyondStandIn('a workout that ends on the watch is handed over to it, with all entries from the phone', () =>
  journey(
    async (it) => {
      const { page, errors } = it;
      const { id, title = '' } = planToday(it);
      await enter(it);
      await start(page, title);
      await page.waitForFunction(
        (workout) => quillmoorStore.getState().workout.workflow[workout].appleWatchConnected,
        id,
      );
      await field(page, 0).fill('12');
      await page.evaluate(() => quillmoorWatch.say({ type: 'companionFinish' }));
      await page.getByRole('tab', { name: 'Calendar' }).waitFor();
      const [[, details, started, seconds]] = await page.evaluate(() =>
        quillmoorWatch.heard.filter(([call]) => call === 'updateWorkoutDetails'),
      );
      const [sent] = JSON.parse(String(details)).dailyWorkouts;
      assert.equal(sent.exercises[0].stats[0].reps, 12);
      assert.ok(Number(started) > 0 && Number(seconds) >= 0);
      assert.equal(await page.evaluate((workout) => quillmoorStore.getState().workout.edit[workout], id), undefined);
      assert.deepEqual(errors, []);
    },
    { hasWatch: true },
  ),
);

test('a workout that couldn’t be loaded can be retried, and a forbidden one can be closed', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { id, title = '' } = planToday(it);
    await enter(it);
    sandbox.faults.refuse[dailyWorkoutPaths.get] = { status: 500 };
    await send(page, openDailyWorkout({ id }));
    await shows(page, 'Something went wrong');
    // The screen loads the workout once more as it opens.
    await untilQuiet(it);
    delete sandbox.faults.refuse[dailyWorkoutPaths.get];
    await press(page, 'TRY AGAIN');
    await shows(page, title, 'Scheduled');
    await label(page, 'Close').click();

    const other = planOf(sandbox.business, CLARA).find((item) => item.type.startsWith('workout') && item.id !== id);
    sandbox.faults.refuse[dailyWorkoutPaths.get] = { status: 403, code: 403 };
    await send(page, openDailyWorkout({ id: other?.id ?? 0 }));
    await shows(page, 'No access');
    await label(page, 'Close').click();
    await page.getByRole('tab', { name: 'Calendar' }).waitFor();
  }));

/** Makes the responses of these paths wait. Returns the function that lets them go on. */
const hold = ({ sandbox: { faults } }: Journey, ...paths: string[]) => {
  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  for (const path of paths) faults.hold[path] = held;
  return () => {
    for (const path of paths) delete faults.hold[path];
    release();
  };
};

test('a workout starts with the trainer’s new exercises, and a saved one isn’t offered again when no response arrives', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { faults } = sandbox;
    const { id, title = '' } = planToday(it);
    await enter(it);
    await openToday(page, title);
    await label(page, 'Close').click();

    const name = replaceFirst(it, id);
    const answerRead = hold(it, dailyWorkoutPaths.get);
    await start(page, title);
    assert.equal(await label(page, `Options of ${name}`).count(), 0);
    answerRead();
    await label(page, `Options of ${name}`).waitFor();

    await field(page, 0).fill('8');
    await putKeyboardAway(page);
    await press(page, 'Save');
    await shows(page, 'How hard was your workout?');
    const answerSave = hold(it, dailyWorkoutPaths.set);
    const isSent = page.waitForRequest((request) => request.url().endsWith(dailyWorkoutPaths.set));
    await press(page, 'Done');
    await isSent;
    const lost = [dailyWorkoutPaths.get, calendarPaths.getList];
    for (const path of lost) faults.refuse[path] = { status: 504 };
    answerSave();
    await text(page, 'Share').waitFor();
    await label(page, 'Close').click();
    await shows(page, 'Something went wrong');
    await label(page, 'Close').click();
    // The calendar's row still has the id from before the save.
    await press(page, title);
    await shows(page, 'Something went wrong');
    assert.equal(await text(page, 'START NOW').count(), 0);
    for (const path of lost) delete faults.refuse[path];
    await press(page, 'TRY AGAIN');
    await shows(page, 'Completed', name);
    assert.equal(saves(it).length, 1);
  }));

test('the next user of the phone has no timer and no alarm of the last one', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { title = '' } = planToday(it);
    await enter(it);
    await start(page, title);
    await startTimer(page, '5 min');
    await send(page, logoutUser());
    await page.getByLabel('Email').waitFor();
    await until(async () => (await alarms(page)) === 0);
    await page.waitForTimeout(6000);
    assert.deepEqual(
      await page.evaluate(() => Object.keys(localStorage).filter((key) => /persisted:timer|workoutTimerId/.test(key))),
      [],
    );
    assert.ok(sandbox);
  }));
