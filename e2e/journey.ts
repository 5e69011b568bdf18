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
  /** Opens the app, as a demo account when one is named. */
  open: (account?: string) => Promise<void>;
  /** Another person's phone, in the same business. */
  join: (account: string) => Promise<Page>;
  /** What the page threw or logged as an error so far. */
  errors: string[];
};

type Options = Partial<SandboxOptions> & { size?: keyof typeof sizes; longest?: number };

let browser: Promise<Browser> | undefined;

/**
 * Screens that are covered, and tabs that aren't in front, are still on the page. Texts and labels are looked for where a
 * person would find them.
 */
export const overlookHidden = (page: Page) => {
  const reachable = page.locator(':not([inert] *)');
  const { getByLabel, getByText } = page;
  page.getByLabel = (...args) => getByLabel.apply(page, args).and(reachable);
  page.getByText = (...args) => getByText.apply(page, args).and(reachable);
};

/**
 * A phone's scripts hear of a key or a press some milliseconds later, by the page's own clock. Nobody is so quick with the next
 * one. The page may be another one by then.
 */
const untilHeard = async (page: Page) => isPhone && rest(page, 20).catch(() => undefined);

/** By itself Playwright waits for a field that moves, but not for the page around its own that slides in. */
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
  /** Android's "back" puts the keyboard away first. Whoever wants to leave presses it again. */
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
  /** By itself `fill` also types where no finger can: under something else, or where a tap puts the keyboard away. */
  locators.fill = async function (this: Locator, text, options) {
    if (await this.evaluate(() => parent !== window)) await untilStill(this);
    await this.tap(options);
    // A phone's keyboard comes a moment later, and may lie over what is pressed next. Times are chosen without it.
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
  /** What was found a moment before a menu opened over it stays covered. Looked for again, it is what the menu holds. */
  locators.click = async function (this: Locator, options) {
    if (options?.timeout) return click.call(this, options);
    try {
      await click.call(this, { ...options, timeout: 10_000 });
    } catch (error) {
      const { name, message } = error as Error;
      if (name !== 'TimeoutError') throw error;
      // A busy page gets to a press late. What follows waits for what comes of it.
      const isPressed = /performing click action(?!.*retrying)/s.test(message);
      if (!isPressed) await click.call(this, options);
    }
    await untilHeard(this.page());
  };
};

const installed = ['/usr/bin/chromium-headless-shell', '/usr/bin/chromium'].find(existsSync);

/**
 * A page fetches a thousand files that most journeys never see, which takes as long as the journey itself. It has them
 * only where the connection goes.
 */
const fetchBeforeOffline = (context: BrowserContext) => {
  const setOffline = context.setOffline.bind(context);
  context.setOffline = async (isOffline) => {
    const fetchAll = (page: Page) => page.evaluate(() => globalThis.quillmoorFetchAhead?.());
    if (isOffline) await Promise.all(context.pages().map(fetchAll));
    await setOffline(isOffline);
  };
};

/** The phone's own. Browsers have Android's. */
export const bars = allBars[process.env.PHONE === 'ios' ? 'ios' : 'android'];

/** What is pressed on the bars never reaches the app. */
const coverWithBars = (heights: typeof bars) => {
  // Not in what the app frames.
  if (parent !== window) return;
  addEventListener('DOMContentLoaded', () => {
    for (const [edge, height] of Object.entries(heights)) {
      // A press that fails says what was in its way.
      const bar = document.createElement('phone-bar');
      const place = `position: fixed; z-index: 2147483647; ${edge}: 0; left: 0; right: 0; height: ${height}px`;
      bar.style.cssText = `${place}; background: rgb(128 128 128 / 40%)`;
      document.documentElement.append(bar);
    }
  });
};

/** Whoever is asked for the camera or the microphone gives it. The question lies over the app for a moment, as on a phone. */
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

