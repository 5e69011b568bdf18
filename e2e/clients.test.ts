import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateBack } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import type { UserProfile } from '@/common/user/types';
import { clientPaths } from '@/feature/people/clients/paths';
import { openHabitList } from '@/feature/progress/habits/actions';
import { programLibraryPaths } from '@/feature/training/programs/library/paths';
import { closeBrowser, type Journey, journey, mainWay, rest, send, until } from './journey';
import { fingerOf } from './pointers';

after(closeBrowser);

type Profile = UserProfile & { id: number };
const nameOf = ({ firstName, lastName }: Profile) => `${firstName} ${lastName}`;
const isCoached = ({ status, role }: Profile) => status === 'active' && role !== 'basic';

/** Returns the names of the studio's clients that match, in the order of the list. */
const clientsWho = ({ sandbox: { business } }: Journey, isWanted: (client: Profile) => boolean | undefined) =>
  Object.values(business.profiles)
    .filter((one) => one.type === 'client' && business.businessOf[one.id] === 10 && isWanted(one))
    .map(nameOf)
    .sort((one, other) => one.toLowerCase().localeCompare(other.toLowerCase()));

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const rows = (page: Page) => page.locator('[data-testid*="clients_client_item"]');
const shown = async (page: Page) => (await rows(page).allInnerTexts()).map((text) => text.split('\n')[0]);
/** Waits until the list starts with these names. */
const begins = (page: Page, names: string[]) =>
  until(
    async () => {
      const list = await shown(page);
      return list.length >= Math.min(names.length, 8) && list.slice(0, 8).join() === names.slice(0, 8).join();
    },
    `the list begins with ${names.slice(0, 8)}`,
  );

const openList = async ({ page, open }: Journey, account: string) => {
  await open(account);
  await page.getByRole('tab', { name: 'Clients' }).click();
  await page.getByPlaceholder('Search').waitFor();
};
const openFilter = async (page: Page) => {
  await button(page, 'Filter').click();
  await page.getByText('FILTER BY').waitFor();
};
/** Opens the screen of a filter that isn't selected yet. */
const add = async (page: Page, kind: string) => {
  await press(page, 'Add Filter');
  await press(page, `By ${kind}`);
};
const choose = async (page: Page, choice: string, save = 'Add') => {
  await page.getByRole('radio', { name: choice }).click();
  await button(page, save).click();
  await page.getByRole('radio').first().waitFor({ state: 'detached' });
};
const lastRequest = ({ sandbox: { requests } }: Journey, path: string) =>
  requests.findLast((request) => request.path === path)?.body;

const { trainer, sharedTrainer, owner, frontDesk } = people;

for (const [account, person] of Object.entries({ owner, frontDesk, sharedTrainer })) {
  test(`filters 2,000 clients by type, location, trainer, tag and name: ${account}`, () =>
    journey(
      async (it) => {
        const { page } = it;
        const me = person.profile.id;
        await openList(it, account);
        // Users who can see all clients start with their own.
        await begins(
          page,
          clientsWho(it, (one) => isCoached(one) && one.trainerID === me),
        );

        await press(page, 'Coaching');
        await press(page, 'Deactivated');
        await begins(
          page,
          clientsWho(it, ({ status }) => status === 'deactivated'),
        );

        await press(page, 'Deactivated');
        await press(page, 'Coaching');
        await openFilter(page);
        await add(page, 'location');
        await choose(page, 'Northside Riverside');
        await press(page, 'By trainer');
        await page.getByPlaceholder('Search for a trainer').fill('tara');
        await choose(page, 'Tara Brook', 'Save');
        await page.getByRole('button', { name: "By trainer Doesn't fit Tara Brook" }).waitFor();
        await add(page, 'tag');
        await choose(page, 'Marathon');
        await button(page, 'Save').click();
        const isFound = (one: Profile) =>
          isCoached(one) && one.trainerID === trainer.profile.id && one.locationID === 4;
        const marathon = clientsWho(it, (one) => isFound(one) && one.tags?.user?.includes('Marathon'));
        assert.ok(marathon.length > 0, 'nobody would be found');
        await begins(page, marathon);
        await until(async () => (await shown(page)).length === marathon.length);

        await page.getByPlaceholder('Search').fill('an');
        const called = clientsWho(
          it,
          (one) =>
            isCoached(one) &&
            nameOf(one)
              .split(' ')
              .some((name) => name.startsWith('An')),
        );
        await begins(page, called);
        await button(page, 'Clear').click();
        await begins(page, marathon);
      },
      { clients: 2000 },
    ));
}

