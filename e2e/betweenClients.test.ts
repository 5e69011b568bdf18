// About: messenger, appointments, storeProducts, attachments, groups, memberRole

import assert from 'node:assert/strict';
import path from 'node:path';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { openGroupById } from '@/feature/community/messenger/actions/threads';
import { messengerPaths } from '@/feature/community/messenger/paths';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { openProfile } from '@/feature/people/profile/actions';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import { closeBrowser, type Journey, journey, rest, send, skipHints, until, untilHome, untilQuiet } from './journey';

after(closeBrowser);

/* A trainer is interrupted by notifications while working with one client, and must not send anything to the wrong one. */

const [CLARA, BEN, TARA] = [people.fullClient, people.basicClient, people.trainer].map(({ profile }) => profile.id);
const JONAS = 102;
const CLARAS_THREAD = 5001;
const RACE_THREAD = 5002;
const picture = path.join(__dirname, '../sandbox/files/jumpingJacks.png');

const inFront = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, text: string) => inFront(page, text).click();
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last();
const field = (page: Page) => page.getByPlaceholder('Type a message').filter({ visible: true }).last();

const enter = async ({ page, open, sandbox }: Journey) => {
  await open('trainer');
  await untilHome(page);
  await skipHints(page, TARA);
  await until(() => [...sandbox.business.devices.values()].some(({ userID }) => userID === TARA));
};
/** Sends a message notification and presses it. */
const answer = async ({ page, sandbox }: Journey, threadID: number) => {
  const body = `Are you there? ${Date.now()}`;
  const action = { action: PUSH_ACTIONS.MSG_OPEN, type: 'msg.new', threadID, messageID: 1 };
  sandbox.pushes.send([TARA], { title: 'Northside', body, action });
  await page.getByRole('alert').filter({ hasText: body }).getByText('Northside').click();
  await field(page).waitFor();
};
const comment = (page: Page) =>
  page.getByPlaceholder('Say something about this photo (optional)').filter({ visible: true }).last();
const choosePhotos = async (page: Page, count: number) => {
  const choosing = page.waitForEvent('filechooser');
  await button(page, 'Choose photos').click();
  await (await choosing).setFiles(Array<string>(count).fill(picture));
  await comment(page).waitFor();
};
const post = (page: Page) => button(page, /^Post$/).click();
const filesIn = ({ sandbox }: Journey, thread: number) =>
  sandbox.business.threads.get(thread)?.messages.filter(({ file, sender }) => file && sender === TARA) ?? [];

/** Returns small groups that the trainer leads. */
const ownGroups = ({ sandbox: { business } }: Journey) =>
  business.userGroups.filter(({ leaders, members }) => leaders.includes(TARA) && members.length < 20);

test('after notifications switch between conversations, each client gets only their own photos', () =>
  journey(async (it) => {
    const { page } = it;
    await enter(it);
    await answer(it, CLARAS_THREAD);
    const before = filesIn(it, CLARAS_THREAD).length;
    await choosePhotos(page, 3);
    await comment(page).fill('Your squats');

    await answer(it, RACE_THREAD);
    await choosePhotos(page, 1);
    await post(page);
    await until(() => filesIn(it, RACE_THREAD).length > 0, 'the photo has arrived');
    assert.equal(filesIn(it, RACE_THREAD).length, 1);

    // The unsent message to Clara is still there.
    await page.goBack();
    await until(async () => (await comment(page).inputValue()) === 'Your squats');
    await post(page);
    await until(() => filesIn(it, CLARAS_THREAD).length === before + 3, 'hers have arrived');
    assert.equal(filesIn(it, RACE_THREAD).length, 1);
  }));

