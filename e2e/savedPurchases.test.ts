// About: sessionCredits, storeProducts

import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { messengerPaths } from '@/feature/community/messenger/paths';
import { openGiftSessionCredits } from '@/feature/purchases/sessionCredits/actions';
import { sessionCreditPaths } from '@/feature/purchases/sessionCredits/paths';
import { openProductShareScreen } from '@/feature/purchases/storeProducts/actions';
import { closeBrowser, send } from './journey';
import { type SavedForm, saveAndGoOn, textIn } from './savedForms';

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
  },
};

test('what a trainer gives or offers ends its form, wherever they are by then', () => saveAndGoOn('trainer', forms));
