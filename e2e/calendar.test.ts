/*
 * Checks in a browser how the calendar opens, scrolls, loads further days and lets its items be
 * swiped and dragged. The tests read positions from the page with `firstDay`, the loaded range
 * from the app's store with `calendar`, and the outcome of a change from the sandbox server.
 * `plan` replaces the generated data and has to run before the sign-in, so that the app loads the
 * new items. `byHand` offers the same gestures for a finger and a mouse. Many steps wait first for
 * the page to come to rest, because a position measured during a movement would be wrong.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { isDeepStrictEqual } from 'node:util';
import type { Locator, Page } from 'playwright-core';
import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateBack, resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import type { CalendarRange } from '@/feature/schedule/calendar/types';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { attendeeOf } from '../sandbox/seed/appointments';
import type { PlannedItem } from '../sandbox/seed/calendar';
import { bars, closeBrowser, type Journey, journey, mainWay, skipHints, until, untilHome, untilQuiet } from './journey';
import { fingerOf, glide, middleOf, mouseOf, type Pointer, restingMiddleOf } from './pointers';

after(closeBrowser);

const TARA = people.trainer.profile.id;
const CLIENT = people.fullClient.profile.id;
const dateOf = (offset: number) => getAPIFormattedDate(dayjs().add(offset, 'day'));
/**
 * With two visible days, `later` is still shown to the client, while `unseen` lies beyond that.
 */
const [today, tomorrow, later, unseen] = [0, 1, 2, 4].map(dateOf);
/**
 * Builds the accessible label of a day's title, which identifies the day throughout: 2024-01-01
 * gives "Add to Monday, 1 Jan".
 */
const addTo = (date: string) => `Add to ${dayjs(date).format('dddd, D MMM')}`;

const send = (page: Page, ...all: Action[]) =>
  page.evaluate((sent) => {
    for (const action of sent) globalThis.quillmoorStore.dispatch(action);
  }, all);

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, key: 'fullClient' | 'trainer') => {
  await open(key);
  await untilHome(page);
  await skipHints(page, people[key].profile.id);
};

/**
 * Replaces the client's generated year with these items, and an appointment tomorrow at noon. The client sees the items of
 * other users two days in advance.
 */
const plan = (
  { sandbox: { business } }: Journey,
  items: Pick<PlannedItem, 'type' | 'title' | 'date' | 'createdBy'>[],
) => {
  const base = { status: 'scheduled', fromProgram: false, detail: { exerciseID: 1, workoutID: 301 } };
  // The id is one more than the position, so the first item has id 1 and sort 0. The item's own
  // fields come last and override the common ones.
  business.plans[CLIENT] = items.map((item, sort) => ({ ...base, id: sort + 1, sort, ...item }) as PlannedItem);
  business.profiles[CLIENT].settings = { trainingPlanVisibleDay: 2 };
  // One of the trainer's appointments serves as the template, and the others are dropped. The
  // tests can therefore find it as the first element on the server and by its time on the page.
  const appointment = business.appointments.find(({ userID }) => userID === TARA);
  assert.ok(appointment);
  // Noon is local time and is converted for the server, so the page shows 12:00 PM in any time
  // zone.
  const noon = dayjs().add(1, 'day').startOf('day').hour(12);
  const attendents = [attendeeOf(business, CLIENT)];
  business.appointments = [
    { ...appointment, startDate: convertToUtc(noon), endDate: convertToUtc(noon.add(1, 'hour')), attendents },
  ];
};

const byHand = (journey: Journey, pointer: Pointer) => {
  const { page, sandbox } = journey;
  const item = (title: string | RegExp) => page.getByText(title, { exact: true });
  // Lists the days in page order. Days above the visible part have a negative position.
  const days = () =>
    page
      .getByLabel(/^Add to /)
      .evaluateAll((all) => all.map((day) => ({ label: day.ariaLabel, top: day.getBoundingClientRect().top })));
  return {
    item,
    day: (date: string) => page.getByLabel(addTo(date)),
    onServer: (title: string) => sandbox.business.plans[CLIENT].find((one) => one.title === title),
    /** Returns the day that contains the item on the screen. */
    dayOf: async (title: string | RegExp) => {
      // The item belongs to the last day whose title starts above the item's middle. With titles
      // at 100, 300 and 500 and an item at 420, that is the second day.
      const { y } = await middleOf(item(title));
      return (await days()).findLast(({ top }) => top < y)?.label;
    },
    swipe: async (title: string) => {
      const start = await middleOf(item(title));
      await pointer.down(start);
      await glide(journey, pointer, start, { x: start.x - 170, y: start.y });
      await pointer.up();
      // A browser counts a touch right after a swipe as part of the swipe.
      await page.waitForTimeout(400);
    },
    /** Presses an item until it can be dragged, and drops it on a day's title or on another item. */
    drag: async (title: string | RegExp, target: Locator) => {
      const start = await restingMiddleOf(item(title));
      const { y } = await middleOf(target);
      await pointer.down(start);
      // While an item is dragged, a copy follows the pointer, so its title is there twice. Moving
      // before that would scroll or swipe instead of dragging. After the drop, a single title
      // means that the copy is gone.
      await until(async () => (await item(title).count()) === 2);
      // Only the height changes, since the days lie below each other.
      await glide(journey, pointer, start, { x: start.x, y });
      await page.waitForTimeout(300);
      await pointer.up();
      await until(async () => (await item(title).count()) === 1);
    },
  };
};

