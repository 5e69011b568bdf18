// About: classes

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { DisplayDateDateFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { findAClassPaths } from '@/feature/schedule/classes/paths';
import { closeBrowser, type Journey, journey, mainWay, skipHints, until, untilHome } from './journey';

after(closeBrowser);

const MIA = people.clubClient.profile.id;

/** Opens the class finder late in the evening, so that only the last class of the day is still available. */
const enter = async ({ page, open }: Journey, look: 'classic' | 'redesigned') => {
  // The end of the day is 23:59:59.999, so the clock starts at 23:58:29.999. Real days would make
  // the available classes depend on the hour at which the test runs.
  const evening = dayjs().endOf('day').subtract(90, 'second');
  // The clock is replaced before the app opens, so that its first dates and timers already use the
  // evening.
  await page.clock.install({ time: evening.toDate() });
  await open(`clubClient&look=${look}`);
  await untilHome(page);
  await skipHints(page, MIA);
  if (look === 'redesigned') await page.getByRole('button', { name: 'Got it!' }).click();
  await page.getByRole('button', { name: /^find a class$/i }).click();
  // Rows inside an inert element belong to a screen that can't be used at the moment, and are left
  // out.
  const rows = page.locator('[data-testid^="test:id/upcoming_classes_find_class_list_item"]:not([inert] *)');
  return {
    rows,
    /** Waits until the list contains only this class. */
    shows: (name: string) =>
      until(async () => {
        const texts = await rows.allInnerTexts();
        // every is true for an empty list, so the length is checked too. Otherwise a list that is
        // still loading would pass.
        return texts.length > 0 && texts.every((text) => text.includes(name));
      }, `only ${name} is listed`),
    // Days are counted from the evening before midnight: after the clock has moved on, 1 is the
    // current day and 2 is tomorrow.
    inDays: (days: number) => evening.add(days, 'day'),
  };
};
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const choose = async (page: Page, filter: string, option: string) => {
  await press(page, filter);
  await press(page, option);
  await press(page, 'Apply');
};

test('a member filters the next week by club, type, instructor and time, and the week changes at midnight', () =>
  journey(async (opened) => {
    const { page, errors } = opened;
    const { rows, shows, inDays } = await enter(opened, 'classic');
    await rows.first().getByText('Midnight Stretch').waitFor();
    // Moves the clock by 91 seconds, from 23:58:29.999 to just after midnight. The last class of
    // the old day has to make room for the first one of the new day.
    await page.clock.fastForward('01:31');
    await rows.first().getByText('Sunrise Vinyasa').waitFor();
    await page.getByText(inDays(1).format(DisplayDateDateFormat)).waitFor();

    await page.getByRole('button', { name: 'Filter' }).click();
    await choose(page, 'Instructor', 'Nora Vale');
    await choose(page, 'Class type', 'Yoga');
    await choose(page, 'Time of day', 'Evening 3:00 PM - 11:00 PM');
    // Going back from the filters returns to the list, which must now meet the three conditions
    // together.
    await page.goBack();
    await shows('Candlelight Yin');
    await page.getByText('5', { exact: true }).waitFor();

    await page.getByRole('button', { name: 'Filter' }).click();
    // The earlier choices would exclude the boxing classes, so they are removed before the clubs
    // are chosen.
    await press(page, 'Reset filters');
    await press(page, 'Location');
    await press(page, 'Harbour Club East Pier');
    await press(page, 'Harbour Club Old Town');
    await press(page, 'Apply');
    await choose(page, 'Class type', 'Boxing');
    await page.getByRole('button', { name: 'Back' }).last().click();
    await shows('Boxing Circuit');
    await rows.first().click();
    await page.getByText('Class Details', { exact: true }).waitFor();
    assert.deepEqual(errors, []);
  }));

mainWay('a member browses the days, and each day shows its own classes', () =>
  journey(async (opened) => {
    const { page, sandbox, errors } = opened;
    const { rows, shows, inDays } = await enter(opened, 'redesigned');
    await shows('Midnight Stretch');
    await page.clock.fastForward('01:31');
    await rows.first().getByText('Sunrise Vinyasa').waitFor();
    await page.getByText(inDays(1).format('MMMM Do')).waitFor();

    // The response for the first day arrives after the one for the second day. Only the second day has this class.
    const chooseDay = (days: number) => page.getByLabel(inDays(days).format('dddd, MMMM D'), { exact: true }).click();
    // Both the name and the status must be in the same row, which makes it a sign that the list of
    // the second day is displayed.
    const yin = rows.filter({ hasText: 'Candlelight Yin' }).getByText('On Waitlist');
    // The requests of the sandbox include a delayed one only after its response, so this tells
    // whether the late answer has been sent.
    const isAnswered = (days: number) =>
      sandbox.requests.some(
        ({ path, body }) =>
          path === findAClassPaths.getAvailableClasses && body.startDate === inDays(days).format('YYYY-MM-DD 00:00:00'),
      );
    sandbox.faults.delay = 5000;
    await chooseDay(3);
    // Gives the request for day 3 time to reach the sandbox while the delay still applies. Without
    // the pause, it could be answered at once, and the order of the responses wouldn't be
    // reversed.
    await page.waitForTimeout(500);
    sandbox.faults.delay = 0;
    await chooseDay(2);
    await yin.waitFor();
    // Confirms that the order really was reversed: day 2 is displayed while day 3 is still
    // unanswered.
    assert.ok(!isAnswered(3));
    await until(() => isAnswered(3));
    // The late response needs a moment to reach the screen. An immediate check would pass even if
    // it replaced the list.
    await page.waitForTimeout(300);
    assert.ok(await yin.isVisible());

    await press(page, 'Filter');
    await press(page, 'Nora Vale');
    await press(page, 'Evening');
    await choose(page, 'Class type', 'Yoga');
    await page.getByRole('button', { name: 'Close' }).last().click();
    await shows('Candlelight Yin');
    await page.getByText('Nora Vale', { exact: true }).first().waitFor();

    await press(page, 'Filter');
    await press(page, 'Reset Filters');
    await press(page, 'Location');
    await press(page, 'Harbour Club East Pier');
    await press(page, 'Harbour Club Old Town');
    await press(page, 'Apply');
    // Apply closes the choice of clubs, and this button then applies the filters to the list.
    await press(page, 'APPLY FILTER');
    await rows.first().getByText('Early Ride').waitFor();
    // Changing the filters must not change the chosen day, so the date of day 2 is still
    // displayed.
    await page.getByText(inDays(2).format('MMMM Do')).waitFor();
    assert.deepEqual(errors, []);
  }),
);
