/*
 * Takes progress photos through the app in a browser, and checks how they are uploaded, compared,
 * retried and deleted. A journey first writes the client's plan into the sandbox's data, then
 * opens an account and goes on with taps and dispatched store actions. Results are read from the
 * page and from that same plan, where an uploaded pose is a key of the day's `detail`. The tests
 * steer uploads through `sandbox.faults`, which has to be set before the last pose is taken or
 * skipped, because that step starts the upload.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { Resvg } from '@resvg/resvg-js';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate, getFormattedDate, getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { navigateTo, openTab } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openGallery, openPhoto, takePhoto } from '@/feature/progress/photos/actions';
import { photoPaths } from '@/feature/progress/photos/paths';
import { CalendarItemType } from '@/feature/schedule/calendar/types';
import type { PlannedItem } from '../sandbox/seed/calendar';
import { closeBrowser, type Journey, journey, mainWay, until, untilHome, untilQuiet, untilStored } from './journey';

after(closeBrowser);

const { Photo, ReminderPhoto } = CalendarItemType;
const CLARA = people.fullClient.profile.id;
const BEN = people.basicClient.profile.id;
const UPLOAD = `${photoPaths.upload}/`;
/**
 * The offset is in days from now, so -1 is yesterday and 0 is today.
 */
const dateOf = (offset: number) => getAPIFormattedDate(dayjs().add(offset, 'day'));
const today = dateOf(0);

/**
 * Dispatches the actions in their order within one call to the page. A change of client can thus
 * be followed directly by the screen that depends on it. The actions are serialised on their way
 * to the page, so they must be plain data.
 */
const send = (page: Page, ...all: Action[]) =>
  page.evaluate((sent) => {
    for (const action of sent) globalThis.quillmoorStore.dispatch(action);
  }, all);

/**
 * One day takes three consecutive ids, and the item shares its id with the front photo. With
 * `first` 501, the side is 502 and the back 503, so the next free id is 504.
 */
const series = (date: string, first: number) =>
  ({ id: first, type: Photo, date, detail: { front: first, side: first + 1, back: first + 2 } }) as const;
/** Replaces the client's generated year with these items. */
const plan = (
  { sandbox: { business } }: Journey,
  userID: number,
  items: Pick<PlannedItem, 'id' | 'type' | 'date'>[],
) => {
  // These are defaults, because the item is spread last and its own fields win. A second call for
  // the same user replaces the first list and doesn't add to it.
  const base = { title: 'Progress photos', status: 'tracked', sort: 1, fromProgram: false, numberOfComments: 0 };
  business.plans[userID] = items.map((item) => ({ ...base, createdBy: { id: userID }, ...item }) as PlannedItem);
};
/**
 * Gives an empty list if the day has no photo item. The order of the keys matters to the callers,
 * which compare it with front, side, back.
 */
const posesOn = ({ sandbox: { business } }: Journey, userID: number, date: string) => {
  const taken = business.plans[userID].find((item) => item.type === Photo && item.date === date);
  return Object.keys(taken?.detail ?? {});
};

const enter = async ({ page, open }: Journey, account: string) => {
  await open(account);
  await untilHome(page);
};
const picture = new Resvg('<svg xmlns="http://www.w3.org/2000/svg" width="90" height="120"/>').render().asPng();
const pick = async (page: Page) => {
  // Listening starts before the click, and the promise is awaited after it. Otherwise the chooser
  // could open before anyone listens.
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('PICK PHOTO').click();
  await (await chooser).setFiles({ name: 'me.png', mimeType: 'image/png', buffer: Buffer.from(picture) });
};
const skip = (page: Page) => page.getByText('SKIP THIS POSE').click();
/**
 * Searches just the navigation bar, so the same word elsewhere on the screen doesn't count.
 * Waiting for the next pose's title shows that the previous photo or skip has been accepted.
 */
const title = (page: Page, text: string) => page.getByTestId('test:id/nav_bar_title').getByText(text, { exact: true });