/** Returns the first visible day and its position. */
const firstDay = (page: Page) =>
  page.getByLabel(/^Add to /).evaluateAll((days, clock) => {
    // Rounding keeps fractions of a pixel from counting as a movement when two results are
    // compared.
    const places = days.map((day) => ({ label: day.ariaLabel, top: Math.round(day.getBoundingClientRect().top) }));
    // Skips titles behind the top bar or within 40 pixels below it, and those below the window.
    // The result is undefined if no title is left. The height of the bar is passed in because code
    // in the page can't see the test's variables.
    return places.find(({ top }) => top > clock + 40 && top < innerHeight);
  }, bars.top);

const calendar = (page: Page) =>
  page.evaluate(() => {
    const { startDate, endDate, isLoadingUp, isLoadingDown } = globalThis.quillmoorStore.getState().calendar;
    return { startDate, endDate, isGrowing: isLoadingUp || isLoadingDown };
  });

/** Scrolls until the calendar contains enough days. Checks at each load that the visible days don't move. */
const scroll = async (page: Page, step: number, isFarEnough: (range: CalendarRange) => boolean) => {
  // The wheel acts on whatever lies under the mouse, so the pointer has to be over the list.
  await page.mouse.move(200, 400);
  const end = Date.now() + 120_000;
  for (let now = await calendar(page); !isFarEnough(now); now = await calendar(page)) {
    assert.ok(Date.now() < end, `no more days come than from ${now.startDate} to ${now.endDate}`);
    // As long as nothing is loading, the list is scrolled in small steps until it asks for more
    // days.
    if (!now.isGrowing) {
      await page.mouse.wheel(0, step);
      await page.waitForTimeout(50);
      continue;
    }
    // The page keeps scrolling for a moment. On a slow machine, this takes longer.
    let place = await firstDay(page);
    // Compares the first day with its position 250 ms earlier, until both are the same. Only then
    // can a later shift be blamed on the new days.
    await until(async () => {
      const before = place;
      await page.waitForTimeout(250);
      place = await firstDay(page);
      return isDeepStrictEqual(place, before);
    });
    assert.ok(place, 'no day is on screen');
    await until(async () => !(await calendar(page)).isGrowing);
    // Gives the page a moment to draw the loaded days. If they were added above without a
    // correction, the visible ones would have moved by now.
    await page.waitForTimeout(100);
    assert.deepEqual(await firstDay(page), place);
  }
};

const isOnToday = async (page: Page) => (await firstDay(page))?.label === addTo(today);

mainWay('the calendar opens on today, even if the browser reports the scrolling late', () =>
  journey(async (it) => {
    const { page } = it;
    // Holds back the browser's own scroll events and sends a substitute half a second later. The
    // script runs before the app's code and listens in the capture phase, so the app doesn't get
    // the original. The substitute isn't trusted and passes the first check, otherwise it would be
    // held back again without end.
    await page.addInitScript(() =>
      addEventListener(
        'scroll',
        (event) => {
          if (!event.isTrusted) return;
          event.stopImmediatePropagation();
          setTimeout(() => event.target?.dispatchEvent(new Event('scroll')), 500);
        },
        true,
      ),
    );
    await enter(it, 'fullClient');
    const { startDate } = await calendar(page);
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByLabel(addTo(today)).waitFor();
    // Must last longer than the half second of delay, so that the late events have reached the
    // calendar. They must not count as the user scrolling towards earlier days.
    await page.waitForTimeout(1500);
    assert.ok(await isOnToday(page));
    assert.equal((await calendar(page)).startDate, startDate, 'earlier days were asked for');
  }),
);

