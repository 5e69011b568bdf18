// About: persistence, recovery

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { updateWorkflowRoute, updateWorkflowState } from '@/common/workflow/actions';
import type { Action } from '@/core/store/action';
import { openCustomGoal, updateGoalCustom } from '@/feature/progress/goals/actions';
import { closeBrowser, journey, onPhone, rest, until, untilHome, untilStored } from './journey';

after(closeBrowser);

/**
 * The page returns this object to the test as a serialised copy, so only the few parts that the
 * tests compare are read. `token` is undefined while no user is signed in.
 */
const stateOf = (page: Page) =>
  page.evaluate(() => {
    const { user, readiness, networkQueue } = quillmoorStore.getState();
    return { userid: user.userid, token: user.token?.access_token, readiness, queue: networkQueue.queue };
  });
/**
 * The actions reach the page as serialised data, so they can't carry functions. They are
 * dispatched in one loop inside the page, in the given order, with no round trip to the test
 * between them.
 */
const dispatch = (page: Page, ...actions: Action[]) =>
  page.evaluate((all) => {
    for (const action of all) quillmoorStore.dispatch(action);
  }, actions);
/**
 * Right after a page load the store may not exist yet. The fallback to an empty object then gives
 * undefined, and the wait goes on instead of throwing.
 */
const isReady = (page: Page) =>
  page.waitForFunction(() => {
    const { restored, routerReady } = globalThis.quillmoorStore?.getState().readiness ?? {};
    return restored && routerReady;
  });

test('a cold start restores the user, and renews an expired token once', () =>
  journey(async ({ page, open, sandbox }) => {
    await open('fullClient');
    await isReady(page);
    const { userid, token } = await stateOf(page);
    // The next load can restore only what has been stored. Without this wait, the page could be
    // left before the user is written.
    await page.waitForFunction(() => localStorage.getItem('persist:user'));

    sandbox.tokens.expireAll();
    // The log is emptied after the tokens expire and before the second start, so the counts below
    // leave out the requests of the first start.
    sandbox.requests.length = 0;
    await page.goto(sandbox.url);
    await isReady(page);
    await page.waitForFunction((old) => {
      return quillmoorStore.getState().user.token?.access_token !== old;
    }, token);
    // Requests that met the expired token may still be running after the new token arrives. They
    // have to end before the log is counted.
    await page.waitForLoadState('networkidle');

    assert.equal((await stateOf(page)).userid, userid);
    const { requests } = sandbox;
    // More than one 401 shows that several requests failed on the old token. Only then does the
    // single token request below prove that they shared one renewal.
    assert.ok(requests.filter(({ status }) => status === 401).length > 1, 'several requests met the expired token');
    assert.equal(requests.filter(({ path }) => path === 'oAuth2/token').length, 1);
    // Browsers load images without an authorization header.
    const needsNoToken = /^(oAuth2\/token|media\/.*|file\/getFile)$/;
    assert.ok(
      requests.every(({ path, authorization }) => authorization?.startsWith('Bearer ') || needsNoToken.test(path)),
    );
  }));

test('after a kill, an open form opens again with its entries', () =>
  journey(async ({ page, context, open, sandbox }) => {
    await open('fullClient');
    await page.getByRole('tab', { name: 'Plan' }).click();
    // The form is opened first, and then gets the entries that a user would have made. The weight
    // of 81 is what the new page must find again under the same key.
    await dispatch(
      page,
      navigateTo('DailyCustomForm', { id: 'entry 7', date: '2026-01-04', title: 'Weekly review' }),
      updateWorkflowRoute('bodyStats_route_7'),
      updateWorkflowState({ weight: 81 }, 'bodyStats_7'),
    );
    await page.getByRole('heading', { name: 'Weekly review' }).first().waitFor();
    // Closing the page drops everything that is only in memory, so the form and its entries must
    // be in the storage first.
    await untilStored(page);
    await page.close();

    // A new page of the same browser context shares the storage of the closed one but none of its
    // memory, which is what a restart after a kill looks like.
    const next = await context.newPage();
    await next.goto(sandbox.url);
    await next.getByRole('heading', { name: 'Weekly review' }).first().waitFor();
    const entered = await next.evaluate(() => quillmoorStore.getState().workflowState.byKey);
    assert.deepEqual(entered, { bodyStats_7: { state: { weight: 81 } } });

    // Going back shows that the screen below the form was restored too: the Plan tab is selected,
    // as it was before the form opened.
    await dispatch(next, navigateBack());
    await next.getByRole('tab', { name: 'Plan', selected: true }).waitFor();
  }));

