// About: login, loginSequence, persistence

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { getUserProfiles } from '@/common/user/requests/actions';
import { updateWorkflowState } from '@/common/workflow/actions';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { loginUser, logoutUser } from '@/feature/signIn/login/actions';
import { closeBrowser, firstStep, inBrowser, journey, kill, send, skipHints, until, untilStored } from './journey';

after(closeBrowser);

/**
 * The user id of the account behind Clara's email address. It is compared with the user id in the
 * store and requested as a profile id.
 */
const CLARA = 11;
/**
 * The "More" tab serves as the sign of the home screen. The tabs inside a client's session don't
 * include it, so its absence can be checked as well.
 */
const home = (page: Page) => page.getByRole('tab', { name: 'More' });
const signIn = async (page: Page) => {
  await page.getByLabel('Email').fill('clara@northside.example.com');
  await page.getByLabel('Password').fill('demo');
  await page.getByText('SIGN IN', { exact: true }).click();
};
/**
 * Reads the token from the store inside the page. The result is undefined while nobody is signed
 * in, so two readings can be compared without an error.
 */
const tokenOf = (page: Page) => page.evaluate(() => quillmoorStore.getState().user.token?.access_token);

/**
 * Removes the timer after which the app stores its changes. So only data that is stored immediately survives a kill, however
 * slow the machine is.
 */
const storeOnlyAtOnce = async (page: Page) => {
  // An init script runs before the page's own scripts at each navigation, so this helper must be
  // called before the app is opened. Added later, it would miss the timers of the page that is
  // already loaded.
  await page.addInitScript(() => {
    // Keeps the real function, because the replacement below would otherwise call itself without
    // end.
    const later = setTimeout;
    Object.assign(globalThis, {
      // Only a delay of exactly 500 ms is dropped: its callback never runs, and the caller gets 0
      // as the timer's id. A delay of 499 ms, or none, still goes to the real timer with its extra
      // values.
      setTimeout: (run: () => void, time?: number, ...values: []) => (time === 500 ? 0 : later(run, time, ...values)),
    });
  });
};

/** Makes all tokens expire, sends a request, and waits until the app has a new token. */
const renewToken = async (page: Page, expireAll: () => void) => {
  // The old token must be read before the expiry. If it were read after the request, it could
  // already be the new one, and the wait below would never end.
  const old = await tokenOf(page);
  expireAll();
  await send(page, getUserProfiles([CLARA]));
  await until(async () => (await tokenOf(page)) !== old, 'the token is renewed');
};

test('after a kill right after the token was renewed the user is still signed in, and after a sign-out signed out', () =>
  journey(async ({ page, context, open, sandbox }) => {
    await storeOnlyAtOnce(page);
    await open('fullClient');
    await home(page).waitFor();
    // Lets the requests of the start finish first, so that the renewal is caused by the one
    // request that the helper sends.
    await page.waitForLoadState('networkidle');
    await renewToken(page, () => sandbox.tokens.expireAll());
    await untilStored(page);

    const next = await kill(page, context);
    await next.goto(sandbox.url);
    await home(next).waitFor();
    await next.waitForLoadState('networkidle');
    // Makes the token that survived the kill useless too. The app then starts with an expired
    // token after the reload, and must still reach the home screen with what it has stored.
    sandbox.tokens.expireAll();
    await next.reload();
    await home(next).waitFor();

    await send(next, logoutUser());
    const last = await kill(next, context);
    await last.goto(sandbox.url);
    await last.getByLabel('Email').waitFor();
    // Polls instead of checking once, because the user's data may leave the storage a little later
    // than the login form appears. The spread copies all stored entries into a plain object, so
    // the name is searched in all of them.
    await last.waitForFunction(() => !/Clara/.test(JSON.stringify({ ...localStorage })));
  }));

test('after a kill right after the sign-in, the app continues with the setup', () =>
  journey(async ({ page, context, open, sandbox }) => {
    await storeOnlyAtOnce(page);
    await open();
    await signIn(page);
    // Returns as soon as the store has a token, which is before the first step of the setup is
    // shown. The kill therefore comes as early as possible.
    await page.waitForFunction(() => quillmoorStore.getState().user.token);
    await untilStored(page);

    const next = await kill(page, context);
    await next.goto(sandbox.url);
    await next.getByText(firstStep).waitFor();
  }));

inBrowser('a sign-in in one tab also applies to the others, where no other user can sign in', () =>
  journey(async ({ page, context, open, sandbox }) => {
    // Tabs of the same browser context share their localStorage. A page from another context would
    // not notice the sign-in.
    const other = await context.newPage();
    await Promise.all([open(), other.goto(sandbox.url)]);
    // Tara's address is entered but never submitted. The half-filled form must give way to Clara's
    // sign-in.
    await other.getByLabel('Email').fill('tara@northside.example.com');
    await signIn(page);
    await other.getByText('Turn on in-app notifications').waitFor();
    assert.equal(await other.evaluate(() => quillmoorStore.getState().user.userid), CLARA);
  }),
);

