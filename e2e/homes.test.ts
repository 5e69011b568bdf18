// About: clientHome, thingsToDo, digitalPasses

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { convertToUtc, DisplayDateDateFormat, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { accomplishmentPaths } from '@/feature/progress/accomplishments/paths';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { attendeeOf } from '../sandbox/seed/appointments';
import type { PlannedItem } from '../sandbox/seed/calendar';
import { closeBrowser, type Journey, journey, mainWay, skipHints, until, untilHome, untilQuiet } from './journey';
import { glide, middleOf, mouseOf } from './pointers';
import { scan } from './scanner';

// Drives a client's home screen in a browser and compares it with the sandbox business behind it.
// Tests that need particular data change the business or set a fault first and only then sign in
// through `enter`, so that the first load already sees the change. Dates are counted from today,
// because the screen opens on the current day. Most checks read texts and positions on the page;
// the deletion of an item is also checked in the business itself.
after(closeBrowser);

const CLIENT = people.fullClient.profile.id;
/**
 * Counts in days from today, so `dateOf(40)` is the day that 40 presses of Next lead to.
 */
const dateOf = (offset: number) => getAPIFormattedDate(dayjs().add(offset, 'day'));

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, sandbox }: Journey, account: keyof typeof people, look = 'classic') => {
  await page.goto(`${sandbox.url}/?enter=${account}${look === 'redesigned' ? '&look=redesigned' : ''}`);
  await untilHome(page);
  // The click waits for the button, so it is limited to the look that shows it; in the other look
  // it would run into the timeout.
  if (look === 'redesigned') await page.getByText('Got it!').click();
  await skipHints(page, people[account].profile.id);
};

/** Replaces the client's generated year with these items. */
const plan = (
  { sandbox: { business } }: Journey,
  items: Pick<PlannedItem, 'type' | 'title' | 'date' | 'createdBy'>[],
) => {
  // The position in the list sets the order: the first item gets id 1 and sort 0, the second id 2
  // and sort 1. The item is spread last, so its own fields win over these defaults.
  const base = { status: 'scheduled', fromProgram: false, detail: { exerciseID: 1, workoutID: 301 } };
  business.plans[CLIENT] = items.map((item, sort) => ({ ...base, id: sort + 1, sort, ...item }) as PlannedItem);
};
/**
 * Spread into an item to make the client its creator, as for 'Leg day', which the client deletes
 * in the first test.
 */
const own = { createdBy: { id: CLIENT } };

/** Creates an appointment for today at noon, and returns the name of its type. */
const book = ({ sandbox: { business } }: Journey) => {
  // An existing appointment of the trainer serves as the template, so only its times and attendees
  // have to be set here.
  const appointment = business.appointments.find(({ userID }) => userID === people.trainer.profile.id);
  assert.ok(appointment);
  // Noon is local time and is converted to UTC when stored. Setting the hour, instead of adding
  // twelve, keeps it at noon on days when the clocks change.
  const noon = dayjs().startOf('day').hour(12);
  // The whole list is replaced, so no other appointment can appear among the day's items.
  business.appointments = [
    {
      ...appointment,
      startDate: convertToUtc(noon),
      endDate: convertToUtc(noon.add(1, 'hour')),
      attendents: [attendeeOf(business, CLIENT)],
    },
  ];
  // The time is part of the returned text, so a caller that looks for it also checks the
  // conversion back from UTC.
  return `12:00 PM ${appointment.appointmentType?.name}`;
};

/** Checks that the texts are in this order from top to bottom. */
const inOrder = async (page: Page, texts: string[]) => {
  // `Promise.all` keeps the order of the texts, so heights of 100, 240 and 180 differ from their
  // sorted copy 100, 180, 240, and the check fails with the list of texts as its message.
  const places = await Promise.all(texts.map(async (text) => (await middleOf(page.getByText(text).first())).y));
  assert.deepEqual(
    places,
    places.toSorted((one, other) => one - other),
    texts.join(', '),
  );
};

mainWay("the home screen shows today's to-do items, and those of the days around it", () =>
  journey(async (here) => {
    const { page, sandbox } = here;
    plan(here, [
      { type: 'habit', title: 'Eat veggies', date: dateOf(0) },
      { type: 'workoutRegular', title: 'Leg day', date: dateOf(0), ...own },
      { type: 'workoutRegular', title: 'Arm day', date: dateOf(1) },
      { type: 'cardio', title: 'Long run', date: dateOf(40), ...own },
    ]);
    const appointment = book(here);
    await enter(here, 'fullClient');
    // The positions are measured next, so the items of the day must have been drawn.
    await page.getByText('Leg day').waitFor();
    await inOrder(page, ['Things To Do', appointment, 'Calories', 'Eat veggies', 'Leg day', 'My Progress']);

    await page.getByLabel('Next', { exact: true }).click();
    await page.getByText('Arm day').waitFor();
    await page.getByText(dayjs().add(1, 'day').format(DisplayDateDateFormat)).waitFor();
    // `count()` doesn't wait. The waits above make sure that the next day is shown before the
    // absence of 'Leg day' means anything.
    assert.equal(await page.getByText('Leg day').count(), 0);
    // Go further than the calendar has loaded.
    for (let day = 2; day <= 40; day += 1) await page.getByLabel('Next', { exact: true }).click();
    // One press was made before the loop, so its 39 presses, for days 2 to 40, end on the date of
    // 'Long run'.
    await page.getByText('Long run').waitFor();
    await page.getByLabel('Today', { exact: true }).click();
    await page.getByText('Leg day').waitFor();

    const pointer = mouseOf(here);
    const swipe = async (title: string) => {
      const start = await middleOf(page.getByText(title));
      await pointer.down(start);
      // The pointer is already down and moves 170 pixels to the left at the same height, which
      // makes it a horizontal swipe on the row.
      await glide(here, pointer, start, { x: start.x - 170, y: start.y });
      await pointer.up();
    };
    await swipe('Leg day');
    await page.getByLabel('Delete Leg day').click();
    await page.getByText('Leg day').waitFor({ state: 'detached' });
    // The row can leave the page before the business has changed, so the stored plan is polled as
    // well.
    await until(() => !sandbox.business.plans[CLIENT].some(({ title }) => title === 'Leg day'));
  }),
);

