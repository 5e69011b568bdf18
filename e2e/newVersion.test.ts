// About: codeFetching, recovery

import assert from 'node:assert/strict';
import { after } from 'node:test';
import type { Page, Route } from 'playwright-core';
import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { people } from '@/common/testing/people';
import { filePaths } from '@/core/files/paths';
import { strings } from '@/core/strings/strings';
import { openChallengeScreen } from '@/feature/community/challenges/actions';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { openVideoCall } from '@/feature/community/videoCall/actions';
import { openClientRecipes } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { openProfile } from '@/feature/people/profile/actions';
import { openPreviewHabit } from '@/feature/progress/habits/actions';
import { openSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import { guideUpdate } from '@/ui/guide/actions';
import { GUIDE_THREAD_SWITCH } from '@/ui/guide/types/names';
import { celebration } from './celebration';
import { closeBrowser, inBrowser, type Journey, journey, rest, send, until, untilHome } from './journey';

after(closeBrowser);

const CALL = 999_001;
const THREAD = 5001;
const CLARA = people.fullClient.profile.id;

/** Books a video call of the trainer and Clara for now. */
const book = ({ sandbox: { business } }: Journey) => {
  const known = business.appointments.find((one) => one.actionInfo?.isVideoCall);
  assert.ok(known);
  const { firstName, lastName } = people.fullClient.profile;
  business.appointments.push({
    ...known,
    id: CALL,
    userID: people.trainer.profile.id,
    startDate: convertToUtc(Date.now() - 60_000),
    endDate: convertToUtc(Date.now() + 30 * 60_000),
    attendents: [{ userID: CLARA, firstName, lastName }],
  });
};

const ROOM = 'test:id/video_call_video_room_view';

const openThread = async ({ page }: Journey) => {
  // Hide the thread's hint.
  await send(page, guideUpdate(people.trainer.profile.id, GUIDE_THREAD_SWITCH), openMessengerThread(THREAD));
  await page.getByText('Deal. See you at nine?', { exact: true }).waitFor();
};
const voicesOf = ({ sandbox: { business } }: Journey) =>
  business.threads.get(THREAD)?.messages.filter(({ file }) => file?.contentType === 'audio/mp4').length ?? 0;
/** Records a voice message without holding the button. */
const record = async (page: Page) => {
  await page.getByLabel('Record a voice message').press('Enter');
  await page.getByText('Recording', { exact: true }).locator('..').getByText('0:02').waitFor();
};

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

/** Simulates a new version on the server after the pages were left open. Returns the old files that they still request. */
const replaceBelow = async (...pages: Page[]) => {
  const asked: string[] = [];
  for (const page of pages) {
    await page.getByRole('tab').first().waitFor();
    await page.evaluate(() => globalThis.quillmoorFetchAhead?.());
    page.on('request', (request) => {
      if (request.isNavigationRequest()) asked.push(request.url());
    });
    await page.context().route(/\/_expo\//, (route) => {
      asked.push(route.request().url());
      return route.fulfill({ status: 404 });
    });
  }
  return asked;
};