mainWay("a trainer's client list loads page by page up to the last client", () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      await openList(it, 'trainer');
      const own = clientsWho(it, (one) => isCoached(one) && one.trainerID === trainer.profile.id);
      assert.ok(own.length > 60);
      await begins(page, own);
      await page.mouse.move(200, 500);
      await until(async () => {
        await page.mouse.wheel(0, 100_000);
        return (await shown(page)).includes(own[own.length - 1]);
      });
      const pages = sandbox.requests.filter(({ path, body }) => path === userPaths.getClientList && body.count === 30);
      assert.deepEqual(
        [...new Set(pages.map(({ body }) => body.start))],
        own.flatMap((_, index) => (index % 30 === 0 ? index : [])),
      );

      await openFilter(page);
      await press(page, 'Add Filter');
      await page.getByText('By tag').waitFor();
      assert.equal(await page.getByText('By trainer').count(), 0);
    },
    { clients: 2000 },
  ),
);

test('a list that was scrolling when another screen opened still shows its rows afterwards', () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      for (const one of Object.values(sandbox.business.profiles))
        if (one.type === 'client') Object.assign(one, { status: 'active', trainerID: trainer.profile.id });
      await openList(it, 'trainer');
      const all = clientsWho(it, isCoached);
      await page.mouse.move(200, 500);
      await until(async () => {
        await page.mouse.wheel(0, 1000);
        return (await shown(page)).some((name) => all.indexOf(name) >= 150);
      });
      const finger = await fingerOf(it);
      await finger.down({ x: 200, y: 700 });
      for (let y = 660; y > 200; y -= 100) await finger.move({ x: 200, y });
      await finger.up();
      // In the same way as a pressed notification.
      await send(page, openHabitList());
      await page.getByRole('tab').first().waitFor({ state: 'hidden' });
      // Wait until the list has stopped scrolling, and then until it would render other rows.
      await rest(page, 1000);
      await send(page, navigateBack());
      await rest(page, 1000);
      const places = await rows(page).evaluateAll((all) => all.map((row) => row.getBoundingClientRect().top));
      assert.ok(places.some((top) => top > 200 && top < 600));
    },
    { clients: 2000 },
  ));

test('typing in the search field is smooth, and the newer of two responses stays', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openList(it, 'trainer');
    const all = clientsWho(it, (one) => isCoached(one) && one.trainerID === trainer.profile.id);
    await begins(page, all);
    const search = page.getByPlaceholder('Search');
    const asked = (term: string) =>
      page.waitForRequest(
        (request) => request.url().includes(userPaths.find) && request.postDataJSON().searchTerm === term,
      );

    sandbox.faults.delay = { [userPaths.find]: 2500 };
    const slow = asked('priya');
    await search.pressSequentially('priya', { delay: 60 });
    assert.equal(await search.inputValue(), 'priya');
    await slow;
    // Before the response, the list must not say that there are no clients.
    assert.equal(await page.getByText('No clients found').count(), 0);

    sandbox.faults.delay = 0;
    await search.fill('mei');
    await until(async () => (await shown(page)).join() === 'Mei Tanaka');
    await until(() => sandbox.requests.filter(({ path }) => path === userPaths.find).length === 2);
    await page.waitForTimeout(300);
    assert.deepEqual(await shown(page), ['Mei Tanaka']);

    sandbox.faults.delay = { [userPaths.find]: 2500 };
    const late = asked('ravi');
    await search.fill('ravi');
    await late;
    await press(page, 'Coaching');
    await press(page, 'Pending');
    const pending = clientsWho(it, ({ status, trainerID }) => status === 'pending' && trainerID === trainer.profile.id);
    await begins(page, pending);
    assert.equal(await search.inputValue(), '');
    assert.equal(await button(page, 'Clear').count(), 0);
    await until(() => sandbox.requests.filter(({ path }) => path === userPaths.find).length === 3);
    await page.waitForTimeout(300);
    assert.deepEqual(await shown(page), pending);
  }));

