import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, journey, readToEnd, until } from './journey';

after(closeBrowser);

test('terms are agreed to once they are read to the end, whatever their own scripts claim', () =>
  journey(async ({ page, sandbox }) => {
    await page.goto(`${sandbox.url}/?catalogue=payment`);
    const confirm = page.getByText('CONFIRM', { exact: true });
    const agree = async (kind: string, policy: string, read?: () => Promise<unknown>) => {
      const entry = page.getByTestId(`catalogue/${kind}`);
      await entry.getByText(policy).click();
      await confirm.waitFor();
      if (read) {
        await page.frameLocator('iframe').getByText('put the weights back').first().waitFor();
        await page.waitForTimeout(500);
        await confirm.click({ force: true });
        await page.waitForTimeout(500);
        assert.ok(await confirm.isVisible(), 'agreed to unread terms');
        await read();
      }
      await until(() => confirm.isEnabled());
      await confirm.click();
      await confirm.waitFor({ state: 'hidden' });
    };

    await agree('Long terms', 'Terms & Conditions', () => readToEnd(page));
    for (const kind of ['Short terms', 'No terms']) await agree(kind, 'Terms & Conditions');
    assert.equal(await page.getByTestId('agreed').count(), 0);
    await agree('Long terms', 'Auto Renew');
    assert.equal(await page.getByTestId('agreed').count(), 1);
  }));
