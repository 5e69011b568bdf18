// About: conversation

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, journey } from './journey';

after(closeBrowser);

// Runs everything once with touch events and once with the mouse, as the two reach the page
// through different events.
for (const gesture of ['tap', 'click'] as const) {
  test(`the menu of reactions opens above its button, and any touch closes it (${gesture})`, () =>
    journey(async ({ sandbox, page }) => {
      await page.goto(`${sandbox.url}/?catalogue=conversation`);
      const buttons = page.getByLabel('Add a reaction');
      const choice = page.getByRole('menu', { name: 'Reactions' });
      const gone = () => choice.waitFor({ state: 'detached' });

      await buttons.nth(1)[gesture]();
      const [bar, button] = [await choice.boundingBox(), await buttons.nth(1).boundingBox()];
      assert.ok(bar && button);
      // The gap between the menu's lower edge and the button's top: a menu at 100 with a height of
      // 40 and a button at 144 give 4. Rounding absorbs fractions of a pixel.
      assert.equal(Math.round(button.y - bar.y - bar.height), 4);
      await buttons.nth(1)[gesture]();
      await gone();
      await buttons.nth(1)[gesture]();
      await choice.waitFor();
      // The touch also has its normal effect.
      await page.getByRole('textbox')[gesture]();
      await gone();
      // The keys go to the focused element, so the text arrives only if the closing touch also
      // focused the field.
      await page.keyboard.type('Hi');

      await buttons.nth(2)[gesture]();
      await page.getByLabel('High five')[gesture]();
      await page.getByRole('button', { name: 'High five, 1', exact: true }).waitFor();
      assert.equal(await page.getByRole('textbox').inputValue(), 'Hi');
    }));
}
