/*
 * Plays challenges from both sides in the real app against a sandbox server: joining, ranks, the
 * landscape with its camps, removal by a leader, and a challenge that no longer exists. Each test
 * signs in, goes to a screen by sending an action, and then compares what is visible with the
 * sandbox. The objects of the sandbox are live, so points, faults and deletions set by a test
 * shape the next responses. Such changes must therefore be made before the app asks for the data
 * concerned.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { openChallengeScreen } from '@/feature/community/challenges/actions';
import { challengePaths as paths } from '@/feature/community/challenges/paths';
import { closeBrowser, type Journey, journey, mainWay, send, until, untilHome } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const MOVEMENT = 61;
/**
 * Ids from the sandbox. This one is the challenge shown as 'Step race'.
 */
const STEPS = 62;

const inFront = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const see = (page: Page, text: string | RegExp) => inFront(page, text).waitFor();
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
/**
 * Matches the start of the test id, so rows with different endings are all found. Anything inside
 * an inert element is left out, which excludes screens that lie under another one.
 */
const idOf = (id: string) => `[data-testid^="test:id/challenges_${id}"]:not([inert] *)`;
/**
 * Returns the sandbox's own object, not a copy, so a change to its points is a change on the
 * server. A missing challenge fails here with a clear cause.
 */
const challengeOf = ({ sandbox }: Journey, id: number) => {
  const challenge = sandbox.business.challenges.find(({ challengeID }) => challengeID === id);
  assert.ok(challenge);
  return challenge;
};
/**
 * Leaders are members too, but the screen counts only participants.
 */
const participantsOf = (it: Journey, id: number) =>
  Object.entries(challengeOf(it, id).members).filter(([, role]) => role === 'challengeParticipant').length;
const enter = async ({ page, open }: Journey, account: string) => {
  await open(account);
  await untilHome(page);
};

for (const size of ['phone', 'tablet'] as const) {
  test(`a client joins a challenge and sees the leaderboard and the landscape: ${size}`, () =>
    journey(
      async (it) => {
        const { page, errors } = it;
        const steps = challengeOf(it, STEPS);
        // Two participants share the first place, so there is no second place.
        const [first, second, ...others] = Object.keys(steps.points).map(Number);
        assert.ok(others.length > 30);
        // Gives everyone else a different score above 0: 10, 15, 20 and so on. With 31 people the
        // highest is 10 + 30 * 5 = 160, well below the 900 of the two in front.
        others.forEach((id, index) => {
          steps.points[id] = 10 + index * 5;
        });
        Object.assign(steps.points, { [first]: 900, [second]: 900 });

        await enter(it, 'fullClient');
        await send(page, navigateTo('ChallengeList'));
        const row = page.locator(idOf('challenge_list_item')).filter({ hasText: 'Step race' });
        // A double press must join only once. A second request would raise the count below to 2.
        await button(page, 'Join Step race').dblclick();
        await until(() => steps.members[CLARA] === 'challengeParticipant');
        await until(() => it.sandbox.requests.filter(({ path }) => path === paths.join).length === 1);
        await row.first().click();

        // The new participant is last, and the list scrolls to them.
        const last = others.length + 3;
        // Clara has no points, so she comes after the two leaders of the ranking and all the
        // others. With 31 others she is number 31 + 2 + 1 = 34.
        await see(page, `You’re #${last} with 0 pts`);
        await see(page, '900 pts');
        await see(page, 'Clara H.');
        assert.equal(await page.getByText('Clara Hill').count(), 0, 'clients read no whole names of each other');
        // Counts anew at each call, because the sandbox keeps adding requests to its record.
        const asked = () =>
          it.sandbox.requests.filter(({ path }) => path === paths.getLeaderboardParticipantList).length;
        // An unwanted request for a next page would come on its own, so the test has to give it
        // time before it counts.
        await page.waitForTimeout(1000);
        assert.equal(asked(), 1, 'a part of the list has no next page');
        const rows = page.locator(idOf('leaderboard_participant_list_item'));
        // For a client the rows are plain text, so they can't open other participants.
        assert.notEqual(await rows.first().getAttribute('role'), 'button');

        // The list of all participants has more than one page.
        await button(page, 'Participants').click();
        await see(page, `${last} participants`);
        // The full list starts at the top, unlike the leaderboard, which had scrolled to Clara.
        // Two people share 900 points, so the ranks read 1, 1, 3.
        await until(async () => (await rows.first().innerText()).startsWith('1'));
        assert.match(await rows.nth(1).innerText(), /^1\s/);
        assert.match(await rows.nth(2).innerText(), /^3\s/);
        // The wheel acts on whatever is under the pointer, so the pointer has to be over the list
        // first.
        await rows.first().hover();
        // Every try scrolls a bit further, which lets the list fetch its next page, until Clara at
        // the very end has been loaded.
        await until(async () => {
          await page.mouse.wheel(0, 800);
          return inFront(page, 'Clara H.').isVisible();
        });
        // The first press leaves the list of participants, and the second leaves the challenge.
        await button(page, 'Back').click();
        await button(page, 'Back').click();

        await send(page, openChallengeScreen(MOVEMENT));
        await see(page, '230 of 400 pts');
        const camps = page.getByRole('button', { name: /^(Base Camp|Level \d|Finishers), \d+ participants?$/ });
        // Base Camp, the levels and Finishers make five together.
        await until(async () => (await camps.count()) === 5);
        // Wait for the screen's opening animation.
        await camps.first().click({ trial: true });
        // Without a viewport the width is 0, so the check below fails instead of passing by
        // accident.
        const { width = 0 } = page.viewportSize() ?? {};
        const boxes = await Promise.all((await camps.all()).map((camp) => camp.boundingBox()));
        boxes.forEach((box, index) => {
          assert.ok(box && box.x >= 0 && box.x + box.width <= width, 'the whole camp is in the picture');
          // The camps come from the lowest to the highest, and y grows downwards. A camp at y 100
          // with height 40 ends at 140, which must be less than the y of the one before. The first
          // camp has nothing to compare with.
          const below = boxes[index - 1];
          assert.ok(!below || box.y + box.height < below.y, 'each level is above the one before');
        });
        // A label such as 'Level 2, 7 participants' is split at the comma, and the second part
        // must be shown again when the camp opens. Index 2 is Level 2, because Base Camp and Level
        // 1 come first.
        const [, count] = (await camps.nth(2).getAttribute('aria-label'))?.split(', ') ?? [];
        await camps.nth(2).click();
        await see(page, 'Level 2');
        await see(page, count);
        assert.deepEqual(errors, []);
      },
      { size },
    ));
}

