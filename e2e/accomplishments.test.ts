/*
 * Checks the badge board in a real browser against the sandbox server. Each test first writes
 * plans and goals straight into the sandbox's data, then opens the app, so that the badges follow
 * from known items. It also makes the sandbox refuse or delay the requests for badges, and reads
 * its log of requests to see what the app asked for.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { openBadgeBoard } from '@/feature/progress/accomplishments/actions';
import { accomplishmentPaths as paths } from '@/feature/progress/accomplishments/paths';
import { openPreviewHabit } from '@/feature/progress/habits/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import type { PlannedItem } from '../sandbox/seed/calendar';
import { endCelebration } from './celebration';
import { closeBrowser, type Journey, journey, mainWay, send, until, untilHome } from './journey';

after(closeBrowser);

/** The path as the sandbox names it, without the leading slash. */
const STATS = paths.getStatsList.slice(1);
const CLARA = people.fullClient.profile.id;
const dateOf = (offset: number) => getAPIFormattedDate(dayjs().add(offset, 'day'));

/**
 * Without "exact", the name "Goal 1" would also match "Goal 10" and "Goal 23" could not be told
 * from longer names. When several elements match, the last one in the document is taken.
 */
const badge = (page: Page, name: string) => page.getByRole('img', { name, exact: true }).last();

type Item = Pick<PlannedItem, 'type' | 'title' | 'date' | 'status'> & { detail?: object };
/** Replaces Clara's generated year of items with these. */
const plan = ({ sandbox: { business } }: Journey, items: Item[]) => {
  const base = { sort: 1, fromProgram: false, numberOfComments: 0, createdBy: { id: CLARA } };
  // The id comes last and follows the position in the list: the first item gets 100, the seventh
  // 106. Tests rely on this to open an item by its id.
  business.plans[CLARA] = items.map((item, index) => ({ ...base, ...item, id: 100 + index }) as PlannedItem);
  business.goals[CLARA] = [];
};
const journal = (offset: number, status: PlannedItem['status']): Item => ({
  type: CalendarItemType.Habit,
  title: 'Journal',
  date: dateOf(offset),
  status,
  detail: { type: 'journal' },
});
const run = (daysAgo: number, distance: number): Item => ({
  type: CalendarItemType.Cardio,
  title: 'Running',
  date: dateOf(-daysAgo),
  status: 'tracked',
  detail: { exerciseID: 137, distance, time: 3600 },
});

mainWay('a client earns a badge on the seventh day of a habit, and it appears among the others', () =>
  journey(async (it) => {
    const { page, sandbox, open } = it;
    // Six completed days, from six days ago until yesterday. Together with today's item, which is
    // still only scheduled, they make seven once it is completed.
    const days = [-6, -5, -4, -3, -2, -1].map((offset) => journal(offset, 'tracked'));
    const workout: Item = {
      type: CalendarItemType.WorkoutRegular,
      title: 'Back',
      date: dateOf(-9),
      status: 'tracked',
      detail: { workoutID: 501 },
    };
    plan(it, [...days, journal(0, 'scheduled')]);
    await open('fullClient');
    await page.getByRole('tab', { name: 'More' }).click();
    await page.getByText('No badges yet').waitFor();

    // These are added only after "No badges yet" has been seen, because they earn badges
    // themselves. Both runs take the same time, so the one with distance 12 is the longest and
    // also the fastest.
    sandbox.business.plans[CLARA].push(...[run(8, 12), run(7, 9)].map((item) => ({ ...item, id: 200 }) as PlannedItem));
    sandbox.business.plans[CLARA].push({ ...workout, id: 300 } as PlannedItem);
    // Today's habit is the seventh item of the plan, hence the id 106.
    await send(page, openPreviewHabit('106', dateOf(0)));
    await page.getByText('COMPLETE', { exact: true }).click();
    await endCelebration(page);
    await page.getByText('Completed', { exact: true }).waitFor();
    await page.goBack();
    await badge(page, 'Journal, 7').waitFor();

    // The board makes a request for each of its five lists, so a refusal shows "Try again" five
    // times. None of them may claim that there are no badges.
    sandbox.faults.refuse[STATS] = { status: 503 };
    await page.getByRole('button', { name: 'Badge Board' }).click();
    const retry = page.getByText('Try again', { exact: true });
    await until(async () => (await retry.count()) === 5);
    assert.equal(await page.getByText('No badges yet').count(), 0);
    // The refusal has to end before the press, or the new requests would fail too. One press is
    // enough to load all five lists again.
    delete sandbox.faults.refuse[STATS];
    await retry.first().click();
    await until(async () => (await retry.count()) === 0);
    await page.getByText('ACTIVITIES', { exact: true }).waitFor();
    const earned = ['Journal, 7', 'Workouts, 1', 'Longest run', 'Fastest run', 'Running, 10'];
    for (const name of earned) await badge(page, name).waitFor();
    const pictures = await Promise.all(
      earned.map((name) =>
        badge(page, name)
          .locator('img')
          .evaluateAll((all) => all.map((one) => one.getAttribute('src'))),
      ),
    );
    // The first picture of each badge must differ from those of the others, so five names give a
    // set of five.
    assert.equal(new Set(pictures.map(([picture]) => picture)).size, earned.length);
    // The badge of an activity also shows the activity's icon.
    assert.deepEqual(
      pictures.map((all) => all.length),
      [1, 1, 1, 1, 2],
    );
  }),
);

