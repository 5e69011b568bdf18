import { after, test } from 'node:test';
import { closeBrowser, journey } from './journey';

after(closeBrowser);

test('a list is refreshed by a finger that pulls it down, and by a wheel turned on at its top', () =>
  journey(
    async ({ sandbox, context, page }) => {
      await page.goto(`${sandbox.url}/?catalogue=loading`);
      const refreshed = (times: number) => page.getByText(`Pull me down. Refreshed: ${times}`);
      await refreshed(0).hover();
      const wheel = async (steps: number, by: number) => {
        for (let step = 0; step < steps; step++) {
          await page.mouse.wheel(0, by);
          await page.waitForTimeout(30);
        }
      };
      await wheel(5, -100);
      await refreshed(1).waitFor();

      // What rolls on to the top from further down is no pull.
      await wheel(2, 100);
      await page.waitForTimeout(400);
      await wheel(8, -100);
      await page.waitForTimeout(2500);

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