test("an offer for one client doesn't change an unsent message to others", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    await page.getByRole('tab', { name: /^Messages/ }).click();
    await page.getByLabel('New message').click();
    await page.getByText('Search for a client by name').waitFor();
    for (const name of ['Priya Nair', 'Adam Kowalski']) {
      await page.getByTestId('test:id/search_bar_input').last().fill(name);
      await press(page, name);
      await button(page, `Remove ${name}`).waitFor();
    }
    await field(page).fill('We open at nine today');

    await answer(it, CLARAS_THREAD);
    await send(page, openProfile(CLARA));
    await button(page, /^Add$/).click();
    await button(page, 'Share a product').click();
    await button(page, /^Product/).click();
    await page.getByRole('checkbox', { name: /^Movement screen/ }).click();
    await press(page, 'Save');
    await button(page, /^Send$/).click();
    // The offer is sent to her thread, which opens.
    await inFront(page, /^Price: /).waitFor();
    const last = (thread?: { messages: { product?: unknown; body?: string }[] }) => thread?.messages.at(-1);
    assert.ok(last(sandbox.business.threads.get(CLARAS_THREAD))?.product);

    for (const shown of [
      page.getByRole('button', { name: 'View session credits' }),
      inFront(page, /^Priya Nair & 1/),
    ]) {
      await page.goBack();
      await shown.last().waitFor();
    }
    assert.equal(await field(page).inputValue(), 'We open at nine today');
    await button(page, /^Send$/).click();
    const reached = () =>
      [...sandbox.business.threads.values()]
        .filter((thread) => last(thread)?.body === 'We open at nine today')
        .flatMap(({ members }) => members.filter((id) => id !== TARA))
        .map((id) => sandbox.business.profiles[id].firstName);
    await until(() => reached().length, 'it has arrived');
    assert.deepEqual(reached().sort(), ['Adam', 'Priya']);
  }));

test("a conversation that loads late doesn't open over the next client, and cancelling a booking returns to its screen", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    await send(page, openProfile(CLARA));
    let answerThread = () => {};
    const isAnswered = new Promise<void>((resolve) => {
      answerThread = resolve;
    });
    sandbox.faults.hold = { [messengerPaths.getThread]: isAnswered };
    await button(page, /^Message$/).click();
    await rest(page, 300);
    await page.goBack();
    await send(page, openProfile(JONAS));
    const jonas = inFront(page, /^Jonas /);
    await jonas.waitFor();
    answerThread();
    await untilQuiet(it);
    assert.ok(await jonas.isVisible());
    assert.equal(await field(page).count(), 0);

    await answer(it, CLARAS_THREAD);
    const booking = sandbox.business.appointments.find(
      ({ eventCategory }) => eventCategory === EVENT_CATEGORY.EXTERNAL_BOOKING,
    );
    await send(page, openAppointment({ id: booking?.id }));
    await button(page, 'More').click();
    await press(page, 'Cancel booking');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
    await press(page, 'It was spam');
    await press(page, 'Submit');
    await field(page).waitFor();
  }));

test('a photo is stored only in the files of the client it was taken for', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    const choose = async (client: number) => {
      await send(page, openProfile(client));
      await page.getByTestId('test:id/nav_routes_profile_attachments').last().click();
      await page.getByLabel('Add', { exact: true }).last().click();
      const choosing = page.waitForEvent('filechooser');
      await press(page, 'Gallery');
      await (await choosing).setFiles(picture);
      await inFront(page, 'Use').waitFor();
    };
    const keep = async (name: string) => {
      await press(page, 'Use');
      await page.getByRole('alertdialog').locator('input').fill(name);
      await press(page, 'Save');
    };
    const filesOf = (client: number) =>
      sandbox.business.files.flatMap((file) =>
        file?.data.attachTo === client && /^(Clara|Ben)/.test(file.data.filename ?? '') ? file.data.filename : [],
      );
    await choose(CLARA);
    await choose(BEN);
    await keep('Ben');
    await until(() => filesOf(BEN).length, 'his has arrived');
    await until(async () => {
      if (await inFront(page, 'Use').isVisible()) return true;
      await page.goBack();
      return false;
    }, 'hers is still there');
    await keep('Clara');
    await until(() => filesOf(CLARA).length, 'hers has arrived');
    assert.deepEqual([filesOf(CLARA), filesOf(BEN)], [['Clara.jpeg'], ['Ben.jpeg']]);
  }));

test("a location selected for one client doesn't change another client's open form", () =>
  journey(async ({ page, open, sandbox }) => {
    const { profiles, workplaces } = sandbox.business;
    // So the client can keep this trainer at the new location.
    workplaces[people.trainer.profile.id] = [1, 4];
    await open('owner');
    await untilHome(page);
    await skipHints(page, people.owner.profile.id);
    const before = profiles[CLARA].locationID;
    for (const client of [CLARA, JONAS]) {
      await send(page, openProfile(client));
      await button(page, 'Reassign').click();
      await press(page, 'Location');
      await inFront(page, 'Select Location').waitFor();
    }
    await press(page, 'Northside Riverside');
    await press(page, 'Save');
    await until(() => profiles[JONAS].locationID !== before, 'he has moved');
    assert.equal(profiles[CLARA].locationID, before);

    // The form of the other client is still open.
    await page.goBack();
    await inFront(page, 'Select Location').waitFor();
  }));

