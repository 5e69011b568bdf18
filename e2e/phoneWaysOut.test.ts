// About: customForm, attachments, support, exerciseLibrary, exertion

import assert from 'node:assert/strict';
import { after } from 'node:test';
import type { Locator, Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { emailAppSupport } from '@/feature/home/support/actions';
import { openDailyCustomForm } from '@/feature/people/customForm/actions';
import { openEditTags } from '@/feature/training/exerciseLibrary/edit/actions';
import { openDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { planOf } from '../sandbox/seed/calendar';
import {
  closeBrowser,
  isAndroid,
  type Journey,
  journey,
  keepPicture,
  onPhone,
  rest,
  send,
  skipHints,
  untilHome,
} from './journey';
import { fingerOf, glide } from './pointers';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/**
 * Takes the last visible match, since the same text can occur more than once on the page.
 */
const shown = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last();

/**
 * Both gestures are straight lines in page pixels. The right swipe starts 4 pixels from the left
 * edge and keeps its height, and the downward one starts near the top.
 */
const swipes = {
  right: [
    { x: 4, y: 500 },
    { x: 360, y: 500 },
  ],
  down: [
    { x: 195, y: 70 },
    { x: 195, y: 700 },
  ],
};
/** Leaves the screen with the phone's own gesture or button. */
const leave = async (it: Journey, way: keyof typeof swipes) => {
  // On Android `way` makes no difference, because both ways out become the browser's step back.
  if (isAndroid) return it.page.goBack();
  const finger = await fingerOf(it);
  const [from, to] = swipes[way];
  await finger.down(from);
  // `glide` sends just the moves, so the finger has to be down before it and lifted after it. For
  // the right swipe, its ten steps of 35.6 pixels begin at x 39.6 and end at 360.
  await glide(it, finger, from, to);
  await finger.up();
};

type Form = {
  account: 'trainer' | 'fullClient';
  way: keyof typeof swipes;
  /** Enters a value, and returns an element that would disappear with it. */
  enter: (it: Journey) => Promise<Locator>;
};
/**
 * The keys are written into the failure message, so they have to read well before "is gone, and
 * nobody was asked".
 */
const forms: Record<string, Form> = {
  'a check-in': {
    account: 'fullClient',
    way: 'down',
    enter: async ({ page, sandbox: { business } }) => {
      const item = planOf(business, CLARA).find(({ type }) => type === 'customForm');
      assert.ok(item);
      // Changes the found item before the app is told to open it. The next line therefore passes
      // today as `item.date`, whatever date the item had.
      Object.assign(item, { status: 'scheduled', date: getAPIFormattedDate() });
      await send(page, openDailyCustomForm(String(item.id), item.date, 'ClientCalendar'));
      // The answer field is inside an iframe, which a locator on the page itself doesn't search.
      const answer = page.frameLocator('iframe[title="Web page"]').last().getByRole('textbox').last();
      await answer.fill('Five runs, and the knee holds');
      return answer;
    },
  },
  'a photo for a client’s files': {
    account: 'trainer',
    way: 'right',
    enter: async ({ page }) => {
      const uri = await keepPicture(page, { width: 600, height: 800 });
      await send(page, navigateTo('AttachmentPhotoDialog', { id: CLARA, uri }));
      const retake = shown(page, 'Retake');
      // Proves that the element was there before leaving. The later check with `isVisible` doesn't
      // wait, and would take a slow screen for a lost entry.
      await retake.waitFor();
      return retake;
    },
  },
  'the rating of a video workout': {
    account: 'fullClient',
    way: 'right',
    enter: async ({ page, sandbox: { business } }) => {
      const workout = planOf(business, CLARA).find(
        ({ type, status, date }) => type === 'workoutVideo' && status === 'scheduled' && date > getAPIFormattedDate(),
      );
      assert.ok(workout);
      await send(page, openDailyWorkout({ id: workout.id }));
      await shown(page, 'START NOW').click();
      await page.locator('video').evaluate(async (video: HTMLVideoElement) => {
        // Playback must have begun before the position is changed, so this polls until
        // `currentTime` is no longer 0. The jump then saves playing the workout in real time.
        while (!video.currentTime) await new Promise((resolve) => setTimeout(resolve, 100));
        video.currentTime = 1198;
      });
      const question = shown(page, 'How hard was your workout?');
      await question.waitFor();
      return question;
    },
  },
  'a bug report': {
    account: 'trainer',
    way: 'down',
    enter: async ({ page }) => {
      await send(page, emailAppSupport());
      const text = page.locator('textarea').last();
      await text.fill('The timer stops when I lock my phone');
      return text;
    },
  },
  'an exercise’s tags': {
    account: 'trainer',
    way: 'right',
    enter: async ({ page }) => {
      await send(page, navigateTo('ExerciseEdit', { id: 5004 }));
      await shown(page, 'Tara’s Evening Stretch').waitFor();
      await send(page, openEditTags(5004));
      await shown(page, 'Level').click();
      await shown(page, 'Advanced').click();
      await page.getByRole('button', { name: 'Back', exact: true }).filter({ visible: true }).last().click();
      const clear = shown(page, 'Clear all');
      await clear.waitFor();
      return clear;
    },
  },
};

/** Returns the error if a form discards its entries without a question. */
const tryToLose = async ([name, { account, way, enter }]: [string, Form]) => {
  // The fault is returned and not thrown, so one failing form doesn't hide the faults of the
  // others.
  let fault: string | undefined;
  await journey(async (it) => {
    const { page, open } = it;
    await open(account);
    await untilHome(page);
    await skipHints(page, people[account].profile.id);
    const entered = await enter(it);
    await page.evaluate(() => (document.activeElement as HTMLElement).blur());
    await rest(page, 1000);
    await leave(it, way);
    // Gives a dialog or a closing screen time to appear, because `count` and `isVisible` answer at
    // once.
    await rest(page, 1000);
    const isAsked = await page.getByRole('alertdialog').count();
    // A form passes if a question is shown or if the entry is still visible. Ignoring the gesture
    // is therefore fine too.
    if (!isAsked && !(await entered.isVisible())) fault = `${name} is gone, and nobody was asked`;
  });
  return fault;
};

onPhone('neither a swipe nor the back button discards unsaved entries', async () => {
  // The forms run at the same time, each in its own journey. Forms without a fault return
  // undefined and are filtered out, so an empty list is a pass.
  const faults = await Promise.all(Object.entries(forms).map(tryToLose));
  assert.deepEqual(faults.filter(Boolean), []);
});
