/*
 * Follows comments from the app's form to the sandbox's data and on to a second user's screen. The
 * journeys cover being offline, lost and refused responses, a restart, and a workout that gets
 * another id when it is saved. Texts are typed through the page, while screens are mostly opened
 * by sending actions to the app. The expected result is then read both on the pages and in the
 * sandbox, because a comment can be visible before the server has it. Signing in, waiting for the
 * tabs and skipping the hints come before anything else on each new page.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { openComments } from '@/feature/community/comments/actions';
import { commentPaths } from '@/feature/community/comments/paths';
import { openDailyWorkout, setStatusDailyWorkout } from '@/feature/training/workoutTracker/actions';
import { planOf } from '../sandbox/seed/calendar';
import { shiftDate } from '../tools/testTime';
import { closeBrowser, type Journey, journey, mainWay, send, skipHints, until } from './journey';
import { planToday } from './todaysWorkout';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;

/**
 * The same name can occur several times in the document, also on screens that are not visible. The
 * filter and last() pick the latest visible match.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
const shows = (page: Page, words: string) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last().waitFor();
const field = (page: Page) => page.getByPlaceholder('Type a comment').filter({ visible: true }).last();
/**
 * Sends a comment and waits until the field is empty and the text is shown. It doesn't ask the
 * server, so it also works offline and when sending fails.
 */
const write = async (page: Page, words: string) => {
  await field(page).fill(words);
  await button(page, 'Send').click();
  await until(async () => !(await field(page).inputValue()), 'the field is empty again');
  await shows(page, words);
};
/**
 * The tabs show that the app has started and the user is signed in. It is needed again after a
 * reload.
 */
const ready = async (page: Page, who: 'fullClient' | 'trainer') => {
  await page.getByRole('tab').first().waitFor();
  await skipHints(page, people[who].profile.id);
};

/** Returns the comments on an item, with their authors. */
const written = ({ sandbox: { business } }: Journey, type: string, id: number) =>
  (business.comments[`${type}_${id}`] ?? []).map(({ userID, text }) => [userID, text]);

test('a client comments on a workout during it, offline and afterwards, and the trainer answers', () =>
  journey(async (it) => {
    const { page, context, sandbox, open, join } = it;
    // The phone's clock is ten minutes fast.
    await context.addInitScript(shiftDate, 600_000);
    // This is the sandbox's own object. Saving can change its id, so later steps read item.id
    // again instead of keeping a copy.
    const item = planToday(it);
    await open('fullClient');
    await ready(page, 'fullClient');
    await send(page, openDailyWorkout({ id: item.id }));
    await page.getByText('START NOW').click();
    await page
      .getByRole('textbox', { name: /Set 1, Reps/ })
      .first()
      .fill('9');

    await context.setOffline(true);
    await button(page, 'Add a comment').click();
    await write(page, 'My shoulder hurts a little');
    await write(page, 'Fine again');
    await context.setOffline(false);
    // Typed but not sent. This draft has to survive leaving the screen, and later the saving of
    // the workout.
    await field(page).fill('By the way');
    await button(page, 'Back').click();
    await button(page, '2 comments').click();
    const isKept = async () => (await field(page).inputValue()) === 'By the way';
    await until(isKept);
    await button(page, 'Back').click();

    // The server has saved the results, but the response is lost.
    sandbox.faults.lose['dailyWorkout/set'] = 1;
    // The app has to save again without knowing that the first attempt worked. The comments must
    // not be stored twice by that.
    await button(page, 'SAVE').click();
    await button(page, 'Done').click();
    await until(() => item.status === 'tracked');
    const said = [
      [CLARA, 'My shoulder hurts a little'],
      [CLARA, 'Fine again'],
    ];
    // Leaves out entries without words. The button further down counts such an entry too, which is
    // why it says 3 comments for two texts.
    const withoutRating = () => written(it, 'dailyWorkout', item.id).filter(([, words]) => words);
    assert.deepEqual(withoutRating(), said);
    await page.getByText(/workouts completed$/).waitFor();
    await button(page, 'Close').click();
    await button(page, '3 comments').click();
    await shows(page, 'Fine again');
    assert.deepEqual(withoutRating(), said);
    await until(isKept, 'what was being written is there under the id that the save has given the workout');
    await field(page).fill('');

    const trainer = await join('trainer');
    await ready(trainer, 'trainer');
    // The trainer has to name the client as well, since the workout belongs to another user.
    await send(trainer, openComments({ type: 'dailyWorkout', attachTo: item.id, attachToUser: CLARA }));
    await shows(trainer, 'Fine again');
    await write(trainer, 'Warm up longer next time');
    await shows(page, 'Warm up longer next time');

    // A comment that has reached the server isn't shown as failed.
    const failed = page.getByText('Failed to send. Tap to retry');
    // Checks three things: no failure is shown, the text is on the page once, and the sandbox has
    // stored it once. A retry that added a copy would fail the last two.
    const saidOnce = async (words: string) => {
      await failed.waitFor({ state: 'detached' });
      await until(async () => (await page.getByText(words, { exact: true }).count()) === 1);
      assert.equal(written(it, 'dailyWorkout', item.id).filter(([, said]) => said === words).length, 1);
    };
    // The server keeps the comment, but the app gets no response and can't tell whether it
    // arrived. The trainer's page shows that it did.
    sandbox.faults.lose[commentPaths.add] = 1;
    await write(page, 'Will do');
    await shows(trainer, 'Will do');
    await write(trainer, 'Great');
    await shows(page, 'Great');
    await saidOnce('Will do');

    // A failed comment is kept, also after a restart, and is sent once.
    sandbox.faults.refuse[commentPaths.add] = { status: 500, times: 1 };
    // Refused once with status 500, so the sandbox stores nothing and the next attempt succeeds.
    await write(page, 'See you on Monday');
    await failed.waitFor();
    // The reload clears the app's memory, so the failed comment can come back only from what the
    // app has stored.
    await page.reload();
    await ready(page, 'fullClient');
    await send(page, openComments({ type: 'dailyWorkout', attachTo: item.id, attachToUser: CLARA }));
    await failed.click();
    await page.getByText('Retry', { exact: true }).click();
    await saidOnce('See you on Monday');

    // Removes the workout from the plan, compared by identity. The object itself stays usable, so
    // its last id can still be opened.
    sandbox.business.plans[CLARA] = planOf(sandbox.business, CLARA).filter((one) => one !== item);
    await send(trainer, openComments({ type: 'dailyWorkout', attachTo: item.id, attachToUser: CLARA }));
    await shows(trainer, 'Entry has been deleted.');
  }));