inBrowser('in a page that was left open, an update interrupts no recording, no upload and no challenge', () =>
  journey(async (it) => {
    const { page, open, sandbox, errors } = it;
    const { business, faults } = sandbox;
    await open('trainer');
    const asked = await replaceBelow(page);

    await openThread(it);
    const before = voicesOf(it);
    await record(page);
    await button(page, 'Send').click();
    await until(() => voicesOf(it) === before + 1);

    await send(page, openProfile(CLARA));
    await page.getByTestId('test:id/nav_routes_profile_attachments').last().click();
    await page.getByLabel('Add', { exact: true }).last().click();
    faults.delay = { [filePaths.upload.slice(1)]: 2000 };
    const [chooser] = await Promise.all([
      page.waitForEvent('filechooser'),
      page.getByText('File', { exact: true }).last().click(),
    ]);
    await chooser.setFiles({ name: 'plan.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
    await page.getByText('Uploading...').waitFor();
    await send(page, openChallengeScreen(62));
    await page.getByText('Step race').last().waitFor();
    await page
      .getByText(/^\d+ participants$/)
      .last()
      .waitFor();
    const arrived = () => business.files.filter((file) => file?.data.filename === 'plan.pdf').length;
    await until(() => arrived() === 1);
    assert.deepEqual([asked, errors], [[], []]);
  }),
);

inBrowser('in pages that were left open, video calls and celebrations work, whatever version the server has', () =>
  journey(async (it) => {
    const { page: trainer, open, join, sandbox, errors } = it;
    book(it);
    await open('trainer');
    const client = await join('fullClient');
    const asked = await replaceBelow(trainer, client);
    for (const page of [trainer, client]) {
      await send(page, openVideoCall(CALL));
      await button(page, /^join video call$/i).click();
    }
    const call = trainer.getByTestId(ROOM);
    await call.waitFor();
    await send(trainer, openProfile(CLARA));
    await trainer.getByText('Total workouts').waitFor();
    await trainer.goBack();
    await call.waitFor();

    const { business } = sandbox;
    const today = getAPIFormattedDate(new Date());
    const habit = business.plans[CLARA].find(
      ({ type, date, status }) => type === CalendarItemType.Habit && date === today && status === 'scheduled',
    );
    assert.ok(habit);
    await send(client, openPreviewHabit(String(habit.id), today));
    await button(client, 'COMPLETE').click();
    await celebration(client).waitFor();
    assert.deepEqual([asked, errors], [[], []]);
  }),
);

/**
 * Simulates a new version on the server. Requests for these old files get the given response, either until the page is reloaded
 * or always. Returns the number of reloads.
 */
const release = async (
  { page, context }: Journey,
  files: RegExp,
  answer: Parameters<Route['fulfill']>[0],
  isForGood = false,
) => {
  let loads = 0;
  page.on('request', (request) => {
    if (request.isNavigationRequest()) loads += 1;
  });
  await context.route(files, (route) => (loads && !isForGood ? route.fallback() : route.fulfill(answer)));
  return () => loads;
};

const startPage = { contentType: 'text/html', body: '<!doctype html><title>Quillmoor</title>' };
for (const [what, answer] of Object.entries({ 'its start page': startPage, 'a 404': { status: 404 } })) {
  inBrowser(
    `if the server returns ${what} instead of old code, the new version is loaded, and the app continues from there`,
    () =>
      journey(async (it) => {
        const { page, context, open } = it;
        await open('trainer');
        await page.getByRole('tab', { name: 'Clients' }).click();
        const ofTab = await release(it, /ProfileTrainerNotes-/, answer);
        await page.getByText('Jonas Weber').click();
        await page.getByText('Total workouts').waitFor();
        await page.getByTestId('test:id/nav_routes_profile_notes').last().click();
        await page.getByLabel('Add note', { exact: true }).waitFor();
        assert.equal(ofTab(), 1);

        const ofScreen = await release(it, /EditProfile-/, answer);
        await page.getByRole('button', { name: 'Close', exact: true }).click();
        await page.getByRole('tab', { name: 'More' }).click();
        await page.getByText('My profile', { exact: true }).click();
        await page.getByRole('button', { name: 'Edit', exact: true }).click();
        await page.getByLabel('First name', { exact: true }).last().waitFor();
        assert.equal(ofScreen(), 1);

        // Without a connection, the page can't know about a new version. If reloading doesn't help, it reloads only once.
        await context.route(/ClientRecipes-/, (route) => route.abort());
        await send(page, openClientRecipes(false));
        await page.getByText('No connection').waitFor();
        await rest(page, 2000);
        assert.equal(ofScreen(), 1);
        const ofMissing = await release(it, /ClientRecipes-/, answer, true);
        await page.getByText('Something went wrong').waitFor();
        await rest(page, 3000);
        assert.equal(ofMissing(), 1);
        await context.unroute(/ClientRecipes-/);
        await page.getByText('TRY AGAIN', { exact: true }).click();
        await page.getByText('Something went wrong').waitFor({ state: 'detached' });
        await page.getByText(strings.mealTrackerStrings.clientRecipes.title).waitFor();
        assert.equal(await page.evaluate(() => localStorage.getItem('@crashTrackingCount')), null);
      }),
  );

  inBrowser(
    `if the server returns ${what} instead of a bottom sheet's code, earlier entries are restored in the new version`,
    () =>
      journey(async (it) => {
        const { page, open } = it;
        await open('fullClient');
        await untilHome(page);
        await send(page, openClientRecipes(false));
        await page.getByText('ADD NEW RECIPE').click();
        const name = page.getByRole('textbox', { name: 'Recipe name' });
        await name.fill('Porridge');
        const loads = await release(it, /OpenSheet-/, answer);
        const preparation = page.getByText('Preparation time').last();
        await preparation.click();
        await until(() => loads() === 1);
        await preparation.click();
        await page.getByRole('dialog').getByText('5 min', { exact: true }).waitFor();
        assert.equal(await name.inputValue(), 'Porridge');
        assert.equal(await page.evaluate(() => localStorage.getItem('@crashTrackingCount')), null);
      }),
  );
}

const notFound = { status: 404 };

inBrowser("missing code doesn't discard a voice recording, and the new version loads afterwards", () =>
  journey(async (it) => {
    const { page, open } = it;
    await open('trainer');
    await untilHome(page);
    await openThread(it);
    const loads = await release(it, /\/(LevelAnimation|Profile)-/, notFound);
    await record(page);
    await send(page, openProfile(CLARA));
    await page.getByText('Something went wrong').waitFor();
    await page.goBack();
    const before = voicesOf(it);
    await button(page, 'Send').click();
    await until(() => voicesOf(it) === before + 1);
    assert.equal(loads(), 0);

    await send(page, openProfile(CLARA));
    await page.getByText('Total workouts').waitFor();
    assert.equal(loads(), 1);
  }),
);

inBrowser(
  'a credit list, a challenge and a call that had to wait for the new version open in the same way as requested',
  () =>
    journey(async (it) => {
      const { page, open } = it;
      book(it);
      await open('trainer');
      await untilHome(page);
      const ofCredits = await release(it, /\/SessionCredit-/, notFound);
      await send(page, openSessionCredits(CLARA));
      await page.getByText(strings.sessionCredit.appointments).waitFor();
      assert.equal(ofCredits(), 1);

      const ofChallenge = await release(it, /\/ChallengeDetails-/, notFound);
      await send(page, openChallengeScreen(62));
      await page
        .getByText(/^\d+ participants$/)
        .last()
        .waitFor();
      assert.equal(ofChallenge(), 1);

      const ofCall = await release(it, /\/sandboxRoom-/, notFound);
      await send(page, openVideoCall(CALL));
      await button(page, /^join video call$/i).click();
      await until(() => ofCall() === 1);
      await button(page, /^join video call$/i).click();
      await page.getByTestId(ROOM).waitFor();
    }),
);
