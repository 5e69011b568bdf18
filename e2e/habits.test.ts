/*
 * Drives the app in a browser against a sandbox server and checks habits on both sides: what the
 * screen shows and what the server's plan contains. Each test signs in through enter, or through
 * enterSession when a trainer works in a client's session, then dispatches navigation actions to
 * reach the habit screens. daysOf and habitsOf read the sandbox's live data, so results are polled
 * with until where the app's request may still be running. The expected numbers of days follow
 * from a schedule of three weeks: three days for each chosen weekday.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo, resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openHabitList, openPreviewHabit } from '@/feature/progress/habits/actions';
import { habitPaths as paths } from '@/feature/progress/habits/paths';
import { planOf } from '../sandbox/seed/calendar';
import { habitsOf } from '../sandbox/seed/habits';
import { endCelebration } from './celebration';
import { closeBrowser, type Journey, journey, mainWay, send, skipHints, until, untilHome } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/**
 * The dates are compared as strings further down, so this format has to sort in date order.
 */
const dateOf = (offset: number) => getAPIFormattedDate(dayjs().add(offset, 'day'));
const today = dateOf(0);

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, key: 'fullClient' | 'trainer' = 'fullClient') => {
  await open(key);
  await untilHome(page);
  await skipHints(page, people[key].profile.id);
};
/**
 * The trainer signs in first, then the client's session is set and the navigation is reset to it.
 * The Profile tab shows that the session is open.
 */
const enterSession = async (it: Journey) => {
  await enter(it, 'trainer');
  await send(it.page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA), resetTo('SessionMain'));
  await it.page.getByRole('tab', { name: 'Profile' }).waitFor();
};

/**
 * Filters the server's plan anew on each call. Callers take the first item as the earliest day, so
 * the plan has to be in date order.
 */
const daysOf = ({ sandbox: { business } }: Journey, title: string) =>
  planOf(business, CLARA).filter((item) => item.title === title);

mainWay('a client schedules a habit, completes it, undoes that and deletes the day', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const habit = 'Celebrate a win';
    // Two days ahead is never today's weekday, so the habit still starts today after this weekday
    // is unchecked.
    const dayOff = dayjs().add(2, 'day');
    await page.setViewportSize({ width: 360, height: 740 });
    await enter(it);
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await send(page, openHabitList());
    await press(page, habit);
    await page.getByRole('checkbox', { name: dayOff.format('dddd') }).click();
    // Keeps the request pending for half a second, so that the second click of the double click
    // arrives before the answer. The habit must still be added only once.
    sandbox.faults.delay = { [paths.add]: 500 };
    await page.getByText('Add', { exact: true }).last().dblclick();

    await page.getByText(habit, { exact: true }).first().click();
    const due = daysOf(it, habit);
    // Six weekdays over three weeks make 18 days. A habit added twice would give 36.
    assert.deepEqual([due.length, due[0].date], [18, today]);
    assert.ok(due.every(({ date }) => dayjs(date).day() !== dayOff.day()));

    await press(page, 'COMPLETE');
    // The celebration follows the completion and has to end before the screen below it can be
    // used.
    await endCelebration(page);
    await page.getByText('Completed', { exact: true }).waitFor();
    // After one completion, two figures on the screen must both read "1 day".
    assert.equal(await page.getByText('1 day', { exact: true }).count(), 2);
    await press(page, 'Revert to scheduled');
    await button(page, 'COMPLETE').waitFor();
    assert.equal(daysOf(it, habit)[0].status, 'scheduled');

    await button(page, 'More').click();
    await press(page, 'Delete this day');
    await press(page, 'Delete');
    await page.getByRole('tab', { name: 'Calendar' }).waitFor();
    // Only today's item may disappear, so the first remaining day is a later one.
    await until(() => daysOf(it, habit)[0].date > today);

    // Adding the same habit again must be rejected, return to the form after OK, and leave a
    // single habit on the server.
    await send(page, openHabitList());
    await press(page, habit);
    await press(page, 'Add');
    await page.getByText('Habit already scheduled').waitFor();
    await press(page, 'OK');
    await page.getByText('When to Practice').waitFor();
    assert.equal(habitsOf(sandbox.business, CLARA).filter(({ name }) => name === habit).length, 1);
  }),
);