test('comments written before a workout appear after it was completed on another phone', () =>
  journey(async (it) => {
    const { page, open, join } = it;
    const item = planToday(it);
    // The id before completion, which both phones use. The checks at the end read item.id, which
    // can be another one by then.
    const { id } = item;
    await open('fullClient');
    await ready(page, 'fullClient');
    await send(page, openDailyWorkout({ id }));
    await page.getByText('START NOW').waitFor();
    await send(page, openComments({ type: 'dailyWorkout', attachTo: id }));
    await write(page, 'Looking forward to this one');
    // The comment is visible in the app, but is held back as long as the workout isn't completed.
    assert.deepEqual(written(it, 'dailyWorkout', id), []);

    const other = await join('fullClient');
    await ready(other, 'fullClient');
    // The workout is completed without the first phone, which still holds the comment. After the
    // reload it has to find the completed workout and send the comment for it.
    await send(other, setStatusDailyWorkout({ id, status: 'tracked' }));
    await until(() => item.status === 'tracked');
    await page.reload();
    await until(() => written(it, 'dailyWorkout', item.id).length);
    assert.deepEqual(written(it, 'dailyWorkout', item.id), [[CLARA, 'Looking forward to this one']]);
  }));

mainWay('a client and a trainer comment on a meal and a photo, and add reactions', () =>
  journey(async (it) => {
    const { page, open, join, sandbox } = it;
    const plan = planOf(sandbox.business, CLARA);
    // Finds the last tracked item of a type in the plan, or 0 if there is none. The plan's names
    // differ from those of the comments, as the pairs below show.
    const lastOf = (type: string) => plan.findLast((one) => one.type === type && one.status === 'tracked')?.id ?? 0;
    const items = [
      ['dailyNutrition', lastOf('nutrition')],
      ['progressPhoto', lastOf('photo')],
    ] as const;
    await open('fullClient');
    await ready(page, 'fullClient');
    const trainer = await join('trainer');
    await ready(trainer, 'trainer');
    for (const [type, id] of items) {
      const about = openComments({ type, attachTo: id, attachToUser: CLARA });
      // Both users have the same item open before anything is written, so each new comment has to
      // appear on a screen that is already open.
      await send(page, about);
      await send(trainer, about);
      await write(page, `What do you think of this ${type}?`);
      await shows(trainer, `What do you think of this ${type}?`);
      await button(trainer, 'Send a thumbs-up').click();
      await shows(page, '👍');
      await button(trainer, 'Add a reaction').click();
      await trainer.getByRole('menuitem', { name: 'Confetti' }).click();
      await button(trainer, 'Confetti, 1').waitFor();
      // Only the end is compared, as the item may have earlier comments. The thumbs-up is a
      // comment of its own, while the confetti belongs to an existing one and adds no entry.
      assert.deepEqual(written(it, type, id).slice(-2), [
        [CLARA, `What do you think of this ${type}?`],
        [people.trainer.profile.id, '👍'],
      ]);
    }
  }),
);
