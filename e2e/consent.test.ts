// About: payments

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { END_SEEN, withEndOfText } from '@/platform/webView/endOfText';
import { closeBrowser, journey, mainWay, readToEnd, textFrame, until } from './journey';

after(closeBrowser);

mainWay('terms can be accepted only after they were read to the end, whatever scripts and links they contain', () =>
  journey(async ({ page, sandbox }) => {
    await page.goto(`${sandbox.url}/?catalogue=payment`);
    const confirm = page.getByText('CONFIRM', { exact: true });
    // Opens a policy and accepts it. With read, it first checks that long terms stay unaccepted,
    // closes and reopens them, and then reads to the end. Without read, the button has to become
    // enabled by itself.
    const agree = async (kind: string, policy: string, read?: () => Promise<unknown>) => {
      const entry = page.getByTestId(`catalogue/${kind}`);
      await entry.getByText(policy).click();
      await confirm.waitFor();
      if (read) {
        const text = textFrame(page);
        const staysUnread = async () => {
          await page.waitForTimeout(500);
          // The forced click skips Playwright's wait for an enabled button, which would otherwise
          // never end. The pauses give scripts in the text time to act, and the dialog time to
          // close.
          await confirm.click({ force: true });
          await page.waitForTimeout(500);
          assert.ok(await confirm.isVisible(), 'agreed to unread terms');
        };
        await text.getByText('put the weights back').first().waitFor();
        await staysUnread();
        // Following a link in the text must neither count as reading nor replace the terms with
        // another page.
        await text.getByText('House rules').click();
        await staysUnread();
        assert.equal(await text.getByText('Elsewhere').count(), 0);
        await page.getByLabel('Close').last().click();
        await confirm.waitFor({ state: 'hidden' });
        await entry.getByText(policy).click();
        await text.getByText('put the weights back').first().waitFor();
        await read();
      }
      await until(() => confirm.isEnabled());
      await confirm.click();
      await confirm.waitFor({ state: 'hidden' });
    };

    await agree('Long terms', 'Terms & Conditions', () => readToEnd(page));
    // Terms that are short or missing leave nothing to scroll, so they can be confirmed at once.
    for (const kind of ['Short terms', 'No terms']) await agree(kind, 'Terms & Conditions');
    // The long terms belong to an entry with two policies. Agreement is reported after the second
    // one, so the count goes from 0 to 1.
    assert.equal(await page.getByTestId('agreed').count(), 0);
    await agree('Long terms', 'Auto Renew');
    assert.equal(await page.getByTestId('agreed').count(), 1);
  }),
);

test('if the terms scroll inside their page, they count as read at the end of the scrolled part', () =>
  journey(async ({ page }) => {
    const told: string[] = [];
    await page.exposeFunction('tell', (text: string) => told.push(text));
    await page.addInitScript('window.ReactNativeWebView = { postMessage: (text) => tell(text) }');
    const text = '<p>Members put the weights back.</p>'.repeat(90);
    // The scrolled part is main, body or the page itself. The last style hides a scrollable
    // element, which nobody can scroll and which must not keep the terms unread.
    for (const styles of [
      'main { height: 300px; overflow: auto }',
      'html, body { height: 100%; overflow: hidden } main { height: 100%; overflow-y: scroll }',
      'html { overflow: hidden } html, body { height: 100% } body { overflow: auto }',
      'html, body { height: 100% } body { overflow: auto }',
      'aside { display: none; overflow: auto }',
    ]) {
      await page.goto('about:blank');
      const html = `<style>${styles}</style><main>${text}</main><aside>${text}</aside>`;
      await page.setContent(`<!doctype html>${withEndOfText(html, 'n')}`);
      await page.waitForTimeout(300);
      // Taking the messages out also empties the list, so the wait below sees new ones only.
      assert.deepEqual(told.splice(0), [], `unread: ${styles}`);
      // The wheel scrolls what is under the pointer. In the first layout, main ends at about 300
      // pixels, so 100 scrolls main and 700 scrolls the page around it.
      for (const height of [100, 700]) {
        await page.mouse.move(100, height);
        await page.mouse.wheel(0, 99999);
      }
      await until(() => told.includes(END_SEEN), `read: ${styles}`);
      told.length = 0;
    }
  }));