test('a client sees a loading indicator while joining, and a message if the server rejects it', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it, 'fullClient');
    await send(page, navigateTo('ChallengeList'));
    // Set after the list was requested, and for the path of joining only, so the rest of the app
    // works as usual.
    sandbox.faults.refuse = { [paths.join]: { status: 403 } };
    // Without the delay, the refusal could arrive before the loading indicator is seen.
    sandbox.faults.delay = { [paths.join]: 1000 };
    await button(page, 'Join Step race').click();
    await page.getByTestId('test:id/full_screen_loader_view').waitFor();
    await see(page, 'Unable to join');
    // The server has given no reason, and the message must not blame the connection.
    assert.equal(await page.getByText(/connection/).count(), 0);
  }));

mainWay('a leader finds and removes participants, and each challenge has its own list', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it, 'trainer');
    await send(page, openChallengeScreen(STEPS));
    // Read before the removal, because the sandbox changes its members in place.
    const count = participantsOf(it, STEPS);
    await see(page, `${count} participants`);
    await button(page, 'Participants').click();
    const search = page.getByPlaceholder('Search participants').last();
    await search.fill('ben');
    await see(page, 'Ben Carter');
    await see(page, '1 participant');

    // Only the first request is refused, so the same removal succeeds when it is tried again.
    sandbox.faults.refuse[paths.removeParticipants] = { status: 406, times: 1 };
    const remove = async (reply: string) => {
      const action = page.getByRole('button', { name: 'Remove Ben Carter' }).last();
      // Works the button by keyboard, so it must be able to take the focus and react to Enter.
      await action.focus();
      await action.press('Enter');
      const dialog = page.getByRole('alertdialog', { name: 'Remove Ben Carter from this challenge?' });
      await dialog.getByRole('button', { name: reply }).click();
    };
    // Cancelling must send nothing. A request from here would use up the single refusal, and the
    // error expected after the next removal would never come.
    await remove('Cancel');
    await remove('Remove');
    await see(page, 'Error');
    await inFront(page, 'OK').click();
    await see(page, 'Ben Carter');
    await remove('Remove');
    // The search for 'ben' is still active, and he was its only result.
    await see(page, 'No results found');
    assert.equal(participantsOf(it, STEPS), count - 1);

    await button(page, 'Back').click();
    await see(page, `${count - 1} participants`);
    // The leaderboard shows many rows again, so the search in the list of participants hasn't
    // narrowed it.
    assert.ok((await page.locator(idOf('leaderboard_participant_list_item')).count()) > 5);
  }),
);

test('opening a deleted challenge shows a message and no screen', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it, 'fullClient');
    // Emptied only after the app has started, as if the challenge were deleted while the client
    // was using it.
    sandbox.business.challenges = [];
    await send(page, openChallengeScreen(STEPS));
    await see(page, 'Challenge not available');
    await inFront(page, 'OK').click();
    // The message is closed by now, so a challenge screen behind it would be found here.
    assert.equal(await page.locator(idOf('open_participant_list')).count(), 0);
  }));
