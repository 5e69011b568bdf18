import assert from 'node:assert/strict';
import { existsSync } from 'node:fs';
import { test } from 'node:test';
import { type Browser, type BrowserContext, chromium, type Locator, type Page } from 'playwright-core';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { guideUpdate } from '@/ui/guide/actions';
import * as guides from '@/ui/guide/types/names';
import { bars as allBars } from '../phone/screen/bars';
import { type SandboxOptions, type SandboxServer, startSandbox } from '../sandbox/server';
import { bringToday } from './today';

const sizes = { phone: { width: 390, height: 844 }, tablet: { width: 1024, height: 1366 } };

export type Journey = {
  sandbox: SandboxServer;
  context: BrowserContext;
  page: Page;
  /** Opens the app. With `account`, signs in as this demo account. */
  open: (account?: string) => Promise<void>;
  /** Opens the app on another user's phone. Both share the business's data. */
  join: (account: string) => Promise<Page>;
  /** All exceptions and logged errors of the page. */
  errors: string[];
};

type Options = Partial<SandboxOptions> & { size?: keyof typeof sizes; longest?: number };

let browser: Promise<Browser> | undefined;

/**
 * Makes `getByText` and `getByLabel` find only elements that a user can reach. Covered screens and inactive tabs are still part
 * of the page.
 */
export const overlookHidden = (page: Page) => {
  const reachable = page.locator(':not([inert] *)');
  const { getByLabel, getByText } = page;
  page.getByLabel = (...args) => getByLabel.apply(page, args).and(reachable);
  page.getByText = (...args) => getByText.apply(page, args).and(reachable);
};

/**
 * Waits a moment after a key or a press, because the simulated phone passes it to the app with a short delay. Ignores errors,
 * because the press may have opened another page.
 */
const untilHeard = async (page: Page) => isPhone && rest(page, 20).catch(() => undefined);

/** Waits until the field has stopped moving. Playwright does this only for movements inside the field's own iframe. */
const untilStill = async (field: Locator) => {
  let last: string | undefined;
  await until(async () => {
    const before = last;
    last = JSON.stringify(await field.boundingBox());
    return last === before;
  }, `${field} stands still`);
};

let hasFingers = false;
const actAsFingersDo = (page: Page) => {
  const { keyboard } = page;
  const type = keyboard.type.bind(keyboard);
  keyboard.type = async (text, options) => {
    for (const letter of isPhone ? text : [text]) {
      await type(letter, options);
      await untilHeard(page);
    }
  };
  const pressKey = keyboard.press.bind(keyboard);
  keyboard.press = async (...key) => {
    await pressKey(...key);
    await untilHeard(page);
  };
  if (hasFingers) return;
  hasFingers = true;
  const pages: Page = Object.getPrototypeOf(page);
  const { goBack } = pages;
  /** On Android, the first press on "back" closes the keyboard. So close the keyboard before going back. */
  pages.goBack = async function (this: Page, options) {
    if (isAndroid && (await isKeyboardUp(this))) await putKeyboardAway(this);
    const answer = await goBack.call(this, options);
    await untilHeard(this);
    return answer;
  };
  const locators: Locator = Object.getPrototypeOf(page.locator('html'));
  const { fill, click, press, tap } = locators;
  locators.press = async function (this: Locator, ...key) {
    await press.apply(this, key);
    await untilHeard(this.page());
  };
  locators.tap = async function (this: Locator, options) {
    await tap.call(this, options);
    await untilHeard(this.page());
  };
  /** Taps the field before typing. Playwright's own `fill` also works if the field is covered, which a user couldn't do. */
  locators.fill = async function (this: Locator, text, options) {
    if (await this.evaluate(() => parent !== window)) await untilStill(this);
    await this.tap(options);
    // On a phone, wait for the keyboard, which may cover the next control. Time fields have no keyboard.
    const isReady = () =>
      this.evaluate(
        (field) =>
          field === document.activeElement &&
          (field.matches('[type=date], [type=time]') || document.querySelector('phone-keyboard')?.clientHeight !== 0),
      );
    await until(isReady, `one can write in the field after a tap, ${this}`, 5000);
    await fill.call(this, text, options);
    await untilHeard(this.page());
  };
  /** If a press times out, looks for the element again: a menu that has opened in the meantime may contain the right one. */
  locators.click = async function (this: Locator, options) {
    if (options?.timeout) return click.call(this, options);
    try {
      await click.call(this, { ...options, timeout: 10_000 });
    } catch (error) {
      const { name, message } = error as Error;
      if (name !== 'TimeoutError') throw error;
      // On a slow machine, the timeout can come after the press. Then don't press again.
      const isPressed = /performing click action(?!.*retrying)/s.test(message);
      if (!isPressed) await click.call(this, options);
    }
    await untilHeard(this.page());
  };
};

