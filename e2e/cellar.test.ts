// About: workoutTracker, exerciseDetails, clients, appointments, trainerNotes

import assert from 'node:assert/strict';
import { after } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { closeSession, saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { dailyWorkoutPaths } from '@/feature/training/workoutTracker/paths';
import { dayOf } from '../sandbox/seed/dailyWorkouts';
import { notesOf } from '../sandbox/seed/trainerNotes';
import {
  closeBrowser,
  type Journey,
  journey,
  kill,
  onPhone,
  rest,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { prepareCellar } from './reception';
import { planToday } from './todaysWorkout';

// Node's test runner calls this once, after the last test of the file has ended.
after(closeBrowser);

const TARA = people.trainer.profile.id;
const CLARA = people.fullClient.profile.id;

/**
 * A string must match the whole text with the same case, while a pattern decides for itself.
 * Earlier screens can stay in the document below the current one, so the last visible match is the
 * one taken.
 */
const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, words: string | RegExp) => text(page, words).click();
const label = (page: Page, words: string) => page.getByLabel(words, { exact: true }).filter({ visible: true }).last();
/**
 * Counts visible text boxes from 0 in document order, so a new box above the expected one would
 * shift every place.
 */
const field = (page: Page, place: number) => page.getByRole('textbox').filter({ visible: true }).nth(place);

onPhone('a workout that a client does offline is saved once', () =>
  journey(async (it) => {
    const { context, open, sandbox } = it;
    // Each kill yields a new page. The helpers below read this variable when they run, so they
    // follow the replacement instead of holding on to the first page.
    let { page } = it;
    const item = planToday(it);
    const { id, title = '' } = item;
    const [first] = dayOf(sandbox.business, CLARA, item).exercises ?? [];
    const { description = '' } = sandbox.business.exercises.get(first.def.id) ?? {};
    const goTo = await prepareCellar(it);
    // The wait has to come before the kill, because whatever was still only in memory would go
    // with the old page. The new page must be assigned before it can load the app.
    const startAnew = async () => {
      await untilStored(page);
      page = await kill(page, context);
      await page.goto(sandbox.url);
    };
    // Runs once online and once offline. The second run shows that the description of the exercise
    // can be read without a connection.
    const seeExercise = async () => {
      await press(page, first.def.name);
      await text(page, description).waitFor();
      await label(page, 'Back').click();
    };

    await open('fullClient');
    await untilHome(page);
    await skipHints(page, CLARA);
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await press(page, title);
    await seeExercise();
    await label(page, 'Close').click();
    await untilQuiet({ ...it, page });

    // With true the connection goes, with false it comes back. The date changes in the sandbox
    // only after this, so the app can't learn of the move and still offers the workout today.
    await goTo(page, true);
    // The trainer moves the workout to tomorrow.
    item.date = getAPIFormattedDate(dayjs().add(1, 'day'));
    await startAnew();
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await press(page, title);
    await press(page, 'START NOW');
    await seeExercise();
    await field(page, 0).fill('8');
    await field(page, 1).fill('40');
    // A second restart, now with unsaved input. Nothing has been sent yet, so the values can only
    // come back from what the app stored itself.
    await startAnew();
    // Polls because the boxes appear some time after the page loads. Only the second box is read
    // here. The 8 in the first one is checked at the end, in the saved stats.
    await until(async () => (await field(page, 1).inputValue()) === '40', 'what was typed is there again');

    await goTo(page, false);
    await press(page, 'Save');
    await press(page, 'Done');
    // The screen with this text comes after the save, so the requests are counted only once it is
    // there.
    await text(page, 'Share').waitFor();
    // One check covers two rules. A repeated request would give [[id], [id]], and a workout listed
    // twice in one request would give [[id, id]].
    const saves = sandbox.requests.filter(({ path }) => path.endsWith(dailyWorkoutPaths.set));
    assert.deepEqual(
      saves.map(({ body }) => body.dailyWorkouts.map((one: { id: number }) => one.id)),
      [[id]],
    );
    assert.equal(dayOf(sandbox.business, CLARA, item).exercises?.[0].stats?.[0].reps, 8);
    // The date was set to tomorrow above, so this holds only if the save has put the workout back
    // on the day when the client did it.
    assert.equal(item.date, getAPIFormattedDate());
  }),
);

/** Makes Clara the next client of Tara. */
const bookNext = ({ sandbox: { business } }: Journey) => {
  // Year first and padded with zeros, such strings sort in the order of time: on the same day,
  // '09:05:00' comes before '10:00:00'. This allows the plain comparison with startDate below.
  const now = dayjs.utc().format('YYYY-MM-DD HH:mm:ss');
  // An appointment without a list of attendents counts as having none, so it is passed over.
  const isAlone = ({ attendents = [] }: (typeof business.appointments)[number]) =>
    attendents.length === 1 && attendents[0].userID === CLARA;
  // Takes the first match in the order of the list, which needn't be the earliest. It becomes the
  // next one because it then replaces the whole list.
  const next = business.appointments.find((one) => one.userID === TARA && one.startDate > now && isAlone(one));
  assert.ok(next);
  business.appointments = [next];
};

onPhone('a trainer can read offline who comes next, with their phone number and last note', () =>
  journey(async (it) => {
    const { context, open, sandbox } = it;
    let { page } = it;
    // Must come before the app opens, or the app could load the full list of appointments.
    bookNext(it);
    const goTo = await prepareCellar(it);
    const { phone = '' } = sandbox.business.profiles[CLARA];
    const tab = (name: string) => page.getByRole('tab', { name }).filter({ visible: true }).last().click();
    // Walks from the appointment to the client's details and notes, and waits for a text of each
    // part. The same walk is done online, to fill the storage, and then offline in a new page.
    const readClient = async () => {
      await tab('Appts');
      await press(page, 'Clara H.');
      await press(page, 'Clara Hill');
      await text(page, 'Total workouts').waitFor();
      await tab('Details');
      await text(page, phone).waitFor();
      await tab('Notes');
      await text(page, notesOf(sandbox.business, CLARA)[0].content).waitFor();
    };

    await open('trainer');
    await untilHome(page);
    await skipHints(page, TARA, CLARA);
    await readClient();
    // Going offline while requests are still under way could leave a part of the client unstored.
    await untilQuiet({ ...it, page });

    await goTo(page, true);
    await untilStored(page);
    page = await kill(page, context);
    await page.goto(sandbox.url);
    await readClient();
    // Counting doesn't wait, so this comes after the last text has appeared. By then each part was
    // read without an alert about the connection.
    assert.equal(await page.getByRole('alertdialog').count(), 0);
  }),
);

onPhone("a trainer who leaves a client's account offline sees who comes next, and nothing of that client", () =>
  journey(async (it) => {
    const { context, open, sandbox } = it;
    let { page } = it;
    bookNext(it);
    const goTo = await prepareCellar(it);
    const tab = (name: string) => page.getByRole('tab', { name }).filter({ visible: true }).last().click();
    await open('trainer');
    await untilHome(page);
    await skipHints(page, TARA, CLARA);
    await tab('Appts');
    await text(page, 'Clara H.').waitFor();
    // The order matters: the session first changes to Clara, and then the navigation starts anew
    // on the screen for her account.
    await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA), resetTo('SessionMain'));
    await tab('Calendar');
    // This text belongs to Clara's calendar and marks her data for the rest of the test. It must
    // be seen here, or its absence at the end would prove nothing.
    await text(page, 'Eat veggies').waitFor();
    await untilStored(page);

    await goTo(page, true);
    page = await kill(page, context);
    await page.goto(sandbox.url);
    await tab('Calendar');
    await text(page, 'Eat veggies').waitFor();
    // The session ends while offline, so the trainer's own screens must come from storage too.
    await send(page, closeSession());
    await tab('Appts');
    await text(page, 'Clara H.').waitFor();
    // Checked only after the appointment is visible. Before that, an empty screen would pass as
    // well.
    assert.equal(await text(page, 'Eat veggies').count(), 0);
  }),
);

onPhone('a screen that a client first opens offline loads by itself when the connection is back', () =>
  journey(async (it) => {
    const { page, open } = it;
    const goTo = await prepareCellar(it);
    await open('fullClient');
    await untilHome(page);
    await skipHints(page, CLARA);
    await untilQuiet(it);
    // Each tab is paired with a text that needs a response from the server.
    const tabs: [name: string, words: string | RegExp][] = [
      ['Plan', 'Stronger in a season'],
      ['Goals', 'Eat veggies'],
      // The number of workouts.
      ['More', /^\d{3}$/],
    ];
    for (const [tab, words] of tabs) {
      // Every turn goes offline before its tab is opened for the first time. After the connection
      // returns nothing is pressed, so the text can only appear if the screen loads again by
      // itself.
      await goTo(page, true);
      await page.getByRole('tab', { name: tab }).click();
      // Wait long enough to see that there is no response.
      await rest(page, 1000);
      await goTo(page, false);
      await text(page, words).waitFor();
    }
    // The badges load separately from the number above, so their message may still be there for a
    // moment.
    await until(async () => (await page.getByText('Badges could not be loaded').count()) === 0, 'her badges are there');
  }),
);