/** Collects every number that appears on the screen, however briefly. */
const watchCounts = (page: Page) =>
  page.evaluateHandle(() => {
    // This array stays in the page, and the caller gets a handle to it. The observer goes on
    // adding to it while the test takes photos.
    const seen: string[] = [];
    new MutationObserver(() => {
      const count = document.querySelector('[data-testid^="test:id/label_text-"][style*="scale"]')?.textContent;
      // One number can cause several mutations, so a repeat of the last entry is dropped. Once the
      // caller has emptied the array there is no last entry, and the next countdown can start with
      // 3 again.
      if (count && count !== seen.at(-1)) seen.push(count);
    }).observe(document.body, { subtree: true, childList: true, characterData: true });
    return seen;
  });

mainWay('three photos are taken with the timer, uploaded, compared with another day and deleted', () =>
  journey(async (trip) => {
    const { page, sandbox, errors } = trip;
    const before = dateOf(-30);
    plan(trip, CLARA, [series(before, 501)]);
    await enter(trip, 'fullClient');
    await send(page, openGallery());
    await page.getByLabel('Take photos').click();
    await page.getByText("OK. Start & don't show this again").click();

    // Slows the upload down, so that its message and progress bar can be seen before the photos
    // appear.
    sandbox.faults.delay = { [UPLOAD]: 2500 };
    const counts = await watchCounts(page);
    for (const pose of ['Front', 'Side', 'Back']) {
      await title(page, pose).waitFor();
      await page.getByText('TAKE NOW').click();
      // The timer is set for the first pose alone. The checks below expect the countdown for the
      // side and back too, so the setting has to last from pose to pose.
      if (pose === 'Front') {
        await page.getByLabel('Timer').click();
        await page.getByText('3s', { exact: true }).click();
      }
      const pressed = Date.now();
      await page.getByLabel('Take photo', { exact: true }).click();
      await page.getByText('Use', { exact: true }).click();
      // The click on "Use" waits until the photo is there, so the time since the press includes
      // the countdown of three seconds.
      assert.ok(Date.now() - pressed > 3000);
      // `splice(0)` returns the numbers seen and empties the array in the page, which leaves it
      // ready for the next pose.
      assert.deepEqual(await counts.evaluate((seen) => seen.splice(0)), ['3', '2', '1']);
    }
    await page.getByText('Uploading photo').waitFor();
    await page.getByRole('progressbar').waitFor();
    // The uploaded photo has to be on the page first, because the next line reads the server's
    // plan once and doesn't wait.
    await page.getByLabel('Back, Today').waitFor();
    assert.deepEqual(posesOn(trip, CLARA, today), ['front', 'side', 'back']);

    await page.getByLabel('Side, Today').click();
    const shown = (date: string) => page.getByText(getFormattedDateOnly(date), { exact: true });
    await page.getByLabel('Older photos').click();
    await page.getByTestId('test:id/tilt_hint_compare').click();
    // "Older photos" went from today to the day 30 days ago. Comparing starts with that day on
    // both sides, so its date is there twice.
    await until(async () => (await shown(before).count()) === 2, 'both sides begin with the day on screen');
    // Moves one side on to today, which leaves one label for each of the two days.
    await page.getByLabel('Newer photos').first().click();
    await shown(today).waitFor();
    assert.equal(await shown(before).count(), 1);

    await page.getByText('Tap for portrait').click();
    await page.getByLabel('More', { exact: true }).last().click();
    await page.getByTestId('test:id/action_sheet_item-Delete').click();
    await page.getByRole('alertdialog').getByText('Delete', { exact: true }).click();
    await page.getByText('Add a side photo').waitFor();
    // Deleting the side photo must leave the day's item with its other two poses.
    assert.deepEqual(posesOn(trip, CLARA, today), ['front', 'back']);
    assert.deepEqual(errors, []);
  }),
);