test("a trainer schedules a custom habit and one of the business's for a client, and changes it", () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      await enterSession(it);
      await send(page, openHabitList());
      await press(page, 'New custom habit');
      const name = page.getByRole('textbox', { name: 'NAME OF HABIT' });
      // Pressing a suggestion copies its text into the name field, where it can still be edited.
      await press(page, 'Stretch for ten minutes');
      assert.equal(await name.inputValue(), 'Stretch for ten minutes');
      // A name of nothing but spaces counts as empty.
      await name.fill('  ');
      assert.ok(await button(page, 'Add').isDisabled());
      // The name is cut to 30 characters with the leading space included, and then trimmed, which
      // leaves the 29 characters expected below. Trimming first would keep one more letter.
      await name.fill(' Stretch for ten hours, at least, or more ');
      await press(page, 'Add');
      // Takes the habit added last, so it returns the previous one until the server has stored the
      // new one. That is why it is polled.
      const kept = () => habitsOf(sandbox.business, CLARA).at(-1);
      await until(() => kept()?.name === 'Stretch for ten hours, at lea');
      // The form must be gone before the list opens again, otherwise the next presses could land
      // on the form.
      await name.waitFor({ state: 'detached' });

      await send(page, openHabitList());
      await press(page, 'Foam roll for five minutes');
      await press(page, 'Add');
      await until(() => kept()?.customTypeID === 902);

      const [day] = daysOf(it, 'Foam roll for five minutes');
      await send(page, openPreviewHabit(String(day.id), day.date));
      await button(page, 'More').click();
      await press(page, 'Edit habit');
      // All seven weekdays start checked. Unchecking these five leaves Saturday and Sunday, which
      // the form sums up as "Weekends".
      for (const one of ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday']) {
        await page.getByRole('checkbox', { name: one }).click();
      }
      await page.getByText('Weekends', { exact: true }).waitFor();
      await press(page, 'Save');
      // Two weekdays over three weeks make 6 days, so the edit must also remove the days that no
      // longer fit.
      await until(() => daysOf(it, 'Foam roll for five minutes').length === 6);
    },
    { size: 'tablet' },
  ));

test("a program's completed day gets a new id, and the progress shows it", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const habit = 'Practice eating slowly';
    // The latest day before today, since findLast searches from the end.
    const day = daysOf(it, habit).findLast(({ date }) => date < today);
    assert.ok(day);
    // Object.assign changes the item in the server's plan and returns it. So id keeps the old
    // value, while day.id follows what the server does later.
    const { id } = Object.assign(day, { status: 'scheduled' });
    const title = `${dayjs(day.date).format('MMMM D')}, `;
    await enter(it);
    await send(page, openPreviewHabit(String(id), day.date));
    // The new id also works if another screen was opened during the request.
    sandbox.faults.delay = { [paths.setDailyItem]: 1500 };
    await press(page, 'COMPLETE');
    // Leaves the preview while the completion is still pending for 1.5 seconds.
    await send(page, navigateTo('Units'));
    await until(() => day.id !== id);
    // The server having a new id isn't enough. The app's store must hold the habit under it too,
    // before the test goes back to the preview.
    await until(() => page.evaluate((now) => now in globalThis.quillmoorStore.getState().habit.data, day.id));
    await page.goBack();
    // This only reaches the server's item if the preview has switched to the new id.
    await press(page, 'Revert to scheduled');
    await button(page, 'COMPLETE').waitFor();
    assert.equal(day.status, 'scheduled');
    // Reverting restores the status but not the old id.
    assert.notEqual(day.id, id);

    // The first load of the progress fails once, so the screen must offer another try.
    sandbox.faults.refuse[paths.getDailyItemList] = { status: 503, times: 1 };
    await button(page, 'Progress').click();
    await press(page, 'Try again');
    // The day is past and back to scheduled, so it counts as missed. The image's name starts with
    // the date, as in "March 5, Missed".
    await page.getByRole('img', { name: `${title}Missed` }).waitFor();
    // At this width, the seven columns are slightly wider than the screen because of rounding.
    await page.setViewportSize({ width: 392, height: 844 });
    const columnOf = async (date: string) => (await page.getByRole('img', { name: date }).boundingBox())?.x;
    const month = dayjs(day.date).format('MMMM');
    // The 8th and the 15th are seven days apart and belong in the same column. If a week wrapped
    // after six days, their positions would differ.
    await until(async () => (await columnOf(`${month} 8,`)) === (await columnOf(`${month} 15,`)));

    // Moves back two months in quick succession, then returns to the current one.
    await button(page, 'Previous month').dblclick();
    await press(page, 'Today');
    await button(page, 'Next month').waitFor();
    await page.getByText('Days completed').waitFor();
    // The limit covers the whole test, including the retry after the refusal, so paging quickly
    // must not load the list again for each press.
    assert.ok(sandbox.requests.filter(({ path }) => path === paths.getDailyItemList).length <= 3);
  }));

test('a habit with portions stores the default portion sizes, and a press shows examples', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    await send(page, openHabitList());
    await press(page, 'Follow portion guides');
    await page.getByText('1 palm', { exact: true }).waitFor();
    await press(page, 'Add');
    // No weekday is unchecked here, so it is seven days over three weeks.
    await until(() => daysOf(it, 'Follow portion guides').length === 21);
    const { nutritionPortion } = habitsOf(sandbox.business, CLARA).at(-1)?.habitsDetail ?? {};
    // The sizes were never touched in the form, so the defaults shown there must be sent
    // explicitly.
    assert.deepEqual(nutritionPortion, {
      numberOfMeals: 0,
      showHandPortionGuide: true,
      carbs: 1,
      protein: 1,
      fat: 1,
      veggies: 1,
    });
    const [day] = daysOf(it, 'Follow portion guides');
    await send(page, openPreviewHabit(String(day.id), day.date));
    await page.getByRole('button', { name: 'Fat 1 thumb' }).click();
    // Playwright also counts an element beyond the screen's edge as visible, so the left edge is
    // compared with the 390 pixel width. Polling allows for the scroll to finish.
    await until(async () => {
      const box = await page.getByText('Olives', { exact: true }).boundingBox();
      return box && box.x >= 0 && box.x < 390;
    });
  }));
