/*
 * Checks the live feed, which lists the people who are doing a shared workout or have done it. The
 * tests run the app against the sandbox and reach the screens by dispatching actions to the app's
 * store, not by tapping through the menus. The message with the shared workout is looked up in the
 * sandbox's data, and its id connects the workout with its feed. Results are read both from the
 * page and from the sandbox, whose request log and calendar show what reached the server.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { messengerPaths } from '@/feature/community/messenger/paths';
import { quickStartDailyWorkout } from '@/feature/training/workoutDef/actions';
import { openWorkoutDef } from '@/feature/training/workoutTracker/actions';
import { FROM, MODES } from '@/feature/training/workoutTracker/types';
import { openLiveFeedList } from '@/feature/training/workoutVideo/actions';
import { planOf } from '../sandbox/seed/calendar';
import { closeBrowser, type Journey, journey, mainWay, skipHints, until, untilHome } from './journey';

after(closeBrowser);

/**
 * The action is copied into the page as data, so it can't contain functions.
 */
const send = (page: Page, action: Action) => page.evaluate((sent) => quillmoorStore.dispatch(sent), action);

/** Returns the workout that is shared with the group of runners. */
const sharedIn = ({ sandbox: { business } }: Journey) => {
  // Searches all threads, as the message is known only by the start of its text. Messages without
  // a body are skipped, and a missing message fails here rather than later in a test.
  const messages = [...business.threads.values()].flatMap((thread) => thread.messages);
  const message = messages.find(({ body }) => body?.startsWith('Who tries this one'));
  assert.ok(message);
  return message.id;
};

test('members see a few at a time who is doing a shared workout, and trainers can open their profiles', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await it.open('fullClient');
    await untilHome(page);
    await send(page, openLiveFeedList(sharedIn(it)));
    await page.getByText('DOING THIS NOW').waitFor();
    await page.getByText('DONE THIS').waitFor();
    // Clients see only the first letter of other clients' last names.
    const names = page.getByText(/^(\S+ \S\.|Clara Hill)$/);
    // Six names are three in each of the two sections. The pattern matches names such as "Anna
    // B.", and Clara's own name in full.
    await until(async () => (await names.count()) === 6);
    const before = await names.allTextContents();
    await page.getByText('SHOW MORE').first().click();
    await until(async () => (await names.count()) === 8);
    const all = await names.allTextContents();
    // The button adds two people to the first section, at the indexes 3 and 4. Without them, the
    // eight names must be the six from before, in the same order.
    assert.deepEqual(all.toSpliced(3, 2), before);
    // The first section now has five entries. A name that was loaded twice would make the set
    // smaller.
    assert.equal(new Set(all.slice(0, 5)).size, 5);
    const last = sandbox.requests.findLast(({ path }) => path === messengerPaths.getWorkoutStatus);
    // The next part starts after the three people already shown and asks for up to five, although
    // only two are left.
    assert.deepEqual([last?.body.status, last?.body.start, last?.body.count], ['started', 3, 5]);

    const trainers = await it.join('trainer');
    await untilHome(trainers);
    await send(trainers, openLiveFeedList(sharedIn(it)));
    const [firstName] = before[0].split(' ');
    // Trainers may see the last name in another form than clients do, so only the first name and
    // the space after it are compared.
    await trainers
      .getByRole('button', { name: new RegExp(`^${firstName} `) })
      .first()
      .click();
    // The list disappears when the profile opens on top of it.
    await trainers.getByText('DOING THIS NOW').waitFor({ state: 'hidden' });
  }));

mainWay('a shared workout shows who else is doing it before it is started', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await it.open('fullClient');
    await untilHome(page);
    const [id] = sandbox.business.workoutDefs.keys();
    const none = { planId: null, userProgramID: null, qlUsageInfo: null };
    // The id of the message is what connects this workout with the feed. The workout is only
    // opened here, not started.
    await send(
      page,
      openWorkoutDef({ ...none, id, messageID: sharedIn(it), mode: MODES.START_ONLY, from: FROM.FROM_PLAN }),
    );
    await page.getByRole('button', { name: 'Live feed' }).click();
    await page.getByText('DOING THIS NOW', { exact: true }).waitFor();
  }),
);

test('a member who does a shared workout is listed, until they delete it', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { id: clara, firstName, lastName } = people.fullClient.profile;
    // Counts directly in the sandbox's calendar, so it shows what the server has, not what the app
    // displays.
    const count = () => planOf(sandbox.business, clara).length;
    // Screens further down can stay in the page with the same words. The last visible match is the
    // one on top.
    const press = (words: string) => page.getByText(words, { exact: true }).filter({ visible: true }).last().click();
    await it.open('fullClient');
    await untilHome(page);
    await skipHints(page, clara);
    const before = count();
    // Takes the id of the first regular workout. Other types become an empty array, which flatMap
    // drops.
    const [workoutID] = [...sandbox.business.workoutDefs.values()].flatMap(({ id, type }) =>
      type === 'workoutRegular' ? id : [],
    );
    const start = quickStartDailyWorkout({ messageID: sharedIn(it), workoutID });

    await send(page, start);
    await press('START NOW');
    // Starting already adds the workout to the calendar, before anything is completed.
    assert.equal(count(), before + 1);
    await press('Cancel');
    await press('Discard');
    // Discarding needs a request to the server, so the count is polled until the entry is gone.
    await until(() => count() === before);

    await send(page, start);
    await press('Mark as Complete');
    await press('Save');
    await press('Done');
    await page.getByText(/workouts completed$/).waitFor();
    await page.getByRole('button', { name: 'Close' }).last().click();
    await send(page, openLiveFeedList(sharedIn(it)));
    const own = page.getByText(`${firstName} ${lastName}`, { exact: true }).filter({ visible: true });
    // The old list is shown until the server responds.
    await until(async () => (await own.count()) === 1);
    // The sections are told apart by height: Clara's name must be below the second heading, which
    // is below the first. This puts her among those who are done.
    const doing = await page.getByText('DOING THIS NOW').boundingBox();
    const done = await page.getByText('DONE THIS').boundingBox();
    const place = await own.boundingBox();
    assert.ok(doing && done && place && doing.y < done.y && done.y < place.y);
  }));
