import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { resumeApp } from '@/core/appState/actions';
import { openProfile } from '@/feature/people/profile/actions';
import { openTrainerNote } from '@/feature/people/trainerNotes/actions';
import { trainerNotePaths as paths } from '@/feature/people/trainerNotes/paths';
import { noteType } from '@/feature/people/trainerNotes/types';
import { WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import { planOf } from '../sandbox/seed/calendar';
import { notesOf } from '../sandbox/seed/trainerNotes';
import { closeBrowser, type Journey, journey, mainWay, until, untilHome, untilStored } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

const send = (page: Page, ...all: object[]) =>
  page.evaluate((sent) => {
    for (const action of sent) globalThis.quillmoorStore.dispatch(action as any);
  }, all);
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const label = (page: Page, name: string) => page.getByLabel(name, { exact: true }).last();
const shows = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();
const contents = ({ sandbox: { business } }: Journey, userID = CLARA) =>
  notesOf(business, userID).map(({ content }) => content);

const openNotes = async (page: Page, { id, firstName, lastName } = people.fullClient.profile) => {
  await send(page, openProfile(id));
  await shows(page, `${firstName} ${lastName}`);
  await page.getByTestId('test:id/nav_routes_profile_notes').last().click();
  await label(page, 'Add note').waitFor();
};
const enter = async ({ page, open }: Journey) => {
  await open('trainer');
  await untilHome(page);
};
const write = async (page: Page, text: string) => {
  await label(page, 'Add note').click();
  await page.getByPlaceholder('Type notes here').fill(text);
  await press(page, 'Save');
};
const openMenuOf = (page: Page, text: string) =>
  page
    .locator('div', { has: page.getByText(text, { exact: true }), hasNot: page.getByText('MOST RECENT FIRST') })
    .getByLabel('More options')
    .first()
    .click();

/** Replaces the client's notes with these. */
const note = ({ sandbox: { business } }: Journey, ...notes: [content: string, isPinned?: boolean][]) => {
  const date = '2024-03-05 08:00:00';
  business.trainerNotes[CLARA] = notes.map(([content, injury = false], index) => ({
    id: 900 + index,
    content,
    injury,
    type: noteType.general,
    date,
  }));
};

mainWay("notes in a client's profile can be added, pinned, changed and deleted", () =>
  journey(async (it) => {
    const { page, errors } = it;
    note(it, ['Prefers mornings']);
    await enter(it);
    await openNotes(page);
    await write(page, 'Left knee is fine again');
    await shows(page, 'Added');
    await shows(page, 'Left knee is fine again');
    assert.deepEqual(contents(it), ['Left knee is fine again', 'Prefers mornings']);

    await openMenuOf(page, 'Prefers mornings');
    await press(page, 'Pin Note');
    await until(() => notesOf(it.sandbox.business, CLARA)[1].injury);
    await press(page, 'Prefers mornings');
    await shows(page, 'Pinned');
    await page.getByPlaceholder('Type notes here').fill('Prefers evenings');
    await press(page, 'Save');
    await shows(page, 'Prefers evenings');

    await openMenuOf(page, 'Left knee is fine again');
    await press(page, 'Delete');
    await press(page, 'Delete');
    await until(() => contents(it).length === 1);
    await until(async () => !(await page.getByText('Left knee is fine again').count()));
    assert.deepEqual(errors, []);
  }),
);

test('the search uses the last typed text, also for pinned notes, and a deleted note disappears from every list', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    note(it, ['Knee hurts', true], ['Keen on running', true], ['Knee is better'], ['Likes music', true]);
    await enter(it);
    await openNotes(page);
    await shows(page, 'Likes music');
    // A colleague changes a note while the trainer's phone is asleep.
    const { length } = sandbox.requests;
    notesOf(sandbox.business, CLARA)[3].content = 'Likes rock music';
    await send(page, resumeApp('active'));
    await shows(page, 'Likes rock music');
    await until(() => sandbox.requests.slice(length).some(({ path }) => path === userPaths.getClientSummary));
    notesOf(sandbox.business, CLARA)[3].content = 'Likes music';
    await page.getByPlaceholder('Search notes').pressSequentially('knee', { delay: 30 });
    await shows(page, 'SEARCH RESULTS');
    await until(async () => !(await page.getByText('Keen on running').count()));
    const asked = () => sandbox.requests.filter(({ path, body }) => path === paths.getList && body.searchTerm);
    await until(() => asked().at(-1)?.body.searchTerm === 'knee');
    assert.ok(asked().length <= 3, `${asked().length} requests for four letters`);

    await label(page, 'Filter notes').click();
    await press(page, 'Pinned notes');
    await until(async () => !(await page.getByText('Knee is better').count()));
    await shows(page, 'Knee hurts');
    await page.getByLabel('Clear').last().click();
    await shows(page, 'Likes music');
    assert.equal(await page.getByText('Knee is better').count(), 0);

    await openMenuOf(page, 'Likes music');
    await press(page, 'Delete');
    await press(page, 'Delete');
    await until(async () => !(await page.getByText('Likes music').count()));
    await page.getByPlaceholder('Search notes').fill('knee');
    await until(async () => !(await page.getByText('Keen on running').count()));
    await label(page, 'Filter notes').click();
    await press(page, 'All notes');
    await shows(page, 'Knee is better');
    await page.getByLabel('Clear').last().click();
    await shows(page, 'Keen on running');
    assert.equal(await page.getByText('Likes music').count(), 0);
  }));