mainWay('photos for a moved plan close only their own page, and deleting them shows their date', () =>
  journey(async (trip) => {
    const { page, sandbox } = trip;
    const before = dateOf(-9);
    // The series takes the ids 501 to 503, so the reminder's 505 is free. It is planned for
    // yesterday and is moved to today below.
    plan(trip, CLARA, [series(before, 501), { id: 505, type: ReminderPhoto, date: dateOf(-1) }]);
    await enter(trip, 'fullClient');
    await send(page, openPhoto('505', dateOf(-1), ReminderPhoto));
    await page.getByLabel('More', { exact: true }).last().click();
    await page.getByText('Move', { exact: true }).last().click();
    await page.getByLabel(dayjs(today).format('dddd D MMMM YYYY')).last().click();
    await page.getByText('Move', { exact: true }).last().click();
    await title(page, getFormattedDate(today, TITLE_DATE_FORMAT)).waitFor();

    // The upload has to last long enough for another page to be opened on top of it.
    sandbox.faults.delay = { [UPLOAD]: 4000 };
    await page.getByText('ADD PHOTOS').click();
    await page.getByText('Ok. let’s start').click();
    await page.getByText('TAKE NOW').click();
    await page.getByLabel('Take photo', { exact: true }).click();
    await page.getByText('Use', { exact: true }).click();
    for (const pose of ['Side', 'Back']) {
      await title(page, pose).waitFor();
      await skip(page);
    }
    await page.getByText('Uploading photo').waitFor();
    await send(page, navigateTo('Units'));
    // One pose is expected, because the side and the back were skipped.
    await until(() => posesOn(trip, CLARA, today).length === 1);
    await page.getByText('Uploading photo').waitFor({ state: 'detached' });
    // The end of the upload closes the page that showed it. Units was opened later and must still
    // be there.
    await title(page, 'Units').waitFor();
    await page.getByTestId('test:id/nav_bar_back').last().click();

    await page.getByText(getFormattedDateOnly(today), { exact: true }).waitFor();
    await page.getByLabel('Close', { exact: true }).last().click();
    // The test didn't choose the id of the new item, so it looks it up in the server's plan.
    const taken = trip.sandbox.business.plans[CLARA].find((item) => item.type === Photo && item.date === today);
    await send(page, openPhoto(String(taken?.id), today, Photo));
    // Opens the delete question for the day on screen and returns it unanswered, so the caller
    // decides between "Delete" and "Cancel". It waits for the day's date both on the page and in
    // the question.
    const remove = async (day: string) => {
      await page.getByText(getFormattedDateOnly(day), { exact: true }).waitFor();
      await page.getByLabel('More', { exact: true }).last().click();
      await page.getByTestId('test:id/action_sheet_item-Delete').click();
      const question = page.getByRole('alertdialog');
      await question.getByText(getFormattedDateOnly(day)).waitFor();
      return question;
    };
    await (await remove(today)).getByText('Delete', { exact: true }).click();
    await page.getByText('Deleted', { exact: true }).waitFor();
    // After today's photos are deleted, the same page shows the older day, so nothing has to be
    // opened here. Cancelling must keep its three poses.
    await (await remove(before)).getByText('Cancel', { exact: true }).click();
    assert.deepEqual(posesOn(trip, CLARA, before), ['front', 'side', 'back']);
  }),
);

test('photos are uploaded for the client they were taken of, also after a retry', () =>
  journey(async (trip) => {
    const { page, sandbox } = trip;
    // Both plans start empty, so a photo found later in either one was uploaded by this journey.
    plan(trip, CLARA, []);
    plan(trip, BEN, []);
    await enter(trip, 'trainer');
    await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO), openGallery());
    await page.getByText('ADD PHOTOS').click();
    await page.getByText('Ok. let’s start').click();
    await pick(page);
    await title(page, 'Side').waitFor();
    await pick(page);
    await title(page, 'Back').waitFor();
    sandbox.faults.delay = { [UPLOAD]: 2500 };
    // Refuses the first upload and lets the second one through. Together with the delay, this
    // leaves time to change the client before the failure is shown.
    sandbox.faults.refuse = { [UPLOAD]: { status: 500, times: 1 } };
    await skip(page);

    await page.getByText('Uploading photo').waitFor();
    // From here on the session belongs to Ben, while the waiting photos are Clara's. The retry
    // must not take its client from the session.
    await send(page, saveSessionUser(BEN, OPEN_MODE.SWITCH_INTO));
    await page.getByText('Retry').click();
    await until(() => posesOn(trip, CLARA, today).length === 2);
    assert.deepEqual(posesOn(trip, BEN, today), []);
  }));