test("in a client's account, opening another client's message and profile doesn't leave the account", () =>
  journey(async (it) => {
    const { page } = it;
    await enter(it);
    await send(page, openSession(CLARA, OPEN_MODE.SWITCH_INTO));
    await page.getByRole('tab', { name: 'Plan', exact: true }).click();
    await answer(it, 10_000 + JONAS);
    await button(page, /^More$/).click();
    await press(page, 'View profile');
    await inFront(page, 'Jonas Weber').waitFor();
    await page.goBack();
    await page.goBack();
    await inFront(page, 'IMPORT').waitFor();
  }));

test("with a slow connection, a client's conversation or account doesn't open over the next client's", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    const reads = (path: string) => page.waitForResponse((response) => response.url().endsWith(path));
    sandbox.faults.delay = { [messengerPaths.getThread]: 2500 };
    await send(page, openProfile(CLARA));
    const found = reads(messengerPaths.getThread);
    await button(page, 'Message').click();
    await send(page, openProfile(JONAS));
    await found;
    await page.waitForTimeout(500);
    assert.equal(await field(page).count(), 0);

    sandbox.faults.delay = { [userPaths.getSettings]: 4000 };
    const entered = reads(userPaths.getSettings);
    await button(page, 'Switch to client').click();
    await answer(it, CLARAS_THREAD);
    await entered;
    await field(page).fill('I am here');
    await page.waitForTimeout(500);
    assert.equal(await field(page).inputValue(), 'I am here');
  }));

test('clients selected for one group are still selected after opening another group', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    const [other, first] = ownGroups(it);
    const others = [...other.members];
    await send(page, openGroupById(first.id));
    // The composer has a button with the same name.
    await button(page, 'Group info').locator('..').getByRole('button', { name: 'More' }).click();
    await press(page, 'Add Members');
    await page.getByPlaceholder('Search for a client to add').fill('Priya Nair');
    await press(page, 'Priya Nair');
    await send(page, openGroupById(other.id));
    await button(page, 'Group info').waitFor();
    await page.goBack();
    await press(page, 'Add');
    const priya = Object.values(sandbox.business.profiles).find(({ firstName }) => firstName === 'Priya')?.id ?? 0;
    await until(() => first.members.includes(priya), 'she is in the group');
    assert.deepEqual(other.members, others);
  }));

test('a search on one screen keeps its result after another search elsewhere', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    const challenge = sandbox.business.challenges.find(({ challengeName }) => challengeName === 'Step race');
    assert.ok(challenge);
    const search = (field: string, name: string) => page.getByPlaceholder(field).last().fill(name);
    await send(page, navigateTo('ChallengeAddParticipants', { challenge: challenge.challengeID }));
    await search('Search for a client to add', 'Aaron');
    await inFront(page, 'Ada Abbott').waitFor({ state: 'detached' });
    await send(page, navigateTo('NewMessageCompose'));
    await search('Search by name', 'Priya');
    await inFront(page, 'Priya Nair').waitFor();
    await page.goBack();
    await inFront(page, 'Aaron Garcia').waitFor();
  }));

test('each group gets the workout that was chosen for it, and the next message goes to the visible group', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it);
    const [first, other] = ownGroups(it);
    const choose = async (group: typeof first, workout: string) => {
      await send(page, openGroupById(group.id));
      await button(page, /^Share more$/).click();
      await press(page, 'Workout of the day');
      await page
        .getByRole('checkbox', { name: new RegExp(`^${workout}`) })
        .last()
        .click();
      await press(page, 'Next');
      await button(page, /^Post$/).waitFor();
    };
    const lastIn = ({ threadID }: typeof first) => {
      const message = sandbox.business.threads.get(threadID)?.messages.at(-1);
      return message?.workoutID ? sandbox.business.workoutDefs.get(message.workoutID)?.name : message?.body;
    };
    await choose(first, 'Bodyweight basics');
    await choose(other, 'Arms, 10 min');
    await post(page);
    await field(page).fill('Have fun!');
    await button(page, /^Send$/).click();
    await until(() => lastIn(other) === 'Have fun!', 'it is written where the workout was posted');

    await page.goBack();
    await post(page);
    await until(() => lastIn(first) === 'Bodyweight basics', 'the first group has its own');
  }));
