// About: challenges

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { openChallengeRulesTab } from '@/feature/community/challenges/actions';
import { closeBrowser, type Journey, journey, mainWay, send, until } from './journey';

after(closeBrowser);

const CLIENT = people.fullClient.profile.id;
const TARA = people.trainer.profile.id;

/**
 * Exact matching keeps 'Delete' apart from 'Delete challenge', and the last visible match belongs
 * to the screen or dialog on top.
 */
const inFront = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, text: string) => inFront(page, text).click();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).last();

/**
 * Looks the challenge up at each call and gives undefined once it is deleted, which is what the
 * wait for the deletion relies on.
 */
const challengeOf = ({ sandbox }: Journey, name: string) =>
  sandbox.business.challenges.find(({ challengeName }) => challengeName === name);
/**
 * Maps the id of a user to their role. A missing challenge gives an empty object, so the checks
 * with "in" don't throw.
 */
const membersOf = (it: Journey, name: string) => challengeOf(it, name)?.members ?? {};

mainWay('a client finds a challenge on the home screen, joins it, opens it from there again and leaves it', () =>
  journey(async (it) => {
    const { page, open, errors } = it;
    await open('fullClient');
    // A locator searches only when it is used. This one can be made before the client joins, then
    // finds the tile after joining and sees it vanish after leaving.
    const tile = page.getByRole('button').filter({ hasText: 'Step race' });
    await press(page, 'ALL CHALLENGES');
    // The capitals show that the search ignores case, because the challenge is called 'Step race'.
    await page.getByPlaceholder('Search for a challenge').fill('RACE');
    // Only members can open a challenge, so a press does nothing.
    await inFront(page, 'Step race').click({ force: true });
    await button(page, 'Join Step race').click();
    // The press returns before the server has handled it, so the membership in the sandbox is
    // polled.
    await until(() => membersOf(it, 'Step race')[CLIENT] === 'challengeParticipant');
    await button(page, 'Join Step race').waitFor({ state: 'detached' });
    await button(page, 'Back').click();
    await tile.click();

    await tab(page, 'Rules and settings').click();
    await inFront(page, 'Complete a cardio activity').waitFor();
    await inFront(page, 'Olive Bennett').waitFor();
    // A participant can read this name but can't press it to get any options.
    assert.ok(await page.getByRole('button').filter({ hasText: 'Olive Bennett' }).isDisabled());
    await button(page, 'More').click();
    await inFront(page, 'Leave challenge').waitFor();
    // The wait above proves that the menu is open. With a closed menu the count would be 0 for
    // everyone.
    assert.equal(await inFront(page, 'Delete challenge').count(), 0);
    // The first press chooses the option in the menu, and the second confirms it in the dialog,
    // whose button has the same words.
    await press(page, 'Leave challenge');
    await press(page, 'Leave challenge');
    // Leaving removes the id from the members altogether, and doesn't only change the role.
    await until(() => !(CLIENT in membersOf(it, 'Step race')));
    await inFront(page, 'My Challenges').waitFor();
    await tile.waitFor({ state: 'detached' });
    assert.deepEqual(errors, []);
  }),
);

test('a trainer adds people to a challenge by name and by tag, adds a leader, leaves it and deletes another one', () =>
  journey(async (it) => {
    const { page, open, sandbox, errors } = it;
    await open('trainer');
    await page.getByRole('button').filter({ hasText: 'Step race' }).click();
    await button(page, 'Participants').click();

    // The selection stays when the search changes.
    const outside = Object.values(sandbox.business.profiles).filter(
      ({ id, type, status, trainerID }) =>
        type === 'client' && status === 'active' && trainerID === TARA && !(id in membersOf(it, 'Step race')),
    );
    // Takes two clients who are active, belong to Tara and aren't members yet, so their ids can
    // only appear among the members through this test.
    const [one, other] = outside;
    await button(page, 'Add participants').click();
    await press(page, 'Add individually');
    // Nobody is selected yet, so there is nothing to add.
    assert.ok(await button(page, 'Add').isDisabled());
    for (const { firstName, lastName } of [one, other]) {
      const name = `${firstName} ${lastName}`;
      // Filling replaces the former name, so the first client drops out of the results while the
      // second is searched for.
      await page.getByPlaceholder('Search for a client to add').fill(name);
      await page.getByRole('checkbox').filter({ hasText: name }).last().click();
    }
    await button(page, 'Add').click();
    // Both must be members, which fails if only the client from the last search was sent.
    await until(() => [one, other].every(({ id }) => id in membersOf(it, 'Step race')));

    await button(page, 'Add participants').click();
    await press(page, 'Add by tag');
    await page.getByRole('checkbox').filter({ hasText: 'Marathon' }).click();
    await button(page, 'Add').click();
    // Matched by its ending, because the start of the message can vary with who was added.
    await page.getByText(/added to the challenge\./).waitFor();
    await press(page, 'OK');
    await inFront(page, 'Participants').waitFor();

    // The challenge is open on its other tab.
    await button(page, 'Back').click();
    // Should the challenge be missing, the id 0 matches none and the next press fails.
    await send(page, openChallengeRulesTab(challengeOf(it, 'Step race')?.challengeID ?? 0));
    await press(page, 'ADD TRAINERS');
    await page.getByRole('checkbox').filter({ hasText: 'Maya Coleman' }).click();
    await button(page, 'Add').click();
    // Found by first name alone, so the sandbox must have no other Maya before her.
    const maya = Object.values(sandbox.business.profiles).find(({ firstName }) => firstName === 'Maya')?.id ?? 0;
    // Pressing a name in this list opens the options for that person, such as the role and the
    // removal.
    await press(page, 'Maya Coleman');
    await press(page, 'Make leader');
    // Adding her and making her a leader are two steps, and only the second gives her this role.
    await until(() => membersOf(it, 'Step race')[maya] === 'challengeLeader');
    await press(page, 'Finn Larsson');
    await press(page, 'Remove from challenge');
    // Waits for the row to go, so that the menu is opened on a list that has settled.
    await inFront(page, 'Finn Larsson').waitFor({ state: 'detached' });

    await button(page, 'More').click();
    await press(page, 'Leave challenge');
    await press(page, 'Leave challenge');
    await until(() => !(TARA in membersOf(it, 'Step race')));

    await page.getByRole('button').filter({ hasText: '30 days of movement' }).click();
    await tab(page, 'Rules and settings').click();
    await button(page, 'More').click();
    await press(page, 'Delete challenge');
    // The exact text picks the button that confirms, not the option with the longer name.
    await press(page, 'Delete');
    await until(() => !challengeOf(it, '30 days of movement'));
    // Another tile must be there first. Otherwise the count of 0 below could come from a list that
    // hasn't loaded.
    await page.getByRole('button').filter({ hasText: 'Ten workouts' }).waitFor();
    assert.equal(await page.getByRole('button').filter({ hasText: '30 days' }).count(), 0);
    assert.deepEqual(errors, []);
  }));