test('a trainer sees the badges of the selected client only, and scrolling loads more', () =>
  journey(async (it) => {
    const { page, sandbox, open } = it;
    const { business } = sandbox;
    // Another client of the same trainer, so that both boards can be opened without signing in
    // again.
    const other = Object.values(business.profiles).find(
      ({ id, type, role, trainerID }) =>
        type === 'client' && role === 'fullAccess' && trainerID === people.trainer.profile.id && id !== CLARA,
    );
    assert.ok(other);
    // Goal 1 is achieved on the 1st and goal 23 on the 23rd, so the highest number is the newest.
    // With 10 to a page, 23 goals need three pages.
    business.goals[CLARA] = Array.from({ length: 23 }, (_, index) => ({
      id: index + 1,
      type: 'textGoal',
      text: `Goal ${index + 1}`,
      achieved: `2026-01-${String(index + 1).padStart(2, '0')} 10:00:00`,
    }));
    business.plans[CLARA] = [];
    business.plans[other.id] = [];
    business.goals[other.id] = [];
    await open('trainer');
    await untilHome(page);
    // The delay keeps the answers for the first client on their way while the second board opens.
    // They then arrive late, when they no longer belong to the selected client.
    sandbox.faults.delay = { [STATS]: 800 };
    await send(page, openBadgeBoard(CLARA));
    await page.getByText('GOALS & HABITS').waitFor();
    await send(page, openBadgeBoard(other.id));
    await until(
      () => sandbox.requests.filter(({ path, body }) => path === STATS && body.userID === other.id).length === 5,
    );
    sandbox.faults.delay = {};
    // Longer than the delay of 800, so the late answers have arrived before the absence of their
    // badges is checked.
    await page.waitForTimeout(1200);
    assert.equal(await badge(page, 'Goal 23').count(), 0);
    assert.equal(await page.getByText('No badges yet').count(), 5);

    // Remembers how many requests there are by now, so that those of the first visit aren't
    // counted below.
    const { length } = sandbox.requests;
    await send(page, openBadgeBoard(CLARA));
    // The wheel scrolls whatever is under the pointer, so the pointer has to be on the row of
    // badges first.
    await badge(page, 'Goal 23').hover();
    await until(async () => {
      await page.mouse.wheel(400, 0);
      return badge(page, 'Goal 1').isVisible();
    });
    const pages = sandbox.requests
      .slice(length)
      .flatMap(({ path, body }) =>
        path === STATS && body.category === 'goalHabit' && body.userID === CLARA ? body.start : [],
      );
    // Each page is requested once and in order, and nothing is requested after the third page,
    // which holds the last 3 goals.
    assert.deepEqual(pages, [0, 10, 20]);
  }));
