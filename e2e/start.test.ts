import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { closeBrowser, journey } from './journey';

after(closeBrowser);

type Store = { dispatch: (action: object) => void; getState: () => any };

const stateOf = (page: Page) =>
  page.evaluate(() => {
    const { quillmoorStore } = globalThis as unknown as { quillmoorStore: Store };
    const { user, readiness, networkQueue } = quillmoorStore.getState();
    return { userid: user.userid, token: user.token?.access_token, readiness, queue: networkQueue.queue };
  });
const dispatch = (page: Page, ...actions: object[]) =>
  page.evaluate((all) => {
    const { quillmoorStore } = globalThis as unknown as { quillmoorStore: Store };
    for (const action of all) quillmoorStore.dispatch(action);
  }, actions);
const isReady = (page: Page) =>
  page.waitForFunction(() => {
    const { quillmoorStore } = globalThis as unknown as { quillmoorStore?: Store };
    const { restored, routerReady } = quillmoorStore?.getState().readiness ?? {};
    return restored && routerReady;
  });

test('a cold start brings the user back, and an expired token is renewed once', () =>
  journey(async ({ page, open, sandbox }) => {
    await open('fullClient');
    await isReady(page);
    const { userid, token } = await stateOf(page);
    await page.waitForTimeout(1000);

    sandbox.tokens.expireAll();
    sandbox.requests.length = 0;
    await page.goto(sandbox.url);
    await isReady(page);
    await page.waitForFunction((old) => {
      const { quillmoorStore } = globalThis as unknown as { quillmoorStore: Store };
      return quillmoorStore.getState().user.token?.access_token !== old;
    }, token);
    await page.waitForLoadState('networkidle');

    assert.equal((await stateOf(page)).userid, userid);
    const { requests } = sandbox;
    assert.ok(requests.filter(({ status }) => status === 401).length > 1, 'several requests met the expired token');
    assert.equal(requests.filter(({ path }) => path === 'oAuth2/token').length, 1);
    assert.ok(
      requests.every(({ path, authorization }) => authorization?.startsWith('Bearer ') || path === 'oAuth2/token'),
    );
  }));

test('what is asked for while offline waits for the connection, over a restart too', () =>
  journey(async ({ page, context, open, sandbox }) => {
    await open('fullClient');
    await isReady(page);
    await context.setOffline(true);
    const download = (id: number) => ({
      type: 'NETWORK_REQUEST',
      payload: {
        type: 'DOWNLOAD_FILE_BY_ID',
        payload: { id, size: 88 },
        meta: { priority: 5, attempts: 0, maxAttempts: 2 },
      },
    });
    await dispatch(page, download(1), download(2));
    await page.waitForTimeout(1500);
    assert.equal((await stateOf(page)).queue.length, 2);

    sandbox.requests.length = 0;
    await context.setOffline(false);
    await page.goto(sandbox.url);
    await isReady(page);
    await page.waitForFunction(() => {
      const { quillmoorStore } = globalThis as unknown as { quillmoorStore: Store };
      return quillmoorStore.getState().networkQueue.queue.length === 0;
    });
    const asked = sandbox.requests.filter(({ path }) => path === 'file/getUrl').map(({ body }) => body.id);
    assert.deepEqual(asked.sort(), [1, 2]);
  }));

test('after four fatal errors in a row the same user is signed in again on a clean store', () =>
  journey(async ({ page, open }) => {
    await open('fullClient');
    await isReady(page);
    const { userid } = await stateOf(page);
    for (let crash = 1; crash <= 4; crash++) {
      const restarted = page.waitForEvent('load');
      await page.evaluate(() => {
        setTimeout(() => {
          throw new Error('The app is broken');
        });
      });
      await restarted;
      await isReady(page);
    }
    await page.waitForFunction((id) => {
      const { quillmoorStore } = globalThis as unknown as { quillmoorStore: Store };
      return quillmoorStore.getState().user.userid === id;
    }, userid);
    assert.equal(await page.evaluate(() => localStorage.getItem('@crashTrackingCount')), '0');
  }));