/** Leaves the page what a phone's keyboard leaves it, which lies over the system's buttons as well. */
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
    // Told later, a page can forget it on the way to its first address. Some forget it on the way to another one.
    await tellBars(page, bars);
    page.on('framenavigated', (frame) => {
      if (frame === page.mainFrame()) tellBars(page, bars).catch(() => undefined);
    });
    return page;
  };
};

/**
 * `npm test` sends out so many journeys that all wait for the processor. They take a little less of it without the engine's
 * best code, which pays off only in a page that lives longer.
 */
const { AMONG_MANY } = process.env;

/** The browser stays open for all journeys of a process. */
const launch = async () => {
  // After a crash the next journey gets another one.
  if (browser && !(await browser).isConnected()) browser = undefined;
  browser ??= chromium.launch({
    executablePath: process.env.CHROMIUM ?? installed,
    // It would keep a process that is to end, and with it all journeys.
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

/** `SLOW=4 npm test -- calendar` makes the pages' processor four times slower, which shows what a journey doesn't wait for. */
const { SLOW } = process.env;
export const slowDown = async (page: Page, rate = Number(SLOW)) => {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate });
};

/** `PHONE=ios npm test -- goals` presses the app that iPhones have, `PHONE=android` Android's. */
const { PHONE, APP = PHONE ? `dist-${PHONE}` : 'dist' } = process.env;
export const isAndroid = PHONE === 'android';
export const isPhone = Boolean(PHONE);
/** Browsers pass as either. */
export const systems = ['ios', 'android'].filter((os) => !PHONE || os === PHONE) as ('ios' | 'android')[];
/** What the set-up asks first of whoever has a picture. A phone has asked for notifications at the sign-in. */
export const firstStep = isPhone ? 'Turn off email notifications' : 'Turn on in-app notifications';
/** In place of `test`: the main way through a feature, which `npm test` also takes on a phone. */
export const mainWay = PHONE ? test.only : test;
/** In place of `test`: asks for what only browsers have, such as a mouse, an address or tabs. */
export const inBrowser = PHONE ? test.skip : test;
/** In place of `test`: needs what the stand-in phone lacks, such as calls, a watch, a TV or a health store. */
export const beyondStandIn = PHONE ? test.skip : test;
/** In place of `test`: asks for what only phones have. `npm test` takes it on both. */
export const onPhone = PHONE ? test.only : test.skip;

type Run = (journey: Journey) => Promise<void>;

/** Nothing else ends a wait for a page's own promise. The longest journeys take two minutes on a busy machine. */
const LONGEST = 5 * 60_000;
const inTime = async (running: Promise<void>, longest: number) => {
  let timer: NodeJS.Timeout | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('The journey waits for something that never comes')), longest);
  });
  await Promise.race([running, late]).finally(() => clearTimeout(timer));
};