test('after a kill while photos are being taken or uploaded, the app continues with them', () =>
  journey(async (trip) => {
    const { page, context, sandbox } = trip;
    plan(trip, CLARA, []);
    await enter(trip, 'fullClient');
    await send(page, openGallery());
    await page.getByText('ADD PHOTOS').click();
    await page.getByText('Ok. let’s start').click();
    await pick(page);
    await title(page, 'Side').waitFor();
    // Closing sooner could lose the front photo, because the next page can restore just what has
    // been stored.
    await untilStored(page);
    // Closes the page without its `beforeunload` handlers, as a kill would. The context stays open
    // and keeps the storage for the next page.
    await page.close({ runBeforeUnload: false });

    const second = await context.newPage();
    await second.goto(sandbox.url);
    // Nothing is tapped here, so the app itself has to return to the pose that comes after the
    // stored front photo.
    await title(second, 'Side').waitFor();
    await pick(second);
    await title(second, 'Back').waitFor();
    // With the server down, the upload that the next skip starts can't finish before this page is
    // closed as well.
    sandbox.faults.down = true;
    await skip(second);
    await untilStored(second);
    await second.close({ runBeforeUnload: false });

    // The server has to answer again before the third page loads, because that page is expected to
    // send the photos without a tap.
    sandbox.faults.down = false;
    const third = await context.newPage();
    await third.goto(sandbox.url);
    await third.getByLabel('Side, Today').waitFor();
    const remove = third.getByRole('button', { name: 'Delete, Today' });
    await remove.focus();
    await remove.press('Enter');
    // Deleting all photos of a day asks first, because they can't be taken again.
    const question = third.getByRole('alertdialog').filter({ hasText: getFormattedDateOnly(today) });
    await question.getByText('Cancel', { exact: true }).click();
    assert.deepEqual(posesOn(trip, CLARA, today), ['front', 'side']);
  }));

test("photos that aren't uploaded yet stay below those of another day, and leaving them asks first", () =>
  journey(async (trip) => {
    const { page, sandbox } = trip;
    const yesterday = dateOf(-1);
    plan(trip, CLARA, []);
    await enter(trip, 'fullClient');
    // The single refusal is meant for yesterday's photo, which is sent first.
    sandbox.faults.refuse = { [UPLOAD]: { status: 500, times: 1 } };
    await send(page, takePhoto(yesterday, 'front', true));
    await pick(page);
    // Waiting here makes sure that the refusal has been used up. Otherwise it could hit today's
    // photo, which has to get through.
    await page.getByText('Retry').waitFor();
    await send(page, takePhoto(today, 'front', true));
    await pick(page);
    await until(() => posesOn(trip, CLARA, today).length === 1, 'today’s are sent');

    // The retry is there again once today's photo is sent, so yesterday's is still waiting.
    await page.getByText('Retry').waitFor();
    await send(page, openTab('Calendar', true));
    // Cancelling keeps the screen open, which the retry on the next line needs.
    await page.getByRole('alertdialog').getByText('Cancel', { exact: true }).click();
    await page.getByText('Retry').click();
    await until(() => posesOn(trip, CLARA, yesterday).length === 1, 'and so are yesterday’s');
  }));

