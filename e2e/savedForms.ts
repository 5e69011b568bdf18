import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import type { SandboxServer } from '../sandbox/server';
import { type Journey, journey, readUnconfirmed, skipHints, until, untilHome, untilQuiet } from './journey';

/** A form, and how to use it in the tests below. */
export type SavedForm = {
  /** Changes the server's data so that the form can add a new item. */
  prepare?: (business: SandboxServer['business']) => void;
  open: (it: Journey) => Promise<unknown>;
  fill: (page: Page) => Promise<unknown>;
  isFilled: (page: Page) => Promise<boolean>;
  /** Presses the button that saves. By default it is "Save". */
  save?: (page: Page) => Promise<unknown>;
  /** The path of the request that saves the entries. */
  path: string;
  /** For a form that adds an item: the path of the request that checks whether the item exists. */
  look?: string;
};

type Action = Parameters<Journey['sandbox']['pushes']['send']>[1]['action'];
const THREAD = 5001;
const ANSWER = 'See you at nine';
const message = { action: PUSH_ACTIONS.MSG_OPEN, type: 'msg.new', threadID: THREAD, messageID: 1 };
const elsewhere = {
  trainer: { action: 'appointment', type: PUSH_ACTIONS.APPOINTMENT_CANCELED_BY_CLIENT },
  fullClient: { action: PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR },
};

// The form may close while its field is being read. So use a short timeout.
const glance = { timeout: 500 };
export const textIn = (field: Locator) => field.inputValue(glance).catch(() => undefined);
export const isTicked = (box: Locator) => box.isChecked(glance).catch(() => undefined);
export const isEnabled = (button: Locator) => button.isEnabled(glance).catch(() => false);

const pressSave = (page: Page) =>
  page
    .getByRole('button', { name: /^(Save|Add)$/ })
    .filter({ visible: true })
    .last()
    .click();

const findSent = ({ requests }: SandboxServer, path: string) =>
  requests.filter((one) => one.path.replace(/^\/+/, '') === path.replace(/^\/+/, ''));

/**
 * Saves each form that adds an item and leaves it at once. The response is lost, and the check for the item fails too. Then
 * opens the form again and saves it once more. The item must exist only once.
 */
export const saveAgain = (account: keyof typeof elsewhere, all: Record<string, SavedForm>) =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { faults, requests } = sandbox;
    const forms = Object.entries(all).flatMap(([name, { look, ...form }]) => (look ? [{ name, look, ...form }] : []));
    await open(account);
    await untilHome(page);
    await skipHints(page, people[account].profile.id);
    await untilQuiet(it);

    let answer = () => {};
    const held = new Promise<void>((resolve) => {
      answer = resolve;
    });
    faults.hold = Object.fromEntries(forms.map(({ path }) => [path, held]));
    faults.lose = Object.fromEntries(forms.map(({ path }) => [path, forms.length]));
    for (const { name, prepare, open: begin, fill, isFilled, save = pressSave } of forms) {
      prepare?.(sandbox.business);
      await begin(it);
      await fill(page);
      await save(page);
      await page.goBack();
      await until(async () => !(await isFilled(page)), `${name} can be left while it is saved`);
    }
    faults.refuse = Object.fromEntries(forms.map(({ look }) => [look, { status: 503 }]));
    answer();
    for (const _ of forms) await readUnconfirmed(page);
    Object.assign(faults, { hold: {}, lose: {}, refuse: {} });
    for (const { name, open: begin, isFilled, save = pressSave, path } of forms) {
      requests.length = 0;
      await begin(it);
      await until(() => isFilled(page), `${name} is there again`);
      await save(page);
      await until(async () => !(await isFilled(page)), `${name} is saved`);
      // Changes of an existing workout use the same path, so they don't count.
      const isAdded = ({ body }: (typeof requests)[number]) => !(body as any)?.dailyWorkouts?.[0].id;
      assert.deepEqual(findSent(sandbox, path).filter(isAdded), [], `${name} is there once`);
    }
  });

/**
 * Saves each form while the server is slow, opens a conversation and writes a message there. Does this twice: once until the
 * server accepts the save, and once until it rejects it.
 */
export const saveAndGoOn = (account: keyof typeof elsewhere, forms: Record<string, SavedForm>) =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business, faults } = sandbox;
    const userID = people[account].profile.id;
    const composer = page.getByPlaceholder('Type a message');
    const question = page.getByRole('alertdialog');
    await open(account);
    await untilHome(page);
    await until(() => [...business.devices.values()].some((device) => device.userID === userID));
    await skipHints(page, userID);

    const tap = async (body: string, action: Action) => {
      sandbox.pushes.send([userID], { title: 'Northside', body, action });
      await page.getByRole('alert').filter({ hasText: body }).getByText('Northside').click();
    };
    const countSent = (path: string) => findSent(sandbox, path).length;
    const hold = (path: string) => {
      let answer = () => {};
      const held = new Promise<void>((resolve) => {
        answer = resolve;
      });
      faults.hold = { [path]: held };
      return () => {
        faults.hold = {};
        answer();
      };
    };

    for (const [name, form] of Object.entries(forms)) {
      const { prepare, open: begin, fill, isFilled, save = pressSave, path } = form;
      const before = countSent(path);
      let answer = hold(path);
      prepare?.(business);
      await begin(it);
      await fill(page);
      await save(page);
      await tap(`${name} 1`, message);
      await composer.fill(ANSWER);
      answer();
      await until(() => countSent(path) > before, `${name} is sent`);
      await untilQuiet(it);
      assert.equal(await composer.inputValue(), ANSWER, `${name}: the conversation stays`);
      await page.goBack();
      await composer.waitFor({ state: 'hidden' });
      assert.equal(await question.count(), 0, `${name}: nobody is asked`);
      assert.equal(await isFilled(page), false, `${name} is closed once it is saved`);
      assert.equal(countSent(path), before + 1, `${name} is sent once`);

      answer = hold(path);
      faults.refuse = { [path]: { status: 406, message: `No ${name}`, times: 1 } };
      prepare?.(business);
      await begin(it);
      await fill(page);
      await save(page);
      await tap(`${name} 2`, elsewhere[account]);
      await until(async () => !(await isFilled(page)), `${name} is left`);
      answer();
      await question.waitFor();
      assert.doesNotMatch(await question.innerText(), /^Error/, `${name} is named`);
      await question.getByRole('button').last().click();
      await begin(it);
      await until(() => isFilled(page), `${name} is there again after the refusal`);
      await page.goBack();
      await question.getByRole('button').last().click();
      await until(async () => !(await isFilled(page)), `${name} is discarded`);
    }
  });