test("a filter doesn't hide a new note, and doesn't apply to the next client", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    note(it, ['Prefers mornings'], ['Left knee hurts', true]);
    await enter(it);
    await openNotes(page);
    const showPinned = async () => {
      await label(page, 'Filter notes').click();
      await press(page, 'Pinned notes');
      await page.getByText('Prefers mornings').waitFor({ state: 'detached' });
    };
    await showPinned();
    await write(page, 'Wants to run again');
    await shows(page, 'Wants to run again');
    await shows(page, 'Prefers mornings');

    await showPinned();
    const { profile } = people.basicClient;
    const [written] = notesOf(sandbox.business, CLARA);
    sandbox.business.trainerNotes[profile.id] = [{ ...written, content: 'Likes to swim' }];
    await openNotes(page, profile);
    await shows(page, 'Likes to swim');
  }));

test('a note that is rejected, offline or interrupted by a kill stays in the editor', () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    note(it);
    await enter(it);
    await openNotes(page);
    const text = 'Wants to run ten kilometres';
    const field = page.getByPlaceholder('Type notes here');
    // The server can also reject a request with the HTTP status 200.
    sandbox.faults.refuse = { [paths.add]: { status: 200, code: 7, times: 1 } };
    await write(page, text);
    await shows(page, 'Unable to add');
    await press(page, 'OK');
    assert.equal(await field.inputValue(), text);

    await context.setOffline(true);
    await press(page, 'Save');
    await shows(page, 'Please check your internet connection');
    await press(page, 'OK');
    assert.equal(await field.inputValue(), text);
    await press(page, 'Cancel');
    await shows(page, 'Discard entered data?');
    await page.getByRole('alertdialog').getByText('Cancel').click();
    await context.setOffline(false);

    sandbox.faults.refuse = { [paths.add]: { status: 500, times: 1 } };
    sandbox.faults.delay = { [paths.add]: 2000 };
    const sent = page.waitForRequest((request) => request.url().endsWith(paths.add));
    await press(page, 'Save');
    await sent;
    await untilStored(page);
    await page.close({ runBeforeUnload: false });
    await until(() => sandbox.requests.some(({ status }) => status === 500));
    sandbox.faults.delay = 0;
    const second = await context.newPage();
    await second.goto(sandbox.url);
    await untilHome(second);
    await openNotes(second, people.basicClient.profile);
    assert.equal(await second.getByPlaceholder('Type notes here').count(), 0);
    await openNotes(second);
    await second.getByPlaceholder('Type notes here').waitFor();
    sandbox.faults.lose = { [paths.add]: 1 };
    await press(second, 'Save');
    // The note has reached the server, so no error is shown.
    await shows(second, 'Added');
    assert.deepEqual(contents(it), [text]);
    await shows(second, text);
  }));

test("a workout has its own note, which is restored if it can't be deleted, and its own search", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    note(it, ['Prefers mornings'], ['Knee hurts']);
    const workout = planOf(sandbox.business, CLARA).find(({ type }) =>
      (WORKOUT_KINDS as readonly string[]).includes(type),
    );
    assert.ok(workout);
    await enter(it);
    await openNotes(page);
    await page.getByPlaceholder('Search notes').fill('knee');
    await page.getByText('Prefers mornings').waitFor({ state: 'detached' });
    await send(page, openTrainerNote(CLARA, workout.id));
    await shows(page, 'Prefers mornings');
    await press(page, 'Add a note about this workout');
    await page.getByPlaceholder('Type notes here').fill('Too light');
    await press(page, 'Save');
    await shows(page, 'Added');
    await shows(page, 'Too light');
    assert.equal(notesOf(sandbox.business, CLARA)[0].attachTo, workout.id);

    sandbox.faults.refuse = { [paths.delete]: { status: 406, times: 1 } };
    await label(page, 'More options').waitFor();
    await page.getByLabel('More options').first().click();
    await press(page, 'Delete');
    await press(page, 'Delete');
    await shows(page, 'Unable to delete');
    await press(page, 'OK');
    await shows(page, 'Too light');
    await page.getByLabel('More options').first().click();
    await press(page, 'Delete');
    await press(page, 'Delete');
    await shows(page, 'Add a note about this workout');
    await until(() => !contents(it).includes('Too light'));
    assert.deepEqual(contents(it), ['Prefers mornings', 'Knee hurts']);

    await page.goBack();
    await page.getByText('Prefers mornings').waitFor({ state: 'detached' });
    await shows(page, 'Knee hurts');
    assert.equal(await page.getByPlaceholder('Search notes').first().inputValue(), 'knee');
  }));

for (const size of ['phone', 'tablet'] as const) {
  test(`all notes of a long list can be scrolled to on a ${size}, and each page loads once`, () =>
    journey(
      async (it) => {
        const { page, sandbox } = it;
        const all = Array.from({ length: 34 }, (_, index): [string] => [`Note ${index + 1}`]);
        note(it, ...all);
        await enter(it);
        await openNotes(page);
        await shows(page, 'Note 1');
        await page.mouse.move(200, 400);
        // A browser renders further rows only when it is idle. So wait after each turn of the mouse wheel.
        for (const last of ['Note 10', 'Note 20', 'Note 30', 'Note 34']) {
          await page.getByText(last, { exact: true }).waitFor();
          await page.mouse.wheel(0, 5000);
        }
        const starts = sandbox.requests.filter(({ path }) => path === paths.getList).map(({ body }) => body.start);
        assert.deepEqual(starts, [0, 10, 20, 30]);
      },
      { size },
    ));
}
