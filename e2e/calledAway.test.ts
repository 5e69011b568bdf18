// About: pushes, links, navigation

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { menuOpen } from '@/feature/schedule/addMenu/actions';
import {
  closeBrowser,
  type Journey,
  journey,
  mainWay,
  scrollUpTo,
  send,
  skipHints,
  until,
  untilHome,
  untilStored,
} from './journey';

after(closeBrowser);

/**
 * Pushes are addressed by numeric user ID, so both recipients come from the shared test people
 * that `enter` also signs in with.
 */
const CLARA = people.fullClient.profile.id;
const TRAINER = people.trainer.profile.id;
const THEIR_THREAD = 5001;
const LAST_MESSAGE = 'Deal. See you at nine?';
/**
 * Taken from the parameters of the sandbox's `send`, so the payloads below stop compiling if the
 * accepted action type changes.
 */
type PushAction = Parameters<Journey['sandbox']['pushes']['send']>[1]['action'];

/**
 * Hidden matches are dropped before `last` picks the latest one in document order. A text that
 * occurs on several stacked screens therefore resolves to one element instead of failing
 * Playwright's strict mode.
 */
const text = (page: Page, wanted: string) => page.getByText(wanted, { exact: true }).filter({ visible: true }).last();
const answer = (page: Page, name: string) =>
  page.getByRole('alertdialog').getByRole('button', { name, exact: true }).click();
/**
 * Visibility alone doesn't show which tab is active, so `aria-selected` must be true as well. Both
 * are read again on each poll.
 */
const isShown = (page: Page, tab: string) =>
  until(async () => {
    const found = page.getByRole('tab', { name: tab, exact: true });
    return (await found.isVisible()) && (await found.getAttribute('aria-selected')) === 'true';
  }, `${tab} is in front`);

const enter = async ({ page, open, sandbox }: Journey, account: 'trainer' | 'fullClient') => {
  await open(account);
  await untilHome(page);
  const userID = people[account].profile.id;
  // The tests send pushes by user ID right after this helper, so it waits until the sandbox has a
  // device registered for that user.
  await until(() => [...sandbox.business.devices.values()].some((device) => device.userID === userID));
  await skipHints(page, userID);
};

/** Sends a notification and presses it. */
const tap = async ({ page, sandbox }: Journey, userID: number, action: PushAction) => {
  // The timestamp makes the body distinct, so the filter finds this alert even if an earlier one
  // from the same test is still on screen.
  const body = `Notification ${Date.now()}`;
  sandbox.pushes.send([userID], { title: 'Northside', body, action });
  await page.getByRole('alert').filter({ hasText: body }).getByText('Northside').click();
};
const cancelled = { action: 'appointment', type: PUSH_ACTIONS.APPOINTMENT_CANCELED_BY_CLIENT };
const message = { action: PUSH_ACTIONS.MSG_OPEN, type: 'msg.new', threadID: THEIR_THREAD, messageID: 1 };
const calendarChanged = { action: PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR };

test('a notification that would close an unsaved form asks first, also if the form is below another screen', () =>
  journey(async (app) => {
    const { page } = app;
    await enter(app, 'trainer');
    await send(page, navigateTo('AddClient'));
    await page.getByLabel('First name').fill('Nora');

    await tap(app, TRAINER, cancelled);
    await answer(page, 'Cancel');
    assert.equal(await page.getByLabel('First name').inputValue(), 'Nora');

    // The thread opens on top of the form without a question, which leaves the unsaved form below
    // it for the next push.
    await tap(app, TRAINER, message);
    await page.getByPlaceholder('Type a message').waitFor();
    // This action leads to the Appts tab and would remove the form, so the question must appear
    // although the thread is in front.
    await tap(app, TRAINER, cancelled);
    await answer(page, 'Discard');
    await isShown(page, 'Appts');

    // A newly opened form with an empty field shows that Discard dropped the entry, rather than
    // just hiding the old screen.
    await send(page, navigateTo('AddClient'));
    assert.equal(await page.getByLabel('First name').inputValue(), '');
  }));

test('menus and dialogs close when a notification opens a screen', () =>
  journey(async (app) => {
    const { page, sandbox } = app;
    await enter(app, 'fullClient');
    const openThread = async () => {
      await tap(app, CLARA, message);
      await page.getByPlaceholder('Type a message').waitFor();
    };
    // Each key is both the loop's label and the text or accessible name by which the open layer is
    // recognised; the value opens that layer.
    const layers: Record<string, () => Promise<void>> = {
      'Progress photos': () => send(page, menuOpen()),
      Copy: async () => {
        await openThread();
        // The delay holds the pointer down for 1200 ms, which makes this a long press instead of a
        // tap.
        await text(page, LAST_MESSAGE).click({ delay: 1200 });
      },
      'Save photo': async () => {
        await openThread();
        const photo = page.getByRole('button', { name: 'Photo', exact: true }).last();
        await scrollUpTo(page, photo);
        await photo.click();
      },
    };
    for (const [shown, open] of Object.entries(layers)) {
      await open();
      // The locator is evaluated anew on each use, so the same constant serves for waiting until
      // the layer appears and for checking that it went away.
      const layer = page
        .getByText(shown, { exact: true })
        .or(page.getByLabel(shown, { exact: true }))
        .last();
      await layer.waitFor();
      await tap(app, CLARA, calendarChanged);
      await isShown(page, 'Calendar');
      await until(async () => !(await layer.isVisible()), `${shown} is closed`);
    }

    // The button "View" below the notification opens the message too.
    await send(page, menuOpen());
    // Waiting for the menu first gives the final hidden check a meaning; without it, a menu that
    // had not opened yet would pass too.
    await text(page, 'Progress photos').waitFor();
    sandbox.pushes.send([CLARA], { title: 'Tara', body: 'Are you there?', category: 'message', action: message });
    await page.getByRole('alert').getByText('View', { exact: true }).click();
    await text(page, LAST_MESSAGE).waitFor();
    await page.getByText('Progress photos', { exact: true }).waitFor({ state: 'hidden' });
  }));

mainWay('after a kill with an open form, a start by a notification still asks about the unsaved entries', () =>
  journey(async (app) => {
    const { page, sandbox } = app;
    await enter(app, 'trainer');
    await send(page, navigateTo('AddClient'));
    await page.getByLabel('First name').fill('Nora');
    // The navigation below discards the page's memory, so the form must be in storage before it
    // starts.
    await untilStored(page);
    // The action is a JSON string inside an object that is itself serialised for the query
    // parameter, hence the two `JSON.stringify` calls.
    const press = { data: { action: JSON.stringify(cancelled) } };
    await page.goto(`${sandbox.url}/?pressed=${encodeURIComponent(JSON.stringify(press))}`);
    await answer(page, 'Cancel');
    assert.equal(await page.getByLabel('First name').inputValue(), 'Nora');
  }),
);