const installed = ['/usr/bin/chromium-headless-shell', '/usr/bin/chromium'].find(existsSync);

/** Loads all code files only before a test goes offline. Loading them in each test would take as long as the test itself. */
const fetchBeforeOffline = (context: BrowserContext) => {
  const setOffline = context.setOffline.bind(context);
  context.setOffline = async (isOffline) => {
    const fetchAll = (page: Page) => page.evaluate(() => globalThis.quillmoorFetchAhead?.());
    if (isOffline) await Promise.all(context.pages().map(fetchAll));
    await setOffline(isOffline);
  };
};

/** The heights of the phone's status and navigation bars. Browsers use Android's. */
export const bars = allBars[process.env.PHONE === 'ios' ? 'ios' : 'android'];

/** Draws the phone's bars over the page, so that presses on them don't reach the app. */
const coverWithBars = (heights: typeof bars) => {
  // Not inside iframes.
  if (parent !== window) return;
  addEventListener('DOMContentLoaded', () => {
    for (const [edge, height] of Object.entries(heights)) {
      // The element's name appears in the error message of a press that the bar has blocked.
      const bar = document.createElement('phone-bar');
      const place = `position: fixed; z-index: 2147483647; ${edge}: 0; left: 0; right: 0; height: ${height}px`;
      bar.style.cssText = `${place}; background: rgb(128 128 128 / 40%)`;
      document.documentElement.append(bar);
    }
  });
};

/** Grants each request for the camera or the microphone. The dialog covers the app for a moment, as on a phone. */
const giveEyesAndEars = () => {
  const answer = () => {
    const button = document.querySelector<HTMLElement>(
      'dialog:is([aria-label$=camera], [aria-label$=microphone]) > :last-child',
    );
    setTimeout(() => button?.isConnected && button.click(), 500);
  };
  addEventListener('DOMContentLoaded', () => new MutationObserver(answer).observe(document.body, { childList: true }));
};

const tellBars = async (page: Page, { top, bottom }: typeof bars) => {
  const session = await page.context().newCDPSession(page);
  const insets = { top, bottom, topMax: bars.top, bottomMax: bars.bottom };
  await session.send('Emulation.setSafeAreaInsetsOverride', { insets });
};

/** Reduces the page to the space above a keyboard, which also covers the system's navigation bar. */
export const raiseKeyboard = async (page: Page, size: { width: number; height: number }) => {
  await page.addStyleTag({ content: 'phone-bar:last-of-type { display: none }' });
  await tellBars(page, { ...bars, bottom: 0 });
  await page.setViewportSize(size);
};

const giveBars = async (context: BrowserContext) => {
  await context.addInitScript(coverWithBars, bars);
  const newPage = context.newPage.bind(context);
  context.newPage = async () => {
    const page = await newPage();
    // Set the bars before the first address, and again after each navigation, because the page can lose the setting.
    await tellBars(page, bars);
    page.on('framenavigated', (frame) => {
      if (frame === page.mainFrame()) tellBars(page, bars).catch(() => undefined);
    });
    return page;
  };
};

/**
 * `npm test` sets this when it runs many tests at once. Without the JavaScript engine's best optimisations, they need a little
 * less processor time, because each page is open only briefly.
 */
const { AMONG_MANY } = process.env;

/** Starts the browser. All tests of a process share it. */
const launch = async () => {
  // After a crash, the next test starts a new browser.
  if (browser && !(await browser).isConnected()) browser = undefined;
  browser ??= chromium.launch({
    executablePath: process.env.CHROMIUM ?? installed,
    // Otherwise Playwright would keep the process alive after this signal, and all tests with it.
    handleSIGTERM: false,
    args: [
      '--disable-gpu',
      '--disable-quic',
      '--disable-background-networking',
      '--disable-component-update',
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      ...(AMONG_MANY ? ['--js-flags=--no-opt'] : []),
    ],
  });
  return browser;
};

/** `SLOW=4 npm test -- calendar` makes the pages four times slower. This finds tests that don't wait long enough. */
const { SLOW } = process.env;
export const slowDown = async (page: Page, rate = Number(SLOW)) => {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate });
};

