// About: inputs, slider

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { emailAppSupport } from '@/feature/home/support/actions';
import { setClientContext } from '@/feature/people/clients/actions/session';
import { openCustomGoal } from '@/feature/progress/goals/actions';
import {
  closeBrowser,
  inBrowser,
  isAndroid,
  type Journey,
  journey,
  mainWay,
  onPhone,
  rest,
  send,
  until,
  untilHome,
} from './journey';
import { fingerOf, glide, middleOf, restingMiddleOf, slide } from './pointers';

after(closeBrowser);

const openEntry = async ({ page, sandbox }: Journey, family: string, title: string) => {
  await page.goto(`${sandbox.url}/?catalogue=${family}`);
  return page.getByTestId(`catalogue/${title}`);
};

test('a search field filters while the user types, and clearing it keeps the focus', () =>
  journey(async (it) => {
    const { page } = it;
    const entry = await openEntry(it, 'searchBar', 'Search members');
    const input = entry.getByTestId('test:id/search_bar_input');
    const clear = entry.getByTestId('test:id/search_bar_clear');
    assert.equal(await clear.count(), 0);

    // Click near the edge of the visible field. For a touch, browsers focus the nearest field, but phones don't.
    const { x, y } = (await input.locator('..').boundingBox())!;
    await page.mouse.click(x + 100, y + 3);
    await page.keyboard.type('om');
    await entry.getByText('Mia Holm').waitFor({ state: 'detached' });
    await entry.getByText('Omar Haddad').waitFor();
    await clear.click();
    await entry.getByText('Mia Holm').waitFor();
    assert.equal(await input.inputValue(), '');
    assert.equal(await clear.count(), 0);
  }));

mainWay('a note is saved, and closing a changed note asks first', () =>
  journey(async (it) => {
    const { page } = it;
    const entry = await openEntry(it, 'noteEditor', 'A note that can be pinned');
    const old = 'Knee is fine again. Start with light squats.';
    const input = entry.locator('textarea');
    const save = entry.getByTestId('test:id/nav_bar_save');
    const cancel = entry.getByTestId('test:id/nav_bar_cancel');
    const write = () => entry.getByText('Write', { exact: true }).click();
    const answer = (text: string) => page.getByRole('alertdialog').getByText(text, { exact: true }).click();

    await write();
    await entry.getByText('Unpinned').click();
    await entry.getByText('Pinned', { exact: true }).waitFor();
    await input.fill('Shoulder hurts.');
    await cancel.click();
    await answer('Cancel');
    assert.equal(await input.inputValue(), 'Shoulder hurts.');
    await page.goBack();
    await answer('Discard');
    await input.waitFor({ state: 'detached' });
    await entry.getByText(old).waitFor();

    await write();
    await input.fill('Shoulder hurts.');
    await save.click();
    await input.waitFor({ state: 'detached' });
    await entry.getByText('Shoulder hurts.').waitFor();
    assert.equal(await page.getByRole('alertdialog').count(), 0);
  }),
);

test("text that is typed before a field selects its content isn't overwritten", () =>
  journey(async (it) => {
    const { page } = it;
    const entry = await openEntry(it, 'list', 'Fields');
    const field = entry.getByLabel('Calories per day');
    await field.evaluate((element) => {
      element.focus();
      document.execCommand('insertText', false, '2');
    });
    await rest(page, 100);
    await page.keyboard.type('4');
    assert.equal(await field.inputValue(), '24');
  }));

onPhone(
  'iOS corrects the last word when a field loses focus: texts are saved as they are displayed, names as they were typed',
  () =>
    journey(async ({ page, open, sandbox: { business, requests } }) => {
      const { id } = people.fullClient.profile;
      await open('trainer');
      await untilHome(page);
      const press = (text: string) => page.getByText(text, { exact: true }).last().click();
      const write = async (field: Locator, text: string, save: string) => {
        await field.tap();
        await rest(page, 500);
        await page.keyboard.type(text);
        await press(save);
        await field.waitFor({ state: 'detached' });
      };
      const written = 'See you every dya';
      const seen = isAndroid ? written : 'See you every day';
      const untilKept = (text: string, what: string, texts: () => unknown[]) =>
        until(() => texts().includes(text), `${what} is kept`);

      await send(page, setClientContext(id), openCustomGoal(undefined, id));
      await write(page.getByRole('textbox', { name: 'Goal' }), written, 'Add');
      await untilKept(seen, 'a goal', () => business.goals[id]?.map(({ text }) => text) ?? []);

      await send(page, emailAppSupport());
      await write(page.getByPlaceholder('Please describe what happened'), written, 'Send');
      await untilKept(seen, 'a message', () =>
        requests.map(({ body }) => (body as { body?: string })?.body?.split('\n')[0]),
      );

      await send(page, navigateTo('Certifications'));
      await page.getByRole('button', { name: 'Add certification' }).click();
      await write(page.getByPlaceholder('Name of the certification'), 'Teh', 'ADD');
      await untilKept('Teh', 'a certificate', () => business.profiles[people.trainer.profile.id].certificates ?? []);

      await send(page, navigateTo('AddClient'));
      await page.getByLabel('First name', { exact: true }).fill('Ilse');
      await page.getByLabel('Email', { exact: true }).fill('ilse@mail.example.com');
      await write(page.getByLabel('Last name', { exact: true }), 'Teh', 'Save');
      await untilKept('Teh', 'a client', () => Object.values(business.profiles).map(({ lastName }) => lastName));
    }),
);

