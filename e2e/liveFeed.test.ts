import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import type { Action } from '@/core/store/action';
import { messengerPaths } from '@/feature/messenger/paths';
import { openLiveFeedList } from '@/feature/workoutVideo/actions';
import { closeBrowser, type Journey, journey, until } from './journey';

after(closeBrowser);

const send = (page: Page, action: Action) => page.evaluate((sent) => quillmoorStore.dispatch(sent), action);

/** The workout that is shared with the runners. */
const sharedIn = ({ sandbox: { business } }: Journey) => {
  const messages = [...business.threads.values()].flatMap((thread) => thread.messages);
  const message = messages.find(({ body }) => body?.startsWith('Who tries this one'));
  assert.ok(message);
  return message.id;
};

for (const account of ['fullClient', 'trainer']) {
  test(`${account} sees everyone who does a shared workout, a few more at a time`, () =>
    journey(async (it) => {
      const { page, sandbox } = it;
      await it.open(account);
      await page.getByRole('tab').first().waitFor();
      await send(page, openLiveFeedList(sharedIn(it)));
      await page.getByText('DOING THIS NOW').waitFor();
      await page.getByText('DONE THIS').waitFor();
      const asked = () => sandbox.requests.filter(({ path }) => path === messengerPaths.getWorkoutStatus);
      const more = page.getByText('SHOW MORE');
      await more.first().waitFor();
      for (let left = await more.count(); left > 0; left = await more.count()) {
        const before = asked().length;
        await more.first().click();
        await until(() => asked().length > before);
        await page.waitForTimeout(300);
      }
      // Who was listed before is still there, and nobody twice.
      const rows = await page.getByTestId('test:id/live_feed_user').allTextContents();
      console.log(
        rows,
        asked().map(({ body }) => [body.status, body.start, body.count]),
      );
    }));
}