test('"Apply" applies the filter, and the back buttons discard the changes', () =>
  journey(async (it) => {
    const { page } = it;
    await openList(it, 'trainer');
    const isOwn = (one: Profile) => isCoached(one) && one.trainerID === trainer.profile.id;
    const all = clientsWho(it, isOwn);
    await begins(page, all);

    for (const leave of [() => button(page, 'Back').click(), () => page.goBack()]) {
      await openFilter(page);
      await add(page, 'location');
      await choose(page, 'Northside Riverside');
      await leave();
      await page.getByText('FILTER BY').waitFor({ state: 'detached' });
      // The discarded filter isn't applied with the next type.
      await press(page, 'Coaching');
      await press(page, 'Pending');
      await begins(
        page,
        clientsWho(it, ({ status, trainerID }) => status === 'pending' && trainerID === 5),
      );
      assert.equal(lastRequest(it, userPaths.getClientList).locationID, undefined);
      await press(page, 'Pending');
      await press(page, 'Coaching');
      await begins(page, all);
    }

    await openFilter(page);
    await add(page, 'location');
    await choose(page, 'Northside Riverside');
    await button(page, 'Apply').click();
    const riverside = clientsWho(it, (one) => isOwn(one) && one.locationID === 4);
    await begins(page, riverside);

    // The filter is restored after a restart.
    await page.reload();
    await page.getByRole('tab', { name: 'Clients' }).click();
    await begins(page, riverside);
    await openFilter(page);
    await press(page, 'Clear All');
    await button(page, 'Save').click();
    await begins(page, all);
  }));

test('a client disappears from a list by tag when the tag is removed, and a client without an email address can be edited', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openList(it, 'trainer');
    await openFilter(page);
    await add(page, 'tag');
    await choose(page, 'Back');
    await button(page, 'Apply').click();
    const tagged = () =>
      clientsWho(
        it,
        (one) => isCoached(one) && one.trainerID === trainer.profile.id && one.tags?.user?.includes('Back'),
      );
    const before = tagged();
    await begins(page, before);

    const grace = sandbox.business.profiles[109];
    await press(page, nameOf(grace));
    await page.getByText('TAGS', { exact: true }).locator('xpath=../../../..').getByText('Edit').click();
    await page.getByRole('checkbox', { name: 'Back' }).click();
    await press(page, 'Save');
    await until(() => tagged().length === before.length - 1);
    await page.getByRole('tab', { name: 'Details' }).click();
    await button(page, 'Edit').click();
    await page.getByLabel('Mobile phone', { exact: true }).last().fill('206-555-0188');
    await button(page, 'Save').click();
    await until(() => grace.phone === '206-555-0188');
    assert.equal(grace.email, undefined);
    await button(page, 'Close').click();
    await until(async () => !(await shown(page)).includes(nameOf(grace)));
  }));