/** `PHONE=ios npm test -- goals` tests the iOS app in a simulated phone, `PHONE=android` the Android app. */
const { PHONE, APP = PHONE ? `dist-${PHONE}` : 'dist' } = process.env;
export const isAndroid = PHONE === 'android';
export const isPhone = Boolean(PHONE);
/** The platforms to test. A browser can simulate both. */
export const systems = ['ios', 'android'].filter((os) => !PHONE || os === PHONE) as ('ios' | 'android')[];
/**
 * The first step of the login sequence for a user with a profile picture. On a phone, the permission for notifications was
 * already requested at the sign-in.
 */
export const firstStep = isPhone ? 'Turn off email notifications' : 'Turn on in-app notifications';
/** Use instead of `test` for the most important test of a feature. `npm test` also runs it on simulated phones. */
export const mainWay = PHONE ? test.only : test;
/** Use instead of `test` for features that only browsers have, such as a mouse, addresses or tabs. */
export const inBrowser = PHONE ? test.skip : test;
/** Use instead of `test` for features that the simulated phone lacks, such as calls, a watch, a TV or a health store. */
export const beyondStandIn = PHONE ? test.skip : test;
/** Use instead of `test` for features that only phones have. `npm test` runs it on both platforms. */
export const onPhone = PHONE ? test.only : test.skip;

type Run = (journey: Journey) => Promise<void>;

/**
 * The time limit for a test. Without it, a promise of the page that never resolves would block forever. The longest tests take
 * two minutes on a slow machine.
 */
const LONGEST = 5 * 60_000;
const inTime = async (running: Promise<void>, longest: number) => {
  let timer: NodeJS.Timeout | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('The journey waits for something that never comes')), longest);
  });
  await Promise.race([running, late]).finally(() => clearTimeout(timer));
};

/** Runs a test with the real app, in a browser profile and a sandbox of its own. */
export async function journey(run: Run, { size = 'phone', longest = LONGEST, ...options }: Options = {}) {
  const sandbox = await startSandbox({ app: APP, prefetchesOnDemand: true, ...options });
  const contexts: BrowserContext[] = [];
  const errors: string[] = [];
  const takePhone = async () => {
    const context = await (await launch()).newContext({ viewport: sizes[size], hasTouch: true, isMobile: true });
    contexts.push(context);
    if (SLOW) context.on('page', (page) => slowDown(page));
    await giveBars(context);
    await bringToday(context);
    fetchBeforeOffline(context);
    // tsx adds calls of this function to keep function names. Functions that run in the page need it there too.
    await context.addInitScript({ content: 'globalThis.__name = (named) => named' });
    if (isPhone) await context.addInitScript(giveEyesAndEars);
    // Opens PDFs in a tab, as users' browsers do. A headless browser would download them.
    await context.addInitScript(() => Object.defineProperty(navigator, 'pdfViewerEnabled', { value: true }));
    const page = await context.newPage();
    overlookHidden(page);
    actAsFingersDo(page);
    page.setDefaultTimeout(30_000);
    // A development server may have to build the app first.
    page.setDefaultNavigationTimeout(90_000);
    page.on('pageerror', (error) => errors.push(error.message));
    page.on('console', (message) => {
      if (message.type() === 'error') errors.push(message.text());
    });
    return { context, page };
  };
  const { context, page } = await takePhone();
  const open = async (account?: string) => {
    await page.goto(account ? `${sandbox.url}/?enter=${account}` : sandbox.url);
  };
  const join = async (account: string) => {
    const other = await takePhone();
    await other.page.goto(`${sandbox.url}/?enter=${account}`);
    // Wait for the home screen, because nothing can be opened before. The component catalogue has no tabs.
    if (!account.includes('catalogue')) await untilHome(other.page);
    return other.page;
  };
  try {
    await inTime(run({ sandbox, context, page, open, join, errors }), longest);
  } catch (error) {
    await page.screenshot({ path: `test-results/${Date.now()}.png` }).catch(() => undefined);
    throw error;
  } finally {
    for (const one of contexts) await one.close();
    await sandbox.close();
  }
}