inBrowser('two users who sign in at the same time in two tabs end up as the same user', () =>
  journey(async ({ page, context, sandbox }) => {
    const tabs = [page, await context.newPage()];
    const emails = ['clara@northside.example.com', 'tara@northside.example.com'];
    const whoIsIn = (tab: Page) => tab.evaluate(() => quillmoorStore.getState().user.userid);
    // The gap is the time in milliseconds between the two sign-ins. Several gaps are tried,
    // because the requests and storage writes of the tabs overlap differently with each.
    for (const gap of [30, 60, 90]) {
      for (const tab of tabs) {
        await tab.goto(sandbox.url);
        await tab.getByLabel('Email').waitFor();
      }
      // The common start lies 500 ms ahead, so both tabs can receive their timer before the first
      // one fires. With a gap of 60, the first tab signs in at the start and the second 60 ms
      // later, however long the calls themselves take.
      const start = Date.now() + 500;
      await Promise.all(
        tabs.map((tab, index) =>
          tab.evaluate(
            ({ action, time }) => void setTimeout(() => quillmoorStore.dispatch(action), time - Date.now()),
            { action: loginUser({ email: emails[index], password: 'demo', groupId: null }), time: start + index * gap },
          ),
        ),
      );
      // Both tabs can show the first step while one of them still has to change its user. The
      // fixed pause lets that settle before the users are compared.
      await page.waitForTimeout(3000);
      for (const tab of tabs) await tab.getByText('Turn on in-app notifications').waitFor();
      // Which user wins is left open. Only a difference between the tabs is an error.
      assert.equal(await whoIsIn(page), await whoIsIn(tabs[1]));
      // The sign-out in the first tab must also reach the second, which ends the round with both
      // tabs signed out, as the next round needs it.
      await send(page, logoutUser());
      await tabs[1].getByLabel('Email').waitFor();
    }
  }),
);

test("changes in the background, where timers don't run, are stored before a kill", () =>
  journey(async ({ page, context, open, sandbox }) => {
    await open('fullClient');
    await home(page).waitFor();
    await page.waitForLoadState('networkidle');
    await page.evaluate(() => {
      // The property on the document itself hides the browser's own getter. Changing it fires no
      // event, so the event is dispatched by hand.
      Object.defineProperty(document, 'visibilityState', { value: 'hidden' });
      document.dispatchEvent(new Event('visibilitychange'));
      // Stops only the app's timers, not those of the simulated phone.
      const app = (globalThis as any).phone$ ?? globalThis;
      // Timers that the app has set before this line still run. It gets 0 for each later one, and
      // the callback is never called.
      app.setTimeout = app.setInterval = () => 0;
    });
    await renewToken(page, () => sandbox.tokens.expireAll());
    await send(page, updateWorkflowState({ weight: 81 }, 'bodyStats_7'));
    // This pause is timed by the test process, not by the page, so it ends although the app's
    // timers are stopped.
    await page.waitForTimeout(1000);

    const next = await kill(page, context);
    await next.goto(sandbox.url);
    await home(next).waitFor();
    const entered = await next.evaluate(() => quillmoorStore.getState().workflowState.byKey);
    // Compares the whole record, so a lost entry and an additional one both fail.
    assert.deepEqual(entered, { bodyStats_7: { state: { weight: 81 } } });
  }));

test("after a kill in a client's session, the trainer is in the session again", () =>
  journey(async ({ page, context, open, sandbox }) => {
    await open('trainer');
    await home(page).waitFor();
    await skipHints(page, people.trainer.profile.id);
    // The session is saved before the navigation, so that its main screen finds the client it
    // belongs to.
    await send(page, saveSessionUser(CLARA, 'switchInto', CLARA), resetTo('SessionMain'));
    await page.getByRole('tab', { name: 'Profile' }).waitFor();
    await untilStored(page);

    const next = await kill(page, context);
    await next.goto(sandbox.url);
    await next.getByRole('tab', { name: 'Profile' }).waitFor();
    // The "Profile" tab alone would not prove much. The trainer must not be on the home screen at
    // the same time.
    assert.equal(await home(next).count(), 0);
  }));

inBrowser('two tabs renew their token only once, and a sign-out in one also signs out the other', () =>
  journey(async ({ page, context, open, sandbox }) => {
    await open('fullClient');
    await home(page).waitFor();
    // While the browser is rendering the first screen, it may store the signed-in user late.
    await page.waitForFunction((id) => JSON.parse(localStorage['persist:user'] ?? '{}').userid === id, `${CLARA}`);
    // The second tab opens only after the first has stored its user, because it takes the
    // signed-in user from there. The stored value is JSON within JSON, so the id is compared as
    // the text "11", not as the number.
    const other = await context.newPage();
    await other.goto(sandbox.url);
    await home(other).waitFor();
    await Promise.all([page, other].map((tab) => tab.waitForLoadState('networkidle')));

    for (let times = 1; times <= 3; times++) {
      const old = await tokenOf(page);
      // Empties the existing array instead of replacing it, because the sandbox keeps adding to
      // this one. From here on, it contains only the requests of this round.
      sandbox.requests.length = 0;
      sandbox.tokens.expireAll();
      await Promise.all([page, other].map((tab) => send(tab, getUserProfiles([CLARA]))));
      await until(async () => {
        const [one, two] = await Promise.all([page, other].map(tokenOf));
        // Both conditions are needed: equal tokens alone would also be true before the renewal,
        // when both tabs still have the old one.
        return one !== old && one === two;
      }, 'both tabs have the new token');
      // Both tabs had an expired token, but one of them must have used the result of the other
      // instead of asking for its own.
      assert.equal(sandbox.requests.filter(({ path }) => path === 'oAuth2/token').length, 1);
      // Rejected requests are repeated only after the new token has been stored.
      const answered = () =>
        sandbox.requests.filter(({ path, status }) => path === userPaths.getProfile && status === 200);
      // The status filter leaves out the rejected first attempts, so two answers mean one for each
      // tab. Waiting for them also keeps late requests out of the next round's list.
      await until(() => answered().length >= 2, 'both tabs have their answer');
    }

    await send(page, logoutUser());
    await other.getByLabel('Email').waitFor();
    await page.reload();
    await page.getByLabel('Email').waitFor();
    assert.doesNotMatch(await page.evaluate(() => JSON.stringify({ ...localStorage })), /Clara/);
  }),
);