/** Runs one journey through the real app, in a browser profile and against a sandbox business of its own. */
export async function journey(run: Run, { size = 'phone', longest = LONGEST, ...options }: Options = {}) {
  const sandbox = await startSandbox({ app: APP, fetchesWhenTold: true, ...options });
  const contexts: BrowserContext[] = [];
  const errors: string[] = [];
  const takePhone = async () => {
    const context = await (await launch()).newContext({ viewport: sizes[size], hasTouch: true, isMobile: true });
    contexts.push(context);
    if (SLOW) context.on('page', (page) => slowDown(page));
    await giveBars(context);
    await bringToday(context);
    fetchBeforeOffline(context);
    // tsx keeps the names of functions by this one, which a page that is handed them lacks.
    await context.addInitScript({ content: 'globalThis.__name = (named) => named' });
    if (isPhone) await context.addInitScript(giveEyesAndEars);
    // Journeys open documents in tabs, as people's browsers do. The one without a window would save them.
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
    // Before that nothing can be opened. The catalogue of the phone's functions has no tabs.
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

/** Asks again and again, for half a minute if nothing else is said. */
export const until = async (isSo: () => unknown, what = `${isSo}`, patience = 30_000) => {
  for (const end = Date.now() + patience; !(await isSo()); ) {
    assert.ok(Date.now() < end, `Still not so: ${what}`);
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
};

/** By the page's own clock: a busy page is late with everything else that it does, too. */
export const rest = (page: Page, time: number) =>
  page.evaluate((milliseconds) => new Promise((resolve) => setTimeout(resolve, milliseconds)), time);

/** Until the app has opened. A hint may lie over its tabs by then. */
export const untilHome = (page: Page, timeout?: number) =>
  page.getByRole('tab', { includeHidden: true }).first().waitFor({ timeout });

/** After a sign-in the home and the phone's registration each refresh what is there. It ends when a second went by without. */
export const untilQuiet = async ({ page, sandbox: { requests } }: Journey) => {
  for (let known = -1; known !== requests.length; await rest(page, 1000)) known = requests.length;
};

/**
 * Until what has changed so far is on the device. The app gathers changes for half a second, and what is typed may take as
 * long to reach the store.
 */
export const untilStored = async (page: Page) => {
  for (let step = 0; step < 2; step += 1) await rest(page, 600);
};

/** Scrolls to a row. Of a long list only those are on the page that are in sight, or soon will be. */
const scrollTo = (way: 1 | -1) => async (page: Page, row: Locator) => {
  const { width, height } = page.viewportSize() ?? sizes.phone;
  await page.mouse.move(width / 2, height / 2);
  await until(async () => (await row.count()) > 0 || page.mouse.wheel(0, (way * height) / 2), `${row} is in the list`);
};
export const scrollDownTo = scrollTo(1);
export const scrollUpTo = scrollTo(-1);

/** The last row of the More tab. */
export const pressSignOut = async (page: Page) => {
  const row = page.getByText('Sign out', { exact: true });
  await scrollDownTo(page, row);
  await row.click();
};

/** As a phone's user does: while it is up, some headers have "Done" in place of "Save". Browsers have none, and save at once. */
export const putKeyboardAway = async (page: Page) => {
  if (!PHONE) return;
  await page.evaluate(
    (goesBack) => (goesBack ? history.back() : (document.activeElement as HTMLElement).blur()),
    isAndroid && (await isKeyboardUp(page)),
  );
  // Until it has slid out, the app is told of it.
  await rest(page, 500);
};

export const isKeyboardUp = (page: Page) =>
  page.evaluate(() => {
    const isWriting = document.activeElement?.matches('input, textarea');
    return Boolean(isWriting && document.querySelector('phone-keyboard')?.clientHeight);
  });

/** Dispatches what no control of the app would, or none that this journey is about. */
export const send = (page: Page, ...actions: Action[]) =>
  page.evaluate((all) => {
    for (const action of all) quillmoorStore.dispatch(action);
  }, actions);

/** Whoever has been here before sees no hints. On a phone they come with the screen, and nothing behind them can be pressed. */
export const skipHints = (page: Page, ...userIDs: number[]) =>
  send(page, ...userIDs.flatMap((userID) => Object.values(guides).map((name) => guideUpdate(userID, name))));

/** Closes the words that claim nothing, where a change left and no answer came. */
export const readUnconfirmed = async (page: Page) => {
  await page.getByText(strings.dialogs.notConfirmed, { exact: true }).waitFor();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK', exact: true }).click();
};

/** A picture among the files of the phone, where its camera and its library put them. Gives its address. */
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

/** Ends the page as a phone ends an app: it gets no last word. Gives the page in which it starts again. */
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

/** A text that came from outside. In the browser it lies within another frame, which keeps it from leading elsewhere. */
export const textFrame = (page: Page) => {
  // A page that shows another one's may still lie below.
  return isPhone ? page.frameLocator('iframe') : page.frameLocator('iframe[title=Text]').frameLocator('iframe');
};

/** Scrolls through it. Which of its paragraphs are in sight before depends on the computer's fonts. */
export const readToEnd = (page: Page) =>
  textFrame(page)
    .locator('p')
    .last()
    .evaluate(({ ownerDocument }) => ownerDocument.scrollingElement?.scrollTo(0, ownerDocument.body.scrollHeight));
