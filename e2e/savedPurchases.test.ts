// About: sessionCredits, storeProducts

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { messengerPaths } from '@/feature/community/messenger/paths';
import { openGiftSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { sessionCreditPaths } from '@/feature/purchases/sessionCredits/paths';
import { openProductShareScreen, openSendOffer } from '@/feature/purchases/storeProducts/actions';
import { closeBrowser, journey, send, untilHome, untilQuiet } from './journey';
import { type SavedForm, saveAgain, saveAndGoOn, textIn } from './savedForms';

after(closeBrowser);

const clients = [people.fullClient, people.basicClient].map(({ profile }) => ({ userID: profile.id }));
const initData = { appointmentTypeID: 1 };

const field = (name: string, text: string) => {
  const find = (page: Page) => page.getByRole('textbox', { name, exact: true }).filter({ visible: true }).last();
  return {
    fill: (page: Page) => find(page).fill(text),
    isFilled: async (page: Page) => (await find(page).isVisible()) && (await textIn(find(page))) === text,
  };
};

const forms: Record<string, SavedForm> = {
  credits: {
    open: ({ page }) =>
      send(page, openGiftSessionCredits({ from: 'clientProfile', selectedClients: clients.slice(0, 1), initData })),
    ...field('Number of session credits', '5'),
    save: async (page) => {
      await page.getByRole('button', { name: 'Save' }).last().click();
      await page.getByRole('alertdialog').getByRole('button', { name: 'Save' }).click();
    },
    path: sessionCreditPaths.giftCredits,
  },
  offer: {
    open: ({ page }) => send(page, openProductShareScreen({ from: 'calendar', selectedClients: clients, initData })),
    ...field('Message', 'This would do your knee good'),
    save: (page) => page.getByRole('button', { name: 'Send' }).last().click(),
    path: messengerPaths.sendMassMessage,
    look: messengerPaths.getThread,
  },
};

test('sending an offer also closes the screen that led to it, below an open conversation', () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    await open('trainer');
    await untilHome(page);
    let answer = () => {};
    sandbox.faults.hold = {
      [sessionCreditPaths.giftCredits]: new Promise<void>((resolve) => {
        answer = resolve;
      }),
    };
    await send(page, openSendOffer({ from: 'calendar', selectedClients: clients.slice(0, 1), initData }));
    await page.getByRole('button', { name: 'Add Session Credits' }).click();
    await forms.credits.fill(page);
    await forms.credits.save?.(page);
    await send(page, openMessengerThread(5001));
    await page.getByPlaceholder('Type a message').waitFor();
    answer();
    await page.getByText('Credits added').waitFor();
    await untilQuiet(it);
    assert.equal(await page.getByRole('button', { name: 'Share a product', includeHidden: true }).count(), 0);
  }));

test('forms for gifts and offers are closed after saving, whatever screen the trainer has opened since', () =>
  saveAndGoOn('trainer', forms));
test('after a lost response, sending an offer again reaches each client only once', () => saveAgain('trainer', forms));
