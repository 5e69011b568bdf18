import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { BrowserContext, Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf } from '../sandbox/seed/dailyWorkouts';
import {
  closeBrowser,
  isPhone,
  type Journey,
  journey,
  mainWay,
  putKeyboardAway,
  skipHints,
  until,
  untilHome,
} from './journey';
import { fingerOf, glide, middleOf } from './pointers';
import { replaceFirst } from './todaysWorkout';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const today = getAPIFormattedDate(dayjs());
const NAME = 'Short intervals';

const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string) => text(page, words).click();
const shows = (page: Page, ...all: string[]) => Promise.all(all.map((words) => text(page, words).waitFor()));
const control = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const saves = ({ sandbox }: Journey) => sandbox.requests.filter(({ path }) => path.endsWith(dailyWorkoutPaths.set));

/** Plans 40 seconds of lunges, 20 of rest and 40 of squats for today. */
const planToday = ({ sandbox: { business } }: Journey) => {
  const plan = planOf(business, CLARA);
  const item = plan.find(({ type, status }) => type === 'workoutInterval' && status === 'scheduled');
  assert.ok(item);
  business.plans[CLARA] = plan.filter(({ date, type }) => date !== today || !type.startsWith('workout'));
  Object.assign(item, { date: today, title: NAME });
  if (!business.plans[CLARA].includes(item)) business.plans[CLARA].push(item);
  const day = dayOf(business, CLARA, item);
  const entries = day.exercises ?? [];
  const [first, second] = entries.filter(({ def }) => def.recordType === 'endurance');
  const rest = entries.find(({ def }) => def.recordType === 'rest');
  assert.ok(first && second && rest);
  const last = (entry: typeof first, intervalTime: number) => ({
    ...entry,
    def: { ...entry.def, intervalTime, superSetID: 0, supersetType: 'none' as const, sets: 1 },
  });
  day.exercises = [last(first, 40), last(rest, 20), last(second, 40)];
  return { id: item.id, names: [first.def.name, second.def.name] };
};

/** Records the names of all played sounds. */
const listen = (context: BrowserContext) =>
  context.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype;
    const heard: string[] = [];
    Object.assign(globalThis, { heard });
    HTMLMediaElement.prototype.play = function () {
      if (this instanceof HTMLAudioElement) heard.push(this.src.split('/').pop()?.split('.')[0] ?? '');
      return play.call(this);
    };
  });
const hears = (page: Page, ...clips: string[]) =>
  page.waitForFunction(
    // In the phones' bundle a file's name includes its folders.
    (all) => all.every((clip) => (globalThis as any).heard.some((name: string) => name.endsWith(clip))),
    clips,
  );

const openToday = async ({ page, open, context }: Journey) => {
  await listen(context);
  await page.clock.install();
  await open('fullClient');
  await untilHome(page);
  await skipHints(page, CLARA);
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await press(page, NAME);
  await shows(page, 'Today', 'Scheduled');
};
const start = async (page: Page) => {
  await press(page, 'START NOW');
  await shows(page, 'GET READY');
  await control(page, 'Pause').waitFor();
};