/** Waits until the condition is true, by default for up to 30 seconds. */
export const until = async (isSo: () => unknown, what = `${isSo}`, patience = 30_000) => {
  for (const end = Date.now() + patience; !(await isSo()); ) {
    assert.ok(Date.now() < end, `Still not so: ${what}`);
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
};

/** Waits by the page's own clock: on a slow machine, the rest of the page is delayed too. */
export const rest = (page: Page, time: number) =>
  page.evaluate((milliseconds) => new Promise((resolve) => setTimeout(resolve, milliseconds)), time);

/** Waits until the app has opened. A hint may already cover its tabs. */
export const untilHome = (page: Page, timeout?: number) =>
  page.getByRole('tab', { includeHidden: true }).first().waitFor({ timeout });

/** Waits until there was no request for a second. After a sign-in, the home screen and the phone's registration reload data. */
export const untilQuiet = async ({ page, sandbox: { requests } }: Journey) => {
  for (let known = -1; known !== requests.length; await rest(page, 1000)) known = requests.length;
};

/**
 * Waits until all changes are stored on the device. The app stores them after half a second, and typed text may need as long to
 * reach the store.
 */
export const untilStored = async (page: Page) => {
  for (let step = 0; step < 2; step += 1) await rest(page, 600);
};

/** Scrolls to a row. A long list renders only the rows that are visible or close to it. */
const scrollTo = (way: 1 | -1) => async (page: Page, row: Locator) => {
  const { width, height } = page.viewportSize() ?? sizes.phone;
  await page.mouse.move(width / 2, height / 2);
  await until(async () => (await row.count()) > 0 || page.mouse.wheel(0, (way * height) / 2), `${row} is in the list`);
};
export const scrollDownTo = scrollTo(1);
export const scrollUpTo = scrollTo(-1);

/** Presses "Sign out", the last row of the More tab. */
export const pressSignOut = async (page: Page) => {
  const row = page.getByText('Sign out', { exact: true });
  await scrollDownTo(page, row);
  await row.click();
};

/**
 * Closes the keyboard. While it is open on a phone, some headers show "Done" instead of "Save". In browsers this does nothing.
 */
export const putKeyboardAway = async (page: Page) => {
  if (!PHONE) return;
  await page.evaluate(
    (goesBack) => (goesBack ? history.back() : (document.activeElement as HTMLElement).blur()),
    isAndroid && (await isKeyboardUp(page)),
  );
  // Wait for the closing animation, after which the app gets the event.
  await rest(page, 500);
};

export const isKeyboardUp = (page: Page) =>
  page.evaluate(() => {
    const isWriting = document.activeElement?.matches('input, textarea');
    return Boolean(isWriting && document.querySelector('phone-keyboard')?.clientHeight);
  });

/** Dispatches actions for which the app has no control, or whose control isn't part of this test. */
export const send = (page: Page, ...actions: Action[]) =>
  page.evaluate((all) => {
    for (const action of all) quillmoorStore.dispatch(action);
  }, actions);

/** Marks all hints as seen. On a phone, a hint blocks the controls behind it. */
export const skipHints = (page: Page, ...userIDs: number[]) =>
  send(page, ...userIDs.flatMap((userID) => Object.values(guides).map((name) => guideUpdate(userID, name))));

/** Closes the message that a change may or may not have been saved, because there was no response. */
export const readUnconfirmed = async (page: Page) => {
  await page.getByText(strings.dialogs.notConfirmed, { exact: true }).waitFor();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK', exact: true }).click();
};

/** Stores a picture where the phone's camera and photo library store theirs. Returns its address. */
export const keepPicture = (page: Page, { width = 60, height = 60, color = 'black' } = {}) =>
  page.evaluate(
    async (look) => {
      const canvas = new OffscreenCanvas(look.width, look.height);
      const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
      context.fillStyle = look.color;
      context.fillRect(0, 0, look.width, look.height);
      const path = `/cache/taken/${crypto.randomUUID()}.png`;
      const files = await caches.open('quillmoor.files');
      const key = `/files/${encodeURIComponent(path)}`;
      await files.put(key, new Response(await canvas.convertToBlob()));
      await globalThis.findOnPhone?.(key);
      return `file://${path}`;
    },
    { width, height, color },
  );

/** Kills the page like a phone kills an app, without any event. Returns the page in which the app starts again. */
export const kill = async (page: Page, context: BrowserContext) => {
  const crashed = page.waitForEvent('crash');
  const session = await context.newCDPSession(page);
  session.send('Page.crash').catch(() => undefined);
  await crashed;
  await page.close();
  return context.newPage();
};

export async function closeBrowser() {
  await (await browser)?.close();
  browser = undefined;
}

/**
 * Returns the iframe with an external text. In browsers it is inside a second iframe, which prevents the text from navigating
 * elsewhere.
 */
export const textFrame = (page: Page) => {
  // The title is needed, because a screen below may show another web page.
  return isPhone ? page.frameLocator('iframe') : page.frameLocator('iframe[title=Text]').frameLocator('iframe');
};

/** Scrolls to the end of the text. How many paragraphs are visible before depends on the machine's fonts. */
export const readToEnd = (page: Page) =>
  textFrame(page)
    .locator('p')
    .last()
    .evaluate(({ ownerDocument }) => ownerDocument.scrollingElement?.scrollTo(0, ownerDocument.body.scrollHeight));