test('requests made offline wait for the connection, also over a restart', () =>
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
    // This gives the queue time to try the downloads. Both must still be in it afterwards, neither
    // sent nor dropped.
    await page.waitForTimeout(1500);
    assert.equal((await stateOf(page)).queue.length, 2);

    // The log is emptied before the connection returns, so a download that the old page sends
    // before it is replaced counts as well. Each id must appear exactly once in the end.
    sandbox.requests.length = 0;
    await context.setOffline(false);
    await page.goto(sandbox.url);
    await isReady(page);
    await page.waitForFunction(() => {
      return quillmoorStore.getState().networkQueue.queue.length === 0;
    });
    const asked = sandbox.requests.filter(({ path }) => path === 'file/getUrl').map(({ body }) => body.id);
    assert.deepEqual(asked.sort(), [1, 2]);
  }));

onPhone('at the start, the message about a missing connection appears only if there is none', () =>
  journey(async ({ page, context, open }) => {
    const isOffline = () => page.evaluate(() => document.documentElement.hasAttribute('data-offline'));
    // An init script runs in each new document before the app's own code, so even a message that
    // shows only briefly is noticed. The mark stays on the root element until the next load, and
    // setting it doesn't call the observer again, since attributes aren't observed.
    await context.addInitScript(() => {
      const look = () => {
        const isSaid = document.body?.textContent?.includes('No internet connection');
        if (isSaid) document.documentElement.setAttribute('data-offline', '');
      };
      new MutationObserver(look).observe(document, { childList: true, subtree: true });
    });
    await open('fullClient');
    await untilHome(page);
    await rest(page, 500);
    assert.equal(await isOffline(), false);

    // This takes effect only in documents that load later, hence the reload. The new document also
    // starts without the mark of the one before.
    await context.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false }));
    await page.reload();
    await until(isOffline);
  }),
);

test("a form that fails to render restarts the app once, and isn't opened again", () =>
  journey(async ({ page, open }) => {
    await open('fullClient');
    await isReady(page);
    await dispatch(page, openCustomGoal(undefined, 11));
    await page.getByLabel('Goal', { exact: true }).fill('Run 10 miles');
    // The open form is now in the storage, so the restart has something that it could open again.
    await untilStored(page);
    // The wait begins before the action that causes the restart. If it began afterwards, the load
    // event could already be over.
    const restarted = page.waitForEvent('load');
    // The form expects a text, and null makes it fail while it renders. The cast only gets the
    // value past the type check.
    await dispatch(page, updateGoalCustom({ text: null as never }));
    await restarted;
    await page.getByText('Things To Do').waitFor();
    await untilStored(page);
    assert.equal(await page.evaluate(() => localStorage.getItem('@crashTrackingCount')), '1');
  }));

test('entries are discarded if their form fails to render again, but those of the form below are kept', () =>
  journey(async ({ page, open }) => {
    const home = page.getByRole('tab', { name: 'Clients', exact: true });
    const failBy = async (...actions: Action[]) => {
      const restarted = page.waitForEvent('load');
      await dispatch(page, ...actions);
      await restarted;
      await home.waitFor();
    };
    await open('trainer');
    await home.waitFor();
    const form = navigateTo('AddClient');
    await dispatch(page, form);
    await page.getByLabel('First name').waitFor();
    // The number in place of an email address makes the form fail. These entries survive the first
    // restart, so opening the form again below fails without any new entry.
    await failBy(updateWorkflowState({ seen: {}, edited: { email: 7 } }, 'addClient_new____'));

    await dispatch(page, navigateTo('EmailAppSupport'), updateWorkflowState({ text: 'Help' }, 'emailAppSupport_'));
    await untilStored(page);
    // This is the second failure of the form, now with the support form and its text below it.
    // After it, the form opens normally, because the number is gone.
    await failBy(form);
    await dispatch(page, form);
    await page.getByLabel('First name').waitFor();
    const kept = await page.evaluate(() => Object.keys(quillmoorStore.getState().workflowState.byKey));
    assert.deepEqual(kept, ['emailAppSupport_']);
  }));

test('after four fatal errors in a row, the same user is signed in with an empty store', () =>
  journey(async ({ page, open }) => {
    await open('fullClient');
    await isReady(page);
    await page.waitForFunction(() => localStorage.getItem('persist:user'));
    const { userid } = await stateOf(page);
    for (let crash = 1; crash <= 4; crash++) {
      const restarted = page.waitForEvent('load');
      await page.evaluate(() => {
        // The error is thrown from a timer, so it is an uncaught error of the app. Thrown
        // directly, it would only reject the call to `evaluate` in the test.
        const app = (globalThis as any).phone$ ?? globalThis;
        app.setTimeout(() => {
          throw new Error('The app is broken');
        });
      });
      await restarted;
      // Each error must hit an app that has fully started, or the next round could throw into a
      // page that is still loading.
      await isReady(page);
    }
    await page.waitForFunction((id) => {
      return quillmoorStore.getState().user.userid === id;
    }, userid);
    // The count is back at zero after the fourth error, so a later error starts a new series.
    assert.equal(await page.evaluate(() => localStorage.getItem('@crashTrackingCount')), '0');
  }));