test("on a tablet the calendar also opens on today if it is empty and the first days don't fill the screen", () =>
  journey(async (it) => {
    const { page } = it;
    await page.setViewportSize({ width: 1024, height: 1366 });
    plan(it, []);
    await enter(it, 'fullClient');
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByLabel(addTo(today)).waitFor();
    // By then, further days have been loaded.
    await page.waitForTimeout(1500);
    assert.ok(await isOnToday(page));
  }));

test("while another tab is open the calendar doesn't change, and it keeps its position", () =>
  journey(async (it) => {
    const { page } = it;
    await enter(it, 'fullClient');
    const calendarTab = page.getByRole('tab', { name: 'Calendar' });
    await calendarTab.click();
    const day = page.getByLabel(addTo(today));
    await day.waitFor();
    // The handle stands for this very element. If the calendar drew its days anew, the handle
    // would point to a removed element and no longer be visible, even though the same day is on
    // the screen.
    const drawn = await day.elementHandle();
    // The calendar would mark its hints as seen a moment later. This user has already seen them.
    await page.getByRole('tab', { name: 'Plan' }).click();
    await until(async () => !(await drawn?.isVisible()), 'the browser leaves the hidden tab out');
    await page.waitForTimeout(1500);
    await calendarTab.click();
    await day.waitFor();
    await page.waitForTimeout(200);
    assert.ok(await drawn?.isVisible(), 'the days were drawn anew');
  }));

/**
 * 48 weeks, which are 336 days.
 */
const YEAR = 48 * 7;
/**
 * A negative step scrolls up into the past. The dates are compared as text, which works because
 * they start with the year and have a fixed length.
 */
const ways: [string, step: number, isThere: (range: CalendarRange) => boolean][] = [
  ['back', -1500, ({ startDate }) => startDate <= dateOf(-YEAR)],
  ['ahead', 1500, ({ endDate }) => endDate >= dateOf(YEAR)],
];
for (const [way, step, isThere] of ways) {
  test(`a client scrolls from today a year ${way}, and the visible days don't move while others load`, () =>
    journey(async (it) => {
      const { page, sandbox } = it;
      await enter(it, 'fullClient');
      await page.getByRole('tab', { name: 'Calendar' }).click();
      await until(() => isOnToday(page));
      await untilQuiet(it);
      // Set only after the first loads are done. It makes later loads last long enough for the
      // list to be scrolling when new days arrive.
      sandbox.faults.delay = 600;

      const allRanges = () =>
        sandbox.requests
          .filter(({ path, status }) => path === calendarPaths.getList && status === 200)
          .map(({ body }) => JSON.stringify(body));
      // Remembers how many ranges were loaded on opening, so that `grownRanges` contains just
      // those caused by scrolling. The refused request isn't counted, as its range may be asked
      // for again.
      const { length } = allRanges();
      const grownRanges = () => allRanges().slice(length);
      // After a failed load, scrolling back and forth a little loads again.
      const refusal = { status: 500, times: 1 };
      // The object stays in a variable so that the test can see when the server has used up the
      // refusal.
      sandbox.faults.refuse[calendarPaths.getList] = refusal;
      await page.mouse.move(200, 400);
      await page.mouse.wheel(0, 10 * step);
      await until(() => refusal.times === 0);
      await until(async () => !(await calendar(page)).isGrowing);
      // A fifth of a step in the other direction, so 300 pixels down when scrolling back. This
      // movement makes the calendar load again after the failure.
      await page.mouse.wheel(0, -step / 5);
      await scroll(page, step, isThere);
      const loaded = grownRanges();
      assert.equal(new Set(loaded).size, loaded.length, 'the same days were loaded twice');
      // The calendar ends here.
      await page.mouse.wheel(0, 50 * step);
      await page.waitForTimeout(500);
      assert.equal((await calendar(page)).isGrowing, false);
      // Even 50 steps further, the calendar must not ask for days beyond its end.
      assert.deepEqual(grownRanges(), loaded);

      await page.getByRole('button', { name: 'Today', exact: true }).click();
      await until(() => isOnToday(page));
    }));
}

