// About: progress, customForm, trainerNotes

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openTrainerNote } from '@/feature/people/trainerNotes/actions';
import { openBodyStats } from '@/feature/progress/bodyStats/actions';
import { bodyStatsPaths } from '@/feature/progress/bodyStats/paths';
import { moveItem, removeCalendarItemWithDaily } from '@/feature/schedule/calendar/actions';
import type { CalendarItemType } from '@/feature/schedule/calendar/types';
import { type PlannedItem, planOf } from '../sandbox/seed/calendar';
import { notesOf } from '../sandbox/seed/trainerNotes';
import { closeBrowser, type Journey, journey, send, skipHints, until, untilHome, untilQuiet } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const [today, yesterday] = [0, -1].map((days) => getAPIFormattedDate(dayjs().add(days, 'day')));

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const readThatMoreHasCome = async (page: Page) => {
  await page.getByRole('alertdialog').getByText('Something has changed in the meantime.').waitFor();
  await press(page, 'OK');
};

/**
 * Signs in as a trainer in a client's session. Today the client has two planned items of each of these types, and no others.
 */
const enterSession = async (it: Journey, ...kinds: CalendarItemType[]) => {
  const { page, open, sandbox } = it;
  const plan = planOf(sandbox.business, CLARA);
  const items = kinds.flatMap((kind) => plan.filter(({ type }) => type === kind).slice(0, 2));
  for (const item of items) Object.assign(item, { date: today, status: 'scheduled' });
  sandbox.business.plans[CLARA] = items;
  await open('trainer');
  await untilHome(page);
  const { id } = people.trainer.profile;
  await skipHints(page, id);
  await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA), resetTo('SessionMain'));
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await untilQuiet(it);
  return items;
};

test('items that the client has completed in the meantime are deleted or moved only after the trainer has seen that', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const items = (await enterSession(it, 'bodyStat', 'fms', 'customForm', 'habit', 'photo')).slice(0, -1);
    const isThere = (item: PlannedItem) => planOf(sandbox.business, CLARA).includes(item);
    for (const [index, item] of items.entries()) {
      const { id, type } = item;
      const move = moveItem({ id, type, date: today, newDate: yesterday, showInfoBlock: false });
      const remove = removeCalendarItemWithDaily(id, type, today, 'ClientCalendar');
      // A habit can't be moved. Of a photo series, only the photos that the trainer has seen are moved.
      const wish = type === 'photo' || (type !== 'habit' && index % 2) ? move : remove;
      item.status = 'tracked';
      if (item.type === 'photo') item.detail.back = 990_000 + index;
      await send(page, wish);
      await readThatMoreHasCome(page);
      assert.ok(isThere(item) && item.date === today, `${type}, ${wish.type}`);
      await untilQuiet(it);
      await send(page, wish);
      await until(() => !isThere(item) || item.date === yesterday, `${type}, ${wish.type} once more`);
      await untilQuiet(it);
    }
    assert.deepEqual(await page.getByRole('alertdialog').allInnerTexts(), []);
  }));

test('a screen shows new results before they are deleted, also if a response was lost', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business, faults, requests } = sandbox;
    const [stats] = await enterSession(it, 'bodyStat');
    const remove = async () => {
      await page.getByRole('button', { name: 'More' }).last().click();
      await press(page, 'Delete');
      await press(page, 'Delete');
    };
    await send(page, openBodyStats(stats.id, today));
    await page.getByText('Scheduled', { exact: true }).waitFor();
    stats.status = 'tracked';
    business.bodyStats[stats.id] = { bodyWeight: 70 };
    await remove();
    await readThatMoreHasCome(page);
    await page.getByText('BODY MASS INDEX').waitFor();
    business.bodyStats[stats.id] = { bodyWeight: 70, waist: 80 };
    await remove();
    await readThatMoreHasCome(page);
    assert.ok(planOf(business, CLARA).includes(stats));
    await page.getByText('Waist', { exact: true }).waitFor();
    // The deletion succeeds, but its response is lost, and so is the response to the check.
    Object.assign(faults, { lose: { [bodyStatsPaths.delete]: 1 }, delay: { [bodyStatsPaths.delete]: 3000 } });
    const isRead = () => requests.at(-1)?.path === bodyStatsPaths.get;
    await remove();
    await until(isRead);
    faults.refuse = { [bodyStatsPaths.get]: { status: 503, times: 3 } };
    await page.getByRole('alertdialog').getByText('Not confirmed').waitFor();
    await press(page, 'OK');
    await page.getByText('Entry has been deleted.').waitFor();

    const [goal] = (business.goals[CLARA] ?? []).filter(({ type, achieved }) => type === 'textGoal' && !achieved);
    await page.getByRole('button', { name: 'Close' }).last().click();
    await page.getByRole('tab', { name: 'Goals' }).click();
    const options = page.getByRole('button', { name: `More options, ${goal.text}` });
    await options.waitFor();
    await untilQuiet(it);
    goal.progress = 85;
    for (const told of [() => readThatMoreHasCome(page), () => options.waitFor({ state: 'detached' })]) {
      await options.click();
      await press(page, 'Delete');
      await press(page, 'Delete');
      await told();
      await untilQuiet(it);
    }

    const [note] = notesOf(business, CLARA);
    await send(page, openTrainerNote(CLARA));
    await page.getByText(note.content, { exact: true }).waitFor();
    await untilQuiet(it);
    note.content = 'Allergic to penicillin';
    const more = page.getByRole('button', { name: 'More options', exact: true }).first();
    await more.click();
    await press(page, 'Delete');
    await press(page, 'Delete');
    await readThatMoreHasCome(page);
    await page.getByText(note.content, { exact: true }).waitFor();
    await more.click();
    await press(page, 'Delete');
    await press(page, 'Delete');
    await until(() => !notesOf(business, CLARA).includes(note));
  }));