onPhone('a search for half a name keeps its result when the keyboard closes', () =>
  journey(async ({ page, open, sandbox: { business } }) => {
    await open('trainer');
    await untilHome(page);
    const { id, name } = business.userGroups.find((group) => group.name === 'Ideas for spring')!;
    await send(page, navigateTo('GroupAddNewMembers', { threadId: id, threadName: name }));
    const search = page.getByPlaceholder('Search for a client to add');
    await search.tap();
    await rest(page, 500);
    await page.keyboard.type('Cla');
    await page.keyboard.press('Enter');
    await rest(page, 500);
    assert.equal(await search.inputValue(), 'Cla');
    await page.getByText('Clara Hill', { exact: true }).waitFor();
  }),
);

inBrowser("on iOS, focusing a small field doesn't zoom the page, and other browsers can still zoom", () =>
  journey(async ({ page, open }) => {
    const limit = async () =>
      /maximum-scale=\S+/.exec((await page.locator('meta[name=viewport]').getAttribute('content')) ?? '')?.[0];
    await open();
    assert.equal(await limit(), undefined);
    await page.addInitScript(() => {
      const supports = CSS.supports.bind(CSS);
      CSS.supports = (...all: string[]) => all[0] === '-webkit-touch-callout' || supports(all[0], all[1]);
    });
    await open();
    assert.equal(await limit(), 'maximum-scale=1');
  }),
);

test("a slider doesn't change when the touch on it scrolls the page", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await page.setViewportSize({ width: 390, height: 300 });
    await page.goto(`${sandbox.url}/?catalogue=slider`);
    const slider = page.getByRole('slider').first();
    const value = () => slider.getAttribute('aria-valuenow');
    await slide(it, slider, 0.8);
    const chosen = await value();
    assert.notEqual(chosen, '40');
    const finger = await fingerOf(it);
    const start = await middleOf(slider);
    await finger.down(start);
    await glide(it, finger, start, { x: start.x, y: 0 });
    await finger.up();
    assert.ok((await middleOf(slider)).y < start.y, 'the page was scrolled');
    assert.equal(await value(), chosen);
  }));

test("dragging a list closes the keyboard of its search, but a list that only keeps scrolling doesn't", () =>
  journey(async (it) => {
    const { page, open } = it;
    await open('trainer');
    await page.getByRole('tab', { name: 'Clients' }).click();
    const search = page.getByPlaceholder('Search');
    await page.getByRole('button', { name: /^Ada Abbott/ }).waitFor();
    const hasFocus = () => search.evaluate((field) => field === document.activeElement);
    const finger = await fingerOf(it);
    await search.tap();
    await finger.down({ x: 200, y: 600 });
    for (const y of [540, 470, 390, 300]) await finger.move({ x: 200, y });
    await finger.up();
    await until(async () => !(await hasFocus()), 'the drag takes the focus');
    // A tap on a moving list only stops it. So wait until it stands still.
    await restingMiddleOf(page.getByRole('button', { name: /^Grace Lindqvist/ }));

    // On a phone, a list keeps scrolling for seconds. A mouse wheel would count as a drag here.
    const rollOn = () => {
      let list = document.elementFromPoint(200, 600);
      while (list && list.scrollTop === 0) list = list.parentElement;
      list?.scrollBy(0, -20);
    };
    await search.tap();
    for (const letter of 'garcia') {
      await page.keyboard.press(letter);
      await page.evaluate(rollOn);
    }
    assert.equal(await search.inputValue(), 'garcia');
    assert.ok(await hasFocus());
  }));
