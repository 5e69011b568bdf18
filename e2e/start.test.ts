// About: persistence, recovery

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page, Route } from 'playwright-core';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { updateWorkflowRoute, updateWorkflowState } from '@/common/workflow/actions';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { openClientRecipes } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { closeBrowser, type Journey, journey, rest, until, untilStored } from './journey';

after(closeBrowser);

const stateOf = (page: Page) =>
  page.evaluate(() => {
    const { user, readiness, networkQueue } = quillmoorStore.getState();
    return { userid: user.userid, token: user.token?.access_token, readiness, queue: networkQueue.queue };
  });
const dispatch = (page: Page, ...actions: Action[]) =>
  page.evaluate((all) => {
    for (const action of all) quillmoorStore.dispatch(action);
  }, actions);
const isReady = (page: Page) =>
  page.waitForFunction(() => {
    const { restored, routerReady } = globalThis.quillmoorStore?.getState().readiness ?? {};
    return restored && routerReady;
  });

test('a cold start brings the user back, and an expired token is renewed once', () =>
  journey(async ({ page, open, sandbox }) => {
    await open('fullClient');
    await isReady(page);
    const { userid, token } = await stateOf(page);
    await page.waitForFunction(() => localStorage.getItem('persist:user'));

    sandbox.tokens.expireAll();
    sandbox.requests.length = 0;
    await page.goto(sandbox.url);
    await isReady(page);
    await page.waitForFunction((old) => {
      return quillmoorStore.getState().user.token?.access_token !== old;
    }, token);
    await page.waitForLoadState('networkidle');

    assert.equal((await stateOf(page)).userid, userid);
    const { requests } = sandbox;
    assert.ok(requests.filter(({ status }) => status === 401).length > 1, 'several requests met the expired token');
    assert.equal(requests.filter(({ path }) => path === 'oAuth2/token').length, 1);
    // The browser loads pictures by their address alone.
    const needsNoToken = /^(oAuth2\/token|media\/.*|file\/getFile)$/;
    assert.ok(
      requests.every(({ path, authorization }) => authorization?.startsWith('Bearer ') || needsNoToken.test(path)),
    );
  }));

test('a form that was being filled in is in front again, with what was entered, after the app was killed', () =>
  journey(async ({ page, context, open, sandbox }) => {
    await open('fullClient');
    await page.getByRole('tab', { name: 'Plan' }).click();
    await dispatch(
      page,
      navigateTo('DailyCustomForm', { id: 'entry 7', date: '2026-01-04', title: 'Weekly review' }),
      updateWorkflowRoute('bodyStats_route_7'),
      updateWorkflowState({ weight: 81 }, 'bodyStats_7'),
    );
    await page.getByRole('heading', { name: 'Weekly review' }).first().waitFor();
    await untilStored(page);
    await page.close();

    const next = await context.newPage();
    await next.goto(sandbox.url);
    await next.getByRole('heading', { name: 'Weekly review' }).first().waitFor();
    const entered = await next.evaluate(() => quillmoorStore.getState().workflowState.byKey);
    assert.deepEqual(entered, { bodyStats_7: { state: { weight: 81 } } });

    await dispatch(next, navigateBack());
    await next.getByRole('tab', { name: 'Plan', selected: true }).waitFor();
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
      return quillmoorStore.getState().networkQueue.queue.length === 0;
    });
    const asked = sandbox.requests.filter(({ path }) => path === 'file/getUrl').map(({ body }) => body.id);
    assert.deepEqual(asked.sort(), [1, 2]);
  }));

test('after four fatal errors in a row the same user is signed in again on a clean store', () =>
  journey(async ({ page, open }) => {
    await open('fullClient');
    await isReady(page);
    await page.waitForFunction(() => localStorage.getItem('persist:user'));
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
      return quillmoorStore.getState().user.userid === id;
    }, userid);
    assert.equal(await page.evaluate(() => localStorage.getItem('@crashTrackingCount')), '0');
  }));

/**
 * A newer version comes onto the server, which answers so for these files of the older one until the page is loaded anew, or
 * for good. Gives how often it was loaded since.
 */
const release = async (
  { page, context }: Journey,
  files: RegExp,
  answer: Parameters<Route['fulfill']>[0],
  isForGood = false,
) => {
  let loads = 0;
  page.on('request', (request) => {
    if (request.isNavigationRequest()) loads += 1;
  });
  await context.route(files, (route) => (loads && !isForGood ? route.fallback() : route.fulfill(answer)));
  return () => loads;
};

const startPage = { contentType: 'text/html', body: '<!doctype html><title>Quillmoor</title>' };
for (const [what, answer] of Object.entries({ 'its start page': startPage, 'a 404': { status: 404 } })) {
  test(`a server that has ${what} in place of old code has the newer version loaded, which goes on from there`, () =>
    journey(async (it) => {
      const { page, context, open } = it;
      await open('trainer');
      await page.getByRole('tab', { name: 'Clients' }).click();
      const ofTab = await release(it, /ProfileTrainerNotes-/, answer);
      await page.getByText('Jonas Weber').click();
      await page.getByText('Total workouts').waitFor();
      await page.getByTestId('test:id/nav_routes_profile_notes').last().click();
      await page.getByLabel('Add note', { exact: true }).waitFor();
      assert.equal(ofTab(), 1);

      const ofScreen = await release(it, /EditProfile-/, answer);
      await page.getByRole('button', { name: 'Close', exact: true }).click();
      await page.getByRole('tab', { name: 'More' }).click();
      await page.getByText('My profile', { exact: true }).click();
      await page.getByRole('button', { name: 'Edit', exact: true }).click();
      await page.getByLabel('First name', { exact: true }).last().waitFor();
      assert.equal(ofScreen(), 1);

      // A page without a connection learns nothing of versions. Where loading it anew doesn't help, once is enough.
      await context.route(/ClientRecipes-/, (route) => route.abort());
      await dispatch(page, openClientRecipes(false));
      await page.getByText('No connection').waitFor();
      await rest(page, 2000);
      assert.equal(ofScreen(), 1);
      const ofMissing = await release(it, /ClientRecipes-/, answer, true);
      await page.getByText('Something went wrong').waitFor();
      await rest(page, 3000);
      assert.equal(ofMissing(), 1);
      await context.unroute(/ClientRecipes-/);
      await page.getByText('TRY AGAIN', { exact: true }).click();
      await page.getByText('Something went wrong').waitFor({ state: 'detached' });
      await page.getByText(strings.mealTrackerStrings.clientRecipes.title).waitFor();
      assert.equal(await page.evaluate(() => localStorage.getItem('@crashTrackingCount')), null);
    }));

  test(`with ${what} in place of a sheet, what was entered before it was opened is there in the newer version`, () =>
    journey(async (it) => {
      const { page, open } = it;
      await open('fullClient');
      await isReady(page);
      await dispatch(page, openClientRecipes(false));
      await page.getByText('ADD NEW RECIPE').click();
      const name = page.getByRole('textbox', { name: 'Recipe name' });
      await name.fill('Porridge');
      const loads = await release(it, /OpenSheet-/, answer);
      const preparation = page.getByText('Preparation time').last();
      await preparation.click();
      await until(() => loads() === 1);
      await preparation.click();
      await page.getByRole('dialog').getByText('5 min', { exact: true }).waitFor();
      assert.equal(await name.inputValue(), 'Porridge');
      assert.equal(await page.evaluate(() => localStorage.getItem('@crashTrackingCount')), null);
    }));
}
