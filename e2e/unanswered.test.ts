// About: requests, server

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import type { Action } from '@/core/store/action';
import { markThreadRead, setThreadStatus } from '@/feature/community/messenger/actions/threads';
import { messengerPaths } from '@/feature/community/messenger/paths';
import { nutritionPaths } from '@/feature/nutrition/dailyNutrition/paths';
import { deleteBodyStats } from '@/feature/progress/bodyStats/actions';
import { bodyStatsPaths } from '@/feature/progress/bodyStats/paths';
import { deleteGoal, updateGoalProgress } from '@/feature/progress/goals/actions';
import { goalPaths } from '@/feature/progress/goals/paths';
import type { CalendarItemType } from '@/feature/schedule/calendar/types';
import { openClassOfferingDetail } from '@/feature/schedule/classOffering/actions';
import { classOfferingPaths } from '@/feature/schedule/classOffering/paths';
import { moveDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { planOf } from '../sandbox/seed/calendar';
import {
  closeBrowser,
  journey,
  kill,
  rest,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

test('after a lost response changes are done once, no error is shown, and the latest change wins', () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business, faults } = sandbox;
    await open('fullClient');
    await untilHome(page);
    await untilQuiet(it);

    const goals = () => business.goals[CLARA] ?? [];
    const goal = goals().find(({ progress = 0 }) => progress > 0 && progress < 100);
    const workout = planOf(business, CLARA).find(
      ({ type, status }) => type === 'workoutRegular' && status === 'scheduled',
    );
    const measured = planOf(business, CLARA).find(({ type }) => type === 'bodyStat');
    assert.ok(goal && workout && measured);
    const { date } = workout;
    const dayAfter = (days: number) => getAPIFormattedDate(dayjs(date).add(days, 'day'));
    const move = (days: number) =>
      moveDailyWorkout({
        id: String(workout.id),
        type: workout.type as CalendarItemType,
        date,
        newDate: dayAfter(days),
        showInfoBlock: false,
      });
    const progress = (percent: number) => updateGoalProgress(goal.id, CLARA, percent);
    const sets: [string, (wish: number) => Action, () => unknown, [number, number], (wish: number) => unknown][] = [
      [goalPaths.setProgress, progress, () => goal.progress, [60, 70], (percent) => percent],
      [dailyWorkoutPaths.set, move, () => workout.date, [1, 2], dayAfter],
    ];
    for (const [path, wish, now, [first, second], expected] of sets) {
      faults.lose = { [path]: 2 };
      await send(page, wish(first));
      const answered = () =>
        sandbox.requests.filter((one) => one.path === path.slice(path[0] === '/' ? 1 : 0) && one.status === 200);
      await until(() => answered().length === 1, `${path}, lost twice`);
      assert.equal(now(), expected(first));
      // The first of several changes is slow, and the user reverts it in the meantime.
      faults.delay = { [path]: 800 };
      await send(page, wish(second), wish(first), wish(second));
      await until(() => answered().length === 4, `${path}, three wishes`);
      faults.delay = 0;
      assert.equal(now(), expected(second), path);
    }

    // The thread is marked as unread, and opened before the server has confirmed this.
    const thread = [...business.threads.values()].find(({ members }) => members.includes(CLARA));
    assert.ok(thread);
    faults.lose = { [messengerPaths.setStatus]: 1 };
    await send(page, setThreadStatus(thread.id, 'unread'));
    await until(() => faults.lose[messengerPaths.setStatus] === 0);
    await send(page, markThreadRead(thread.id));
    await untilQuiet(it);
    assert.equal(thread.unread[CLARA], 0);

    const removals: [string, Action, () => boolean][] = [
      [goalPaths.delete, deleteGoal(goal.id, CLARA), () => goals().includes(goal)],
      [
        bodyStatsPaths.delete,
        deleteBodyStats(measured.id, measured.date, {}),
        () => planOf(business, CLARA).includes(measured),
      ],
    ];
    for (const [path, wish, isThere] of removals) {
      faults.lose = { [path]: 1 };
      await send(page, wish);
      await until(() => !isThere(), path);
      await untilQuiet(it);
    }
    assert.deepEqual(await page.getByRole('alertdialog').allInnerTexts(), []);
  }));

test("a form that was sent before a kill is restored, and sending it again doesn't duplicate the item", () =>
  journey(async ({ page, context, open, sandbox }) => {
    const { business, faults, requests } = sandbox;
    await open('trainer');
    await page.getByRole('tab', { name: 'Clients' }).click();
    await page.getByPlaceholder('Search').waitFor();
    await page.getByLabel('Add', { exact: true }).last().click();
    await page.getByText('ADD NEW CLIENT', { exact: true }).last().click();
    await page.getByLabel('First name', { exact: true }).fill('Ilse');
    await page.getByLabel('Last name', { exact: true }).fill('Maren');
    await page.getByLabel('Email', { exact: true }).fill('ilse@mail.example.com');
    await untilStored(page);
    faults.delay = { [userPaths.add]: 3000 };
    await page.getByText('Save', { exact: true }).last().click();
    await page.waitForTimeout(500);

    const next = await kill(page, context);
    const count = () => Object.values(business.profiles).filter(({ firstName }) => firstName === 'Ilse').length;
    await until(() => count() === 1, 'the server has the client');
    faults.delay = 0;
    requests.length = 0;
    await next.goto(sandbox.url);
    await until(async () => (await next.getByLabel('First name', { exact: true }).inputValue()) === 'Ilse');
    await next.getByText('Save', { exact: true }).last().click();
    await next.getByLabel('First name', { exact: true }).waitFor({ state: 'detached' });
    assert.equal(count(), 1);
    assert.ok(!requests.some(({ path }) => path === userPaths.add));
  }));

test('the button in the header closes a screen that is waiting for the server', () =>
  journey(async ({ page, open, sandbox: { business, faults } }) => {
    await open('fullClient');
    await untilHome(page);
    await skipHints(page, CLARA);
    const lesson = business.appointments.find(({ eventCategory }) => eventCategory === 'class');
    const days = { startDate: getAPIFormattedDate(), endDate: getAPIFormattedDate() };
    const rows: [path: string, ...ways: Action[]][] = [
      [nutritionPaths.getList, navigateTo('NutritionGraph', days)],
      [classOfferingPaths.get, navigateTo('SeeAllClassScreen'), openClassOfferingDetail(lesson?.id ?? 0)],
    ];
    const wayOut = page.getByRole('button', { name: /^(Back|Close)$/ });
    for (const [path, ...ways] of rows) {
      let answer = () => {};
      faults.hold = {
        [path]: new Promise<void>((resolve) => {
          answer = resolve;
        }),
      };
      await send(page, ...ways);
      await wayOut.waitFor();
      // Wait for the screen's opening animation.
      await rest(page, 500);
      await wayOut.click();
      await wayOut.waitFor({ state: 'detached' });
      answer();
    }
  }));
