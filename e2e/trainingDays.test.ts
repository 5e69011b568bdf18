// About: workoutTracker, workoutDef, programs, cardio

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { openCardio } from '@/feature/training/cardio/actions';
import { openDailyWorkout, openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { FROM, MODES } from '@/feature/training/workoutTracker/types';
import { planOf } from '../sandbox/seed/calendar';
import { dayOf } from '../sandbox/seed/dailyWorkouts';
import { endCelebration } from './celebration';
import { sleep } from './comeBack';
import {
  closeBrowser,
  type Journey,
  journey,
  putKeyboardAway,
  rest,
  send,
  skipHints,
  until,
  untilHome,
} from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const noon = dayjs().startOf('day').hour(12);
const today = getAPIFormattedDate(noon);

const text = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string) => text(page, words).click();
const shows = (page: Page, ...all: string[]) => Promise.all(all.map((words) => text(page, words).waitFor()));
const close = (page: Page) => page.getByRole('button', { name: 'Close', exact: true }).last().click();

/** The params with which a workout of a training phase opens. */
const ofPlan = {
  mode: MODES.NORMAL,
  from: FROM.FROM_PLAN,
  planId: 602,
  userProgramID: null,
  messageID: null,
  qlUsageInfo: null,
};

const enter = async ({ page, open }: Journey) => {
  await page.clock.install({ time: noon.toDate() });
  await open('fullClient');
  await untilHome(page);
  await skipHints(page, CLARA);
};

test('a client trains offline, leaves without saving, and finds the next phase in the morning', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    const { business } = sandbox;
    const [, build, , taper] = business.ownPhases[CLARA];
    build.endDate = today;
    taper.startDate = getAPIFormattedDate(noon.add(1, 'day'));
    const item = planOf(business, CLARA).find(
      (one) =>
        one.type === 'workoutRegular' &&
        one.status === 'scheduled' &&
        dayOf(business, CLARA, one).exercises?.[0].def.recordType === 'strength',
    );
    assert.ok(item);
    item.date = today;

    await enter(it);
    await page.getByRole('tab', { name: 'Plan', exact: true }).click();
    await shows(page, build.name);
    const row = page.getByRole('button', { name: /min/ }).filter({ visible: true }).first();
    await row.click();
    await shows(page, 'START NOW');
    await close(page);
    await send(page, openDailyWorkout({ id: item.id }));
    await shows(page, 'Today', 'START NOW');
    await close(page);

    await context.setOffline(true);
    await row.click();
    await shows(page, 'START NOW');
    await close(page);
    await send(page, openDailyWorkout({ id: item.id }));
    await press(page, 'START NOW');
    await page.getByRole('textbox').filter({ visible: true }).first().fill('8');
    await putKeyboardAway(page);
    await page.clock.fastForward(40 * 60_000);
    await context.setOffline(false);
    await sleep(page, 1);

    await press(page, 'Save');
    await press(page, 'Done');
    await shows(page, 'Share');
    const { body } = sandbox.requests.findLast(({ path }) => path.endsWith(dailyWorkoutPaths.set)) ?? {};
    const [saved] = body.dailyWorkouts;
    assert.ok(saved.workDuration >= 2400 && saved.workDuration < 3000, `${saved.workDuration} seconds worked`);
    assert.ok(dayjs.utc(saved.endTime).isBefore(noon.add(1, 'hour')), `it has ended at ${saved.endTime}`);
    await close(page);
    await shows(page, 'Yesterday', 'Completed');
    await close(page);
    await shows(page, taper.name);
    await text(page, build.name).waitFor({ state: 'detached' });
  }));

test('leaving a workout while it is being saved needs no confirmation and shows no error', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, faults, pushes } = sandbox;
    await enter(it);
    await until(() => [...business.devices.values()].some(({ userID }) => userID === CLARA));
    const [first, second] = [...business.workoutDefs.values()].filter(({ type }) => type === 'workoutRegular');
    const statusOf = (name?: string) =>
      planOf(business, CLARA).findLast(({ title, date }) => title === name && date === today)?.status;
    /** Starts a workout of the plan and saves it with a slow server. Returns a function that releases the response. */
    const saveLate = async ({ id }: typeof first) => {
      await send(page, openWorkoutDef({ ...ofPlan, id }));
      await press(page, 'START NOW');
      await press(page, 'Save');
      await shows(page, 'How hard was your workout?');
      let answer = () => {};
      faults.hold[dailyWorkoutPaths.set] = new Promise<void>((resolve) => {
        answer = resolve;
      });
      const isSent = page.waitForRequest((request) => request.url().endsWith(dailyWorkoutPaths.set));
      await press(page, 'Done');
      await isSent;
      return () => {
        delete faults.hold[dailyWorkoutPaths.set];
        answer();
      };
    };

    const answerFirst = await saveLate(first);
    const body = 'Your plan has changed';
    pushes.send([CLARA], { title: 'Northside', body, action: { action: PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR } });
    await page.getByRole('alert').filter({ hasText: body }).getByText('Northside').click();
    await page.getByRole('tab', { name: 'Calendar', selected: true }).waitFor();
    answerFirst();
    await shows(page, 'Share');
    await close(page);
    assert.equal(statusOf(first.name), 'tracked');

    const answerSecond = await saveLate(second);
    faults.delay = { [dailyWorkoutPaths.get]: 5000 };
    answerSecond();
    await shows(page, 'Share');
    await close(page);
    await close(page);
    await page.getByRole('tab', { name: 'Calendar', selected: true }).waitFor();
    await rest(page, 6000);
    assert.equal(await page.getByRole('alertdialog').count(), 0);
    assert.equal(statusOf(second.name), 'tracked');
  }));

test('an activity still shows its personal bests after another one was opened over it', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const done = planOf(sandbox.business, CLARA).filter(
      ({ type, status }) => type === 'cardio' && status === 'tracked',
    );
    const exerciseOf = ({ detail }: (typeof done)[number]) => (detail as { exerciseID: number }).exerciseID;
    const last = done.at(-1);
    const other = done.findLast((one) => last && exerciseOf(one) !== exerciseOf(last));
    assert.ok(last && other);
    await enter(it);
    const bests = () => page.getByText('Personal Best To Beat').filter({ visible: true });
    await send(page, openCardio(last.id));
    await bests().waitFor();
    await send(page, openCardio(other.id));
    await rest(page, 1000);
    await bests().waitFor();
    await close(page);
    // Wait for the closing animation of the other activity.
    await rest(page, 1000);
    await bests().waitFor();

    // The saved values are the new personal bests.
    await page.getByRole('button', { name: 'More', exact: true }).last().click();
    await press(page, 'Edit tracked stats');
    await page.getByLabel('Distance').last().fill('987');
    await putKeyboardAway(page);
    await press(page, 'Save');
    await endCelebration(page);
    await shows(page, '987');
  }));