test("the home screen loads further pages after accomplishments that this version doesn't know, and stops at the last page", () =>
  journey(async (here) => {
    const { page } = here;
    let asked = 0;
    // The real answer is fetched, edited and passed on. Inside this handler, `page` is a page of
    // accomplishments and hides the browser page of the same name.
    await page.route(`**${accomplishmentPaths.getList}`, async (route) => {
      const response = await route.fetch();
      const page = await response.json();
      // Only the request that starts at 0 gets the unknown type, so later pages still hold
      // accomplishments that the app can show.
      const isFirst = route.request().postDataJSON().start === 0;
      asked += 1;
      if (isFirst) for (const one of page.accomplishments) one.type = 'new';
      await route.fulfill({ response, json: page });
    });
    await enter(here, 'fullClient');
    // The wheel scrolls what is under the mouse, so the mouse is first placed on the home screen.
    await page.getByText('Things To Do').hover();
    await until(async () => {
      // A round succeeds if more than two pages had been answered before it and none was added in
      // the second after scrolling. With 2 answered it goes on; with 3 before and 3 after, loading
      // has stopped.
      const before = asked;
      await page.mouse.wheel(0, 5000);
      await page.waitForTimeout(1000);
      return before > 2 && asked === before;
    });
    await page
      .getByText(/^Completed /)
      .last()
      .waitFor();
    await page.waitForTimeout(1000);
    // Waits for handlers that are still running, so that none is cut off when the page closes.
    await page.unrouteAll({ behavior: 'wait' });
  }));

test("a day that failed to load isn't shown as empty", () =>
  journey(async (here) => {
    const { page, sandbox } = here;
    plan(here, [{ type: 'habit', title: 'Eat veggies', date: dateOf(0) }]);
    // Without a `times` limit, the refusal lasts until it is deleted below.
    sandbox.faults.refuse[calendarPaths.getList] = { status: 500 };
    await enter(here, 'fullClient');
    await page.getByText('This day couldn’t be loaded').waitFor();
    // Registering the phone loads the calendar again.
    await untilQuiet(here);
    // If the fault were lifted before the app is quiet, that second load could succeed by itself,
    // and there would be no 'Try Again' to click.
    delete sandbox.faults.refuse[calendarPaths.getList];
    await page.getByText('Try Again').click();
    await page.getByText('Eat veggies').waitFor();
  }));

test('the redesigned home screen greets by name and marks the days that have items', () =>
  journey(async (here) => {
    const { page } = here;
    plan(here, [
      { type: 'habit', title: 'Eat veggies', date: dateOf(0) },
      { type: 'cardio', title: 'Long run', date: dateOf(3), ...own },
    ]);
    await enter(here, 'fullClient', 'redesigned');
    await page.getByText('Clara', { exact: true }).first().waitFor();
    await page.getByText('Eat veggies').waitFor();
    // The label must match exactly: 'Monday, March 3' is also the beginning of 'Monday, March 31'.
    const day = (offset: number) => page.getByLabel(dayjs().add(offset, 'day').format('dddd, MMMM D'), { exact: true });
    // Today is at the left edge.
    assert.ok((await middleOf(day(0))).x < 60);
    // A dot is an empty `div` directly inside the day's element, so a `div` with content isn't
    // counted.
    const dots = (offset: number) => day(offset).locator('> div:empty').count();
    await until(async () => (await dots(3)) === 1);
    // Some of the days between have appointments of the demo business.
    const between = await Promise.all([1, 2, 4, 5].map(dots));
    // At least one of the four days between must have no dot; otherwise a screen that marks every
    // day would pass.
    assert.ok((await dots(0)) === 1 && between.includes(0), between.join());
    await day(3).click();
    await page.getByText('Long run').waitFor();
  }));

test('each setting of the business shows or hides its section', () =>
  journey(async (here) => {
    const { page, sandbox } = here;
    const { business } = sandbox;
    const studio = business.groups[10];
    const switches = [
      { section: 'QUICK LINKS', addon: 'customLinks' },
      { section: 'Open day on Saturday', addon: 'inAppBanner' },
    ];
    for (const isOn of [true, false]) {
      // The spread keeps the studio's other addons as they are.
      for (const { addon } of switches) studio.addons = { ...studio.addons, [addon]: { enabled: isOn } };
      await enter(here, 'fullClient');
      // These two sections don't depend on the switches. Once they are there, a count of 0 below
      // means hidden, not still loading.
      await page.getByText('My Progress').waitFor();
      await page.getByText('MY GROUPS').waitFor();
      for (const { section } of switches) {
        if (isOn) await page.getByText(section).waitFor();
        else assert.equal(await page.getByText(section).count(), 0);
      }
    }
  }));

test("the light version of the app opens with the access card, and the club's scanner can read it", () =>
  journey(async (here) => {
    const { page } = here;
    await enter(here, 'lightAppClient');
    const card = page.getByRole('img', { name: people.lightAppClient.profile.barcode });
    await card.waitFor();
    await page.getByText('QUICK LINKS').waitFor();
    // The list must hold exactly one code, so an additional or misread one fails too.
    assert.deepEqual(await scan(page), [people.lightAppClient.profile.barcode]);
  }));