test('each filter loads its choices, saves the selection and finds the clients', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const { business } = sandbox;
    await openList(it, 'owner');
    await begins(
      page,
      clientsWho(it, (one) => isCoached(one) && one.trainerID === owner.profile.id),
    );
    await openFilter(page);
    await press(page, 'By trainer');
    await button(page, 'Remove this filter').click();
    await button(page, 'Save').click();

    const product = business.products[0];
    const [challenge] = business.challenges;
    const [group] = business.userGroups;
    const kinds: [kind: string, choice: string, field: string, value: unknown][] = [
      ['tag', 'Not signed in for 2 weeks', 'systemTag', 'inactive'],
      ['group', group.name, 'userGroupID', group.id],
      ['program', 'Stronger in a season', 'programID', 41],
      ['product', product.name, 'currentProductID', product.planID],
      ['type', 'Full Access / 2-way messaging', 'role', 'fullAccess'],
      ['challenge', challenge.challengeName, 'challengeID', challenge.challengeID],
    ];
    for (const [kind, choice, field, value] of kinds) {
      await page.getByText('FILTER BY').waitFor();
      if (kind === 'program') {
        sandbox.faults.refuse[programLibraryPaths.getList] = { status: 500, times: 1 };
        await add(page, kind);
        await press(page, 'OK');
        await button(page, 'TRY AGAIN').click();
      } else await add(page, kind);
      await page.getByRole('radio', { name: choice }).first().click();
      await button(page, kind === 'challenge' ? 'Save' : 'Add').click();
      await button(page, `By ${kind} ${choice}`).waitFor();
      await page
        .getByText(/^(Apply|Save)$/)
        .last()
        .click();
      await until(() => lastRequest(it, userPaths.getClientList).filter?.[field] === value, `${kind} is asked for`);
      await openFilter(page);
      await press(page, 'Clear All');
      await button(page, 'Add Filter').or(page.getByText('Add Filter')).last().waitFor();
    }
  }));

test('an empty list, a rejected request and a missing connection show different messages, and can be retried', () =>
  journey(async (it) => {
    const { page, sandbox, context } = it;
    await openList(it, 'trainer');
    const all = clientsWho(it, (one) => isCoached(one) && one.trainerID === trainer.profile.id);
    await begins(page, all);

    await page.getByPlaceholder('Search').fill('nobody');
    await page.getByText('No clients found').waitFor();

    sandbox.faults.refuse = { [userPaths.getClientList]: { status: 500 } };
    await press(page, 'Coaching');
    await press(page, 'Deactivated');
    await page.getByText('Unable to retrieve data').waitFor();
    await press(page, 'OK');
    await page.getByText('Something went wrong').waitFor();
    sandbox.faults.refuse = {};
    await button(page, 'TRY AGAIN').click();
    await begins(
      page,
      clientsWho(it, ({ status, trainerID }) => status === 'deactivated' && trainerID === 5),
    );

    await context.setOffline(true);
    await page.getByPlaceholder('Search').fill('mei');
    await page.getByText('Please check your internet connection').waitFor();
    await press(page, 'OK');
    assert.ok((await shown(page)).length > 0);
    await context.setOffline(false);
  }));

test('the list of trainers is complete when the filter opens again, and a trainer far down in it has a name', () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      await openList(it, 'owner');
      await openFilter(page);
      await press(page, 'By trainer');
      const field = page.getByPlaceholder('Search for a trainer');
      await field.fill('zzz');
      await page.getByText('No trainers found').waitFor();
      assert.equal(await page.getByText('Remove this filter').count(), 0);
      const trainers = Object.values(sandbox.business.profiles).filter(({ type }) => type === 'trainer');
      const far = trainers.map(nameOf).sort()[trainers.length - 1];
      await field.fill(far);
      await choose(page, far, 'Save');
      await button(page, `By trainer ${far}`).waitFor();

      await press(page, 'By trainer');
      await page.getByRole('radio').nth(10).waitFor();
      assert.equal(await field.inputValue(), '');
      await button(page, 'Back').click();
      await page.getByRole('radio').first().waitFor({ state: 'detached' });
      await button(page, `By trainer ${far}`).waitFor();
      assert.equal(lastRequest(it, clientPaths.getTrainerList).searchTerm, undefined);
    },
    { clients: 2000 },
  ));