mainWay(
  'an interval workout follows the clock and its voice, also while the phone sleeps, and is saved with its times',
  () =>
    journey(
      async (it) => {
        const { page, context, errors } = it;
        const { id, names } = planToday(it);
        await openToday(it);

        // A discarded workout leaves no data behind.
        await start(page);
        await control(page, 'Next exercise').click();
        await shows(page, 'Rest');
        await control(page, 'Stop').click();
        await press(page, 'Discard');
        await shows(page, 'Discard this workout?');
        await press(page, 'Discard');
        await shows(page, 'Today', 'Scheduled');

        await start(page);
        await shows(page, names[0]);
        await hears(page, 'first_up_female', 'for_40_sec_female');
        // The simulated phones have no watch yet.
        if (!isPhone) {
          await page.evaluate(() =>
            quillmoorWatch.say({ type: 'companionStat', message: { bpm: 140, bpmAvg: 131, activeCalories: 12 } }),
          );
          await shows(page, '140');
        }
        await page.clock.fastForward(45_000);
        await shows(page, 'Rest', names[1]);
        await page.clock.fastForward(3_600_000);
        await shows(page, 'Workout Complete!', 'End of workout');

        assert.deepEqual(errors, []);
        // Without a connection the workout can't be saved, but it isn't lost.
        await context.setOffline(true);
        await press(page, 'Just Complete');
        await press(page, 'OK');
        await context.setOffline(false);
        await press(page, 'Save');
        await shows(page, 'How hard was your workout?');
        assert.deepEqual(saves(it), []);
        await control(page, 'Done').click();
        await until(() => saves(it).length);
        const [{ body }] = saves(it);
        const { status, workDuration, intervalProgress, startTime, endTime, trackingStats } = body.dailyWorkouts[0];
        assert.deepEqual([body.dailyWorkouts[0].id, status, workDuration, intervalProgress], [id, 'tracked', 100, 100]);
        // The times are saved in whole seconds.
        assert.ok(Math.abs(dayjs(endTime).diff(startTime, 'second') - 100) <= 1);
        if (!isPhone) assert.equal(trackingStats.stats.avgHeartRate, 131);
      },
      { hasWatch: true },
    ),
);

test('an interval workout that is started before the response arrives runs with the trainer’s new exercises', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { id, names } = planToday(it);
    await openToday(it);
    await control(page, 'Close').click();

    const name = replaceFirst(it, id);
    let answer = () => {};
    sandbox.faults.hold[dailyWorkoutPaths.get] = new Promise<void>((resolve) => {
      answer = resolve;
    });
    await press(page, NAME);
    await press(page, 'START NOW');
    await shows(page, 'GET READY', names[0]);
    answer();
    await control(page, 'Pause').waitFor();
    await shows(page, name);
    assert.equal(await text(page, names[0]).count(), 0);
  }));

test('a run that a kill of the app interrupts continues paused, and can be ended to enter results', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const { names } = planToday(it);
    await openToday(it);
    await start(page);
    // In landscape there is room for the picture, too.
    const upright = page.viewportSize();
    await page.setViewportSize({ width: 844, height: 390 });
    await until(async () => ((await page.locator('video').first().boundingBox())?.height ?? 0) > 120, 'a picture');
    if (upright) await page.setViewportSize(upright);
    await page.clock.fastForward(10_000);
    await control(page, 'Next exercise').click();
    await control(page, 'Next exercise').click();
    await shows(page, names[1]);
    await control(page, 'Lock the screen').click();
    assert.equal(await control(page, 'Pause').count(), 0);
    const finger = await fingerOf(it);
    const from = await middleOf(text(page, 'SWIPE TO UNLOCK'));
    await finger.down(from);
    await glide(it, finger, from, { x: from.x + 80, y: from.y });
    await finger.up();
    await control(page, 'Pause').waitFor();
    await page.clock.runFor(1000);
    await page.close();

    const next = await context.newPage();
    await next.clock.install({ time: Date.now() + 7_200_000 });
    await next.goto(sandbox.url);
    await shows(next, 'Workout Paused', names[1]);
    await control(next, 'Resume').click();
    await next.clock.fastForward(15_000);
    await control(next, 'Stop').click();
    await next.clock.fastForward(600_000);
    await press(next, 'End workout');
    await press(next, 'Enter Stats');
    await next.getByRole('textbox').filter({ visible: true }).first().fill('21');
    await putKeyboardAway(next);
    await press(next, 'Skip');
    await shows(next, 'Discard entered data?');
    await press(next, 'Cancel');
    await press(next, 'Save');
    await control(next, 'Done').click();
    await until(() => saves(it).length);
    const { workDuration, intervalProgress, exercises } = saves(it)[0].body.dailyWorkouts[0];
    assert.ok(workDuration >= 25 && workDuration < 60, `${workDuration} seconds worked`);
    assert.ok(intervalProgress >= 75 && intervalProgress < 100, `${intervalProgress} seconds done`);
    assert.equal(exercises[0].stats[0].reps, 21);

    // The user can do the rest of the workout later.
    await next.getByTestId('test:id/nav_bar_close').click();
    await press(next, 'RESUME');
    await shows(next, 'GET READY', names[1]);
  }));
