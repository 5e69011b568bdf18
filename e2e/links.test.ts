// About: links, widgets

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, isAndroid, type Journey, journey, mainWay, untilHome, untilQuiet } from './journey';

after(closeBrowser);

/** Starts the app with a link, like a phone does if the app isn't running. */
const startWith = async ({ page, sandbox }: Journey, link: string) => {
  // The link has its own colon, slashes and sometimes a query. Without the encoding, an "&" in it
  // would end the parameter early.
  await page.goto(`${sandbox.url}/?link=${encodeURIComponent(link)}`);
};
/**
 * The event reaches only listeners that already exist, so the app must have started before this is
 * called.
 */
const openWhileRunning = ({ page }: Journey, link: string) =>
  page.evaluate((detail) => window.dispatchEvent(new CustomEvent('quillmoor-link', { detail })), link);
const title = ({ page }: Journey, text: string) => page.getByText(text, { exact: true }).first();
const enter = async ({ page, open }: Journey, account: string) => {
  await open(account);
  await untilHome(page);
};

mainWay("a client's links open their screens, at a cold start and while the app is running", () =>
  journey(async (app) => {
    await enter(app, 'fullClient');
    await startWith(app, 'quillmoor://widget.health_kit.open');
    // The same link leads to the health service of the platform, so the expected title differs.
    await title(app, isAndroid ? 'Health Connect' : 'Apple Health').waitFor();
    await openWhileRunning(app, 'quillmoor://message/5001');
    await title(app, 'Deal. See you at nine?').waitFor();
  }),
);

test("a trainer's widget opens its screen, and does nothing if no user is signed in", () =>
  journey(async (app) => {
    const link = 'quillmoor://widget.clients.add';
    await startWith(app, link);
    await app.page.getByLabel('Email').waitFor();
    assert.equal(await title(app, 'New client').count(), 0);
    await enter(app, 'trainer');
    // A link that was ignored while nobody was signed in must not be kept and opened after the
    // sign-in. Waiting until the app is quiet gives such a late opening time to show.
    await untilQuiet(app);
    assert.equal(await title(app, 'New client').count(), 0);
    // The same link works now, which proves that the missing user was the reason before.
    await openWhileRunning(app, link);
    await title(app, 'New client').waitFor();
  }));