test('a client can complete, delete and move what the business allows, and a rejected move is undone', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    plan(it, [
      { type: 'habit', title: 'Keep hydrated', date: today, createdBy: { id: TARA } },
      { type: 'workoutRegular', title: 'Push day', date: today, createdBy: { id: TARA } },
      { type: 'cardio', title: 'Evening run', date: today, createdBy: { id: CLIENT } },
      { type: 'workoutRegular', title: 'A surprise', date: unseen, createdBy: { id: TARA } },
    ]);
    await enter(it, 'fullClient');
    await page.getByRole('tab', { name: 'Calendar' }).click();
    const finger = await fingerOf(it);
    const { item, day, onServer, dayOf, swipe, drag } = byHand(it, finger);
    await item('Push day').waitFor();
    // "Push day" is already on the page, so the plan has loaded and the missing item is really
    // hidden. It lies four days ahead and comes from the trainer, while the client sees two days.
    assert.equal(await item('A surprise').count(), 0);
    const plans = sandbox.business.plans[CLIENT];
    // Copies the first item, so it is also planned for today. Id 9 doesn't clash with the ids 1 to
    // 4 from `plan`.
    plans.push({ ...plans[0], id: 9, sort: 9, title: 'Eat slowly' });
    await page.getByRole('button', { name: 'Refresh', exact: true }).tap();
    await item('Eat slowly').waitFor();

    await swipe('Keep hydrated');
    await page.getByLabel('Complete Keep hydrated').tap();
    await until(() => onServer('Keep hydrated')?.status === 'tracked');
    await page.getByRole('button', { name: 'Close', exact: true }).tap();
    await swipe('Evening run');
    await page.getByLabel('Delete Evening run').tap();
    await item('Evening run').waitFor({ state: 'detached' });
    await until(() => !onServer('Evening run'));
    // The trainer created this item, so the client can't delete it, unlike the run the client
    // planned.
    assert.ok(await page.getByLabel('Delete Push day').isDisabled());

    // Within a day, the order of the plan applies.
    await drag('Push day', item('Keep hydrated'));
    // Dropped on another item of the same day, the dragged one ends up below it.
    assert.ok((await middleOf(item('Push day'))).y > (await middleOf(item('Keep hydrated'))).y);
    await drag('Push day', day(tomorrow));
    await until(() => onServer('Push day')?.date === tomorrow);
    // Without `times`, the refusal isn't limited to one request. The item must return to tomorrow,
    // where the previous move put it, and not to its first day.
    sandbox.faults.refuse[dailyWorkoutPaths.set] = { status: 500 };
    await drag('Push day', day(later));
    await page.getByRole('alertdialog').getByRole('button').click();
    await until(async () => (await dayOf('Push day')) === addTo(tomorrow));
    // The client can't drag an appointment with the trainer.
    const appointment = await middleOf(item(/^12:00 PM/));
    // Holds the finger for a second, longer than a drag needs to start. A second title would show
    // that the appointment had been picked up.
    await finger.down(appointment);
    await page.waitForTimeout(1000);
    assert.equal(await item(/^12:00 PM/).count(), 1);
    await finger.up();

    const place = await firstDay(page);
    await item('Push day').tap();
    const preview = page.getByTestId('test:id/workout_preview_name');
    await preview.waitFor();
    await send(page, navigateBack());
    await preview.waitFor({ state: 'detached' });
    await item('Push day').waitFor();
    // Coming back from the preview must leave the list exactly where it was.
    assert.deepEqual(await firstDay(page), place);
  }));

test("in a client's session, a trainer sees everything the client has planned, and can move and delete it", () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      plan(it, [
        { type: 'workoutRegular', title: 'Push day', date: today, createdBy: { id: TARA } },
        { type: 'workoutRegular', title: 'A surprise', date: unseen, createdBy: { id: TARA } },
      ]);
      await enter(it, 'trainer');
      await send(page, saveSessionUser(CLIENT, OPEN_MODE.SWITCH_INTO, CLIENT), resetTo('SessionMain'));
      await page.getByRole('tab', { name: 'Calendar' }).click();
      // Wait, because a row that renders again would end the drag.
      await untilQuiet(it);
      const { item, day, onServer, drag } = byHand(it, mouseOf(it));

      // The trainer may move the appointment that the client couldn't pick up. The server's UTC
      // time is turned into local time before its day is compared, since the two dates can differ.
      await drag(/^12:00 PM/, day(later));
      await until(() => dayjs.utc(sandbox.business.appointments[0].startDate).local().format('YYYY-MM-DD') === later);
      // The button is reached with the keyboard, so no swipe is needed to bring it out.
      await page.getByLabel('Delete Push day').focus();
      await page.keyboard.press('Enter');
      await until(() => !onServer('Push day'));
      // Four days ahead is beyond the client's limit, but the trainer sees the item in the same
      // plan.
      await item('A surprise').waitFor();
    },
    { size: 'tablet' },
  ));