test('planned photos can be skipped, cancelled and finally taken', () =>
  journey(async (trip) => {
    const { page, sandbox } = trip;
    // The reminder has the same id as a photo.
    plan(trip, CLARA, [series(dateOf(-9), 501), { id: 502, type: ReminderPhoto, date: today }]);
    await enter(trip, 'fullClient');
    // The series above starts at 501, so 502 is also its side photo. The type passed here tells
    // the two apart.
    await send(page, openPhoto('502', today, ReminderPhoto));
    const start = () => page.getByText('ADD PHOTOS').click();
    // Counts the uploads that reached the sandbox, whether or not they were answered.
    const sent = () => sandbox.requests.filter(({ path }) => path === UPLOAD).length;

    await start();
    await page.getByText('Ok. let’s start').click();
    for (const pose of ['Front', 'Side', 'Back']) {
      await title(page, pose).waitFor();
      await skip(page);
    }
    await page.getByText('Take Progress Photos').waitFor();
    // Skipping the three poses leaves nothing to send, and the app goes back to the reminder.
    assert.equal(sent(), 0);

    for (const isLast of [false, true]) {
      // The first upload is slow enough to cancel it.
      sandbox.faults.delay = { [UPLOAD]: isLast ? 2500 : 30_000 };
      await start();
      await page.getByText('Ok. let’s start').click();
      await pick(page);
      await title(page, 'Side').waitFor();
      await skip(page);
      await title(page, 'Back').waitFor();
      await skip(page);
      await page.getByText('Uploading photo').waitFor();
      // The second round leaves its upload running, and the lines after the loop wait for the
      // result. The first round goes on to cancel and must end at the reminder again.
      if (isLast) break;
      await page.getByText('Cancel', { exact: true }).click();
      await page.getByText('Take Progress Photos').waitFor();
    }
    // A finished upload opens today's front photo. The way to older photos is there because of the
    // series from nine days ago.
    await page.getByLabel('Older photos').waitFor();
    await title(page, 'Front').waitFor();
    await page.getByText(getFormattedDateOnly(today), { exact: true }).waitFor();
  }));

test('a list of hundreds of days loads small images, and requests each page once', () =>
  journey(async (trip) => {
    const { page, sandbox } = trip;
    // A step of 3 keeps the ids of the days apart: today has 1001 to 1003, yesterday 1004 to 1006,
    // and the oldest day 1598 to 1600.
    plan(
      trip,
      CLARA,
      Array.from({ length: 200 }, (_, day) => series(dateOf(-day), 1001 + 3 * day)),
    );
    await enter(trip, 'fullClient');
    // The home screen also loads an image. So wait for it first.
    await untilQuiet(trip);
    // Empties the array in place, so the sandbox goes on recording into the same one and the list
    // starts with the gallery's requests.
    sandbox.requests.length = 0;
    const looked: string[] = [];
    // Has to listen before the gallery opens, or the first images would be missed.
    page.on('request', (request) => looked.push(request.url()));
    await send(page, openGallery());
    await page.getByLabel('Front, Today').waitFor();
    // The wheel acts on what is under the mouse, so the mouse must be over the list.
    await page.mouse.move(200, 400);
    const oldest = page.getByText(getFormattedDateOnly(dateOf(-199)), { exact: true });
    // Scrolls a bit further with each attempt, so `until` both moves the list and checks for its
    // last day.
    const scrollOn = async () => {
      await page.mouse.wheel(0, 1500);
      return oldest.count();
    };
    await until(scrollOn, 'the oldest day is there', 120_000);
    const pages = sandbox.requests
      // The tile on the home screen requests three days, possibly late. So ignore that request.
      .filter(({ path, body }) => path === photoPaths.getList && body.count > 3)
      .map(({ body }) => body.startDay as number);
    // A set keeps the first of equal values in their order. If the start days were 0, 30, 30, it
    // would give 0, 30 and the comparison would fail.
    assert.deepEqual([...new Set(pages)], pages);
    const pictures = looked.filter((url) => url.includes(photoPaths.getImage));
    // `every` is true for an empty list, so the length is checked as well.
    assert.ok(pictures.length > 0 && pictures.every((url) => url.endsWith('size=thumbnail')));
  }));
