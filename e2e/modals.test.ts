// About: screen, menus

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { emailAppSupport } from '@/feature/home/support/actions';
import { closeBrowser, inBrowser, journey, onPhone, rest, send, skipHints, systems, until, untilHome } from './journey';
import { chooseRow } from './pointers';

after(closeBrowser);

for (const os of systems) {
  test(`dialogs, menus and messages also open above a modal on ${os}`, () =>
    journey(
      async ({ sandbox, page }) => {
        await page.goto(`${sandbox.url}/?catalogue=screen`);
        await page.getByText('Open a modal').click();
        const chosen = (text: string) => page.getByText(`Chosen: ${text}`).waitFor();
        const isGone = (text: string) => page.getByText(text, { exact: true }).waitFor({ state: 'detached' });

        await page.getByText('Option menu').click();
        await page.getByText('Duplicate').click();
        await chosen('Duplicate');
        await isGone('Duplicate');
        await page.getByText('Context menu').click();
        await page.getByText('Reply').click();
        await chosen('Reply');
        await page.getByText('3 meals').click();
        if (os === 'ios') await chooseRow(page, '5 meals', 'Apply');
        else await page.getByText('5 meals').click();
        await page.getByText('Hint').click();
        await page.getByText('Got it!').click();
        await page.getByText('Prompt').click();
        await page.getByLabel('Name').getByRole('textbox').fill('Mia');
        await page.getByText('OK', { exact: true }).click();
        await chosen('Mia');
        await page.getByText('5 meals').waitFor();

        // The confirmation stays visible after the modal has closed.
        await page.getByText('Save and close').click();
        await page.getByText('Saved').waitFor();
        await isGone('Save and close');
      },
      { os },
    ));
}

onPhone('a dialog can still be closed after a late response has changed the screen below it', () =>
  journey(async ({ page, open }) => {
    await open('fullClient');
    await untilHome(page);
    await skipHints(page, people.fullClient.profile.id);
    await page.getByRole('button', { name: 'Arrange tiles' }).click();
    const cancel = page.getByRole('button', { name: 'Cancel', exact: true }).last();
    await cancel.waitFor();
    await send(page, navigateTo('Units'));
    await rest(page, 1000);
    await cancel.click();
    await cancel.waitFor({ state: 'detached' });
  }),
);

inBrowser('a menu keeps the keyboard focus, and Escape closes only the menu', () =>
  journey(async ({ sandbox, page }) => {
    await page.goto(`${sandbox.url}/?catalogue=screen`);
    const focused = () => page.evaluate(() => document.activeElement?.textContent?.trim());
    await page.getByRole('button', { name: 'Open a modal' }).press('Enter');
    await page.getByRole('button', { name: 'Option menu' }).press('Enter');
    const menu = page.getByRole('dialog', { name: 'Options' });
    await menu.waitFor();
    // During its opening animation, the menu may take the focus back.
    await until(() => page.keyboard.press('Tab').then(async () => (await focused()) === 'Edit'));
    assert.equal(await page.locator('[inert]').getByText('Option menu').count(), 1);
    await page.keyboard.press('Escape');
    await menu.waitFor({ state: 'detached' });
    await until(async () => (await focused()) === 'Option menu');
    await page.keyboard.press('Escape');
    await page.getByText('Option menu').waitFor({ state: 'detached' });
  }),
);

inBrowser('only its buttons close a question, not Escape or the back button', () =>
  journey(async ({ page, open }) => {
    await open('trainer');
    await untilHome(page);
    await send(page, emailAppSupport());
    const field = page.locator('textarea').last();
    await field.fill('The timer stops when I lock my phone');
    await page.goBack();
    const question = page.getByRole('alertdialog', { name: 'Discard entered data?' });
    // Safari doesn't know this attribute.
    await question.evaluate((dialog) => dialog.removeAttribute('closedby'));
    // An alert ignores the keys of its first second.
    await rest(page, 1100);
    await page.keyboard.press('Escape');
    await rest(page, 100);
    assert.equal(await question.count(), 1);
    // The form must not ask again.
    await page.goBack();
    await question.getByText('Cancel').click();
    await field.click();
  }),
);

test("without animations in the system's settings, the app doesn't animate either", () =>
  journey(async ({ sandbox, page }) => {
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await page.goto(`${sandbox.url}/?catalogue=noteEditor`);
    await page.getByText('Write').first().click();
    const editor = page.getByPlaceholder('Type notes here');
    // Compare only the position, because the height changes with the keyboard.
    const placeOf = async () => (await editor.boundingBox())?.y;
    const atOnce = await placeOf();
    await page.waitForTimeout(400);
    assert.ok(atOnce !== undefined);
    assert.equal(await placeOf(), atOnce);
  }));
