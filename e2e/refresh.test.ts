// About: loading

import { after, test } from 'node:test';
import { closeBrowser, journey, rest } from './journey';

after(closeBrowser);

test('pulling a list down, or turning the mouse wheel at its top, refreshes it', () =>
  journey(
    async ({ sandbox, context, page }) => {
      await page.goto(`${sandbox.url}/?catalogue=loading`);
      const refreshed = (times: number) => page.getByText(`Pull me down. Refreshed: ${times}`);
      await refreshed(0).hover();
      // Send all steps at once. On a slow machine, single steps would arrive with pauses and count as several pulls.
      const wheel = (steps: number, by: number) =>
        Promise.all(Array.from({ length: steps }, () => page.mouse.wheel(0, by)));
      await wheel(5, -100);
      await refreshed(1).waitFor();

      // Scrolling up from further down doesn't count as a pull.
      await wheel(2, 100);
      await rest(page, 400);
      await wheel(8, -100);
      await rest(page, 2500);

      const box = await refreshed(1).boundingBox();
      if (!box) throw new Error('The list is gone');
      const finger = await context.newCDPSession(page);
      const touch = (type: 'touchStart' | 'touchMove', down: number) =>
        finger.send('Input.dispatchTouchEvent', { type, touchPoints: [{ x: box.x + 40, y: box.y + 10 + down }] });
      await touch('touchStart', 0);
      for (let down = 10; down <= 170; down += 10) await touch('touchMove', down);
      await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
      await refreshed(2).waitFor();
    },
    { size: 'tablet' },
  ));
