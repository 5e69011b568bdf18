/** Measures everything that must stay fast, in one run on one machine. `npm run bench` first builds what it needs. */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { Locator, Page } from 'playwright-core';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { ClientRole } from '@/common/user/types';
import type { Action } from '@/core/store/action';
import { getThreadMessages, openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { calendarData, calendarUpdateByRange } from '@/feature/schedule/calendar/actions';
import { IndicatorPosition } from '@/feature/schedule/calendar/types';
import { editWorkout } from '@/feature/training/workoutBuilder/actions';
import { guideUpdate } from '@/ui/guide/actions';
import * as guides from '@/ui/guide/types/names';
import { closeBrowser, type Journey, journey, slowDown, untilQuiet } from '../../e2e/journey';
import { fingerOf, glide, restingMiddleOf } from '../../e2e/pointers';

declare global {
  /** The times from the latest taps until the screen changed, in milliseconds. */
  var taps: number[];
}

const STARTS = 9;
/** How often each tab is opened again. */
const RETURNS = 2;

/** The computer's own processor, and a slower one as in a cheap phone. */
const processors = [
  { rate: 1, name: 'processor as it is' },
  { rate: 4, name: 'four times slower' },
];

const share = (values: number[], part: number) =>
  [...values].sort((a, b) => a - b)[Math.floor((values.length - 1) * part)];
const median = (values: number[]) => share(values, 0.5);
const ms = (value: number) => `${Math.round(value)} ms`;

const run = (args: string[], { env = {}, quiet = 'stdout' }: { env?: Record<string, string>; quiet?: string }) => {
  const show = (name: string) => (quiet === name ? 'ignore' : 'inherit');
  const { status } = spawnSync('npx', ['--no-install', ...args], {
    env: { ...process.env, ...env },
    stdio: ['ignore', show('stdout'), show('stderr')],
  });
  if (status) throw new Error(`${args.join(' ')} failed`);
};

/** The time at which a text is visible and nothing covers it. */
const timeOf = (page: Page, text: string) =>
  page.evaluate(async (wanted) => {
    while (performance.now() < 60_000) {
      const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
      while (walker.nextNode()) {
        const element = walker.currentNode.parentElement;
        if (walker.currentNode.nodeValue !== wanted || !element) continue;
        const { x, y, width, height } = element.getBoundingClientRect();
        const top = document.elementFromPoint(x + width / 2, y + height / 2);
        if (element.contains(top)) return performance.now();
      }
      await new Promise(requestAnimationFrame);
    }
    throw new Error(`${wanted} is nowhere to be seen`);
  }, text);

/**
 * The time from opening the address until the first screen is visible, with an empty cache. A signed-in user has opened the app
 * before.
 */
const startTime = async (app: string, text: string, account?: string) => {
  let time = 0;
  await journey(
    async ({ context, page, open, sandbox }) => {
      if (account) {
        await open(account);
        await timeOf(page, text);
        // The empty app stores nothing.
        await page.waitForFunction(() => !globalThis.quillmoorStore || localStorage.getItem('persist:user'));
        await (await context.newCDPSession(page)).send('Network.clearBrowserCache');
      }
      // The old page still has the code in its memory, so use a new one.
      const fresh = await context.newPage();
      await page.close();
      await fresh.goto(sandbox.url, { waitUntil: 'commit' });
      time = await timeOf(fresh, text);
    },
    { app, prefetchesOnDemand: false },
  );
  return time;
};

async function measureStart() {
  const emptyApp = mkdtempSync(path.join(tmpdir(), 'quillmoor-'));
  const env = { EMPTY_APP: '1', EXPO_PUBLIC_SANDBOX: '1' };
  run(['expo', 'export', '--platform', 'web', '--output-dir', emptyApp], { env });
  const compare = async (who: string, text: string, account?: string) => {
    const times: [app: number, empty: number][] = [];
    for (let round = 0; round < STARTS; round++) {
      times.push([await startTime('dist', text, account), await startTime(emptyApp, 'Nothing', account)]);
    }
    const [app, empty] = [median(times.map(([time]) => time)), median(times.map(([, time]) => time))];
    console.log(
      `A cold start, ${who}, against an empty app: ${(app / empty).toFixed(2)} (${ms(app)} against ${ms(empty)}; goal at most 1.4)`,
    );
  };
  await compare('signed out', 'SIGN IN');
  await compare('signed in', 'Dash', 'fullClient');
  rmSync(emptyApp, { recursive: true });
}

/** Scrolls a list by `step` points per frame, and returns the duration of each frame. `list` can also be a row of the list. */
const scroll = (list: Locator, step: number, frames: number) =>
  list.evaluate(
    async (element, [step, frames]) => {
      const around: Element[] = [];
      for (let one = element.parentElement; one; one = one.parentElement) around.push(one);
      const scroller = [element, ...element.querySelectorAll('*'), ...around].find(
        (one) => one.scrollHeight > one.clientHeight && getComputedStyle(one).overflowY === 'auto',
      );
      if (!scroller) throw new Error('There is nothing to scroll');
      const times: number[] = [];
      let last = await new Promise(requestAnimationFrame);
      for (let frame = 0; frame < frames; frame++) {
        scroller.scrollTop += step;
        const now = await new Promise(requestAnimationFrame);
        times.push(now - last);
        last = now;
      }
      return times;
    },
    [step, frames],
  );

const tellFrames = (what: string, times: number[]) =>
  console.log(`${what}: ${ms(median(times))} a frame, ${ms(share(times, 0.95))} in the slowest twentieth`);

async function measureLongList() {
  for (const { rate, name } of processors) {
    await journey(
      async ({ page, sandbox }) => {
        await page.goto(`${sandbox.url}/?catalogue=list`);
        const list = page.getByTestId('catalogue/2,000 rows');
        await list.scrollIntoViewIfNeeded();
        await slowDown(page, rate);
        tellFrames(`Scrolling 2,000 rows, ${name}`, await scroll(list, 50, 600 / rate));
      },
      { app: 'dist' },
    );
  }
}

type Look = 'classic' | 'redesigned';

/** Signs in as a user who has already seen all hints, and waits until the home screen and all code have loaded. */
const enter = async (it: Journey, account: 'fullClient' | 'trainer', look: Look) => {
  const { page, sandbox } = it;
  await page.goto(`${sandbox.url}/?enter=${account}&look=${look}`);
  await page.getByRole('tab').first().waitFor();
  await page.evaluate(
    (seen) => {
      for (const action of seen) globalThis.quillmoorStore.dispatch(action);
    },
    Object.values(guides).map((name) => guideUpdate(people[account].profile.id, name)),
  );
  await page.evaluate(() => globalThis.quillmoorFetchAhead?.());
  await untilQuiet(it);
  // A hint may have appeared before the others were turned off.
  const hint = page.getByText('Got it!');
  if (await hint.isVisible()) await hint.tap();
};

/** Opens a trainer's clients and returns the first row. */
const openClients = async (it: Journey) => {
  const { page } = it;
  await enter(it, 'trainer', 'classic');
  await page.getByRole('tab', { name: 'Clients' }).tap();
  const row = page.locator('[data-testid*="clients_client_item"]').first();
  await row.waitFor();
  await untilQuiet(it);
  return row;
};

/** Measures the list of a trainer's clients, which loads page by page while it scrolls. */
async function measureClients() {
  for (const { rate, name } of processors) {
    await journey(
      async (it) => {
        const { page, sandbox } = it;
        const coached = {
          trainerID: people.trainer.profile.id,
          status: 'active',
          role: ClientRole.FullAccess,
        } as const;
        for (const one of Object.values(sandbox.business.profiles))
          if (one.type === 'client') Object.assign(one, coached);
        // The sandbox draws each portrait at the first request. That would use the processor that is being measured, so draw
        // them all now.
        for (const file of sandbox.business.files) void file?.content;
        const row = await openClients(it);
        await slowDown(page, rate);
        tellFrames(`Scrolling a trainer's 2,000 clients, ${name}`, await scroll(row, 50, 600 / rate));
      },
      { app: 'dist', clients: 2000 },
    );
  }
}

/** The time from a tap until the screen changes, as measured by the browser. */
const tapTime = async (it: Journey, control: Locator) => {
  const { page } = it;
  await page.evaluate(() => {
    globalThis.taps = [];
    const observer = new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) globalThis.taps.push(duration);
    });
    // The browser doesn't report events that take less time than this.
    observer.observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
  });
  await control.tap();
  await untilQuiet(it);
  return Math.max(16, ...(await page.evaluate(() => globalThis.taps)));
};

/** Measures opening each tab for the first time, and then again. */
async function measureTabs() {
  for (const account of ['fullClient', 'trainer'] as const) {
    for (const look of ['classic', 'redesigned'] as const) {
      for (const { rate, name } of processors) {
        await journey(
          async (it) => {
            await enter(it, account, look);
            await slowDown(it.page, rate);
            const tabs = await it.page.getByRole('tablist').last().getByRole('tab').all();
            const first: number[] = [];
            for (const tab of tabs.slice(1)) first.push(await tapTime(it, tab));
            const again: number[] = [];
            for (let round = 0; round < RETURNS; round++) {
              for (const tab of tabs) again.push(await tapTime(it, tab));
            }
            const tell = (times: number[]) => `${ms(median(times))}, the slowest ${ms(Math.max(...times))}`;
            console.log(
              `From a tap to the next picture, ${account}, ${look}, ${name}: to an open tab ${tell(again)}; to a new one ${tell(first)}`,
            );
          },
          { app: 'dist' },
        );
      }
    }
  }
}

/** Measures how fast a trainer can open a client's profile. */
async function measureProfile() {
  for (const { rate, name } of processors) {
    await journey(
      async (it) => {
        const { page } = it;
        const row = await openClients(it);
        await slowDown(page, rate);
        const first = await tapTime(it, row);
        await page.goBack();
        await untilQuiet(it);
        console.log(`To a client's profile, ${name}: ${ms(first)}, the second time ${ms(await tapTime(it, row))}`);
      },
      { app: 'dist' },
    );
  }
}

/** Measures a whole year in the calendar at once. The app itself loads it in steps. */
const measureCalendar = () =>
  journey(
    async ({ page, open }) => {
      await open('fullClient');
      const dispatch = (...actions: Action[]) =>
        page.evaluate((all) => {
          for (const action of all) globalThis.quillmoorStore.dispatch(action);
        }, actions);
      const today = dayjs();
      const day = (offset: number) => today.add(offset, 'day').format('YYYY-MM-DD');
      await page.getByRole('tab', { name: 'Calendar' }).click();
      for (const hint of ['add an event', 'see its details']) {
        await page.getByText(hint).waitFor();
        await page.getByText('Got it!').click();
      }
      const range = { startDate: day(-182), endDate: day(182), indicatorPosition: IndicatorPosition.Center };
      // By default, the browser stops recording after 250 requests.
      await page.evaluate(() => performance.setResourceTimingBufferSize(5000));
      // Dispatch both at the same time, as the app does: an empty list that isn't loading would request other days.
      await dispatch(calendarData([], '', ''), calendarUpdateByRange(range));
      await page.waitForFunction(() => globalThis.quillmoorStore.getState().calendar.data.length === 365);
      const shown = await timeOf(page, 'Eat veggies');
      const answered = await page.evaluate(() => {
        const answers = performance
          .getEntriesByType('resource')
          .filter(({ name }) => name.includes('calendar/getList'));
        return (answers.at(-1) as PerformanceResourceTiming).responseEnd;
      });
      console.log(`A reply of 365 days is on screen after ${ms(shown - answered)}`);
      tellFrames('Scrolling half a year of days', await scroll(page.getByTestId('test:id/calendar_view'), 60, 600));
    },
    { app: 'dist' },
  );

/** Measures scrolling up in a thread of 5,000 loaded messages. */
const measureThread = () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      const [id, thread] = [...sandbox.business.threads].find(([, { messages }]) => messages.length > 20) ?? [];
      if (id === undefined || !thread) throw new Error('Nobody has written');
      const { messages, members } = thread;
      thread.messages = Array.from({ length: 5000 }, (_, index) => ({
        id: 100_000 + index,
        sender: members[index % members.length],
        sent: Date.now() - (5000 - index) * 600_000,
        body: index === 4999 ? 'The newest' : messages[index % 20].body,
        reactions: [],
      }));
      await enter(it, 'trainer', 'classic');
      const dispatch = (action: Action) => page.evaluate((sent) => globalThis.quillmoorStore.dispatch(sent), action);
      const begun = await page.evaluate(() => performance.now());
      await dispatch(openMessengerThread(id));
      console.log(`A thread of 5,000 messages is open after ${ms((await timeOf(page, 'The newest')) - begun)}`);
      await dispatch(getThreadMessages(id, 5000));
      await page.waitForFunction(
        (threadId) =>
          globalThis.quillmoorStore.getState().messengerV4.messages.thread[threadId].messages.length === 5000,
        id,
      );
      tellFrames('Scrolling up in it', await scroll(page.getByRole('group', { name: 'Messages' }), 50, 600));
    },
    { app: 'dist' },
  );

/** Measures opening a workout with 60 exercises, and dragging the first one to the end. */
const measureBuilder = () =>
  journey(
    async (it) => {
      const { page, sandbox } = it;
      await enter(it, 'trainer', 'classic');
      const exercises = [...sandbox.business.exercises.values()]
        .slice(0, 60)
        .map((def) => ({ def: { ...def, sets: 3 } }));
      const editState = { name: 'Long', type: 'workoutRegular' as const, exercises };
      const begun = await page.evaluate(
        (action) => {
          const now = performance.now();
          globalThis.quillmoorStore.dispatch(action);
          return now;
        },
        editWorkout({ workoutId: 1, mode: 'saveDailyWorkout', editState }),
      );
      const [first, second] = exercises.map(({ def }) => def.name);
      console.log(`A workout of 60 exercises is open after ${ms((await timeOf(page, second)) - begun)}`);

      const finger = await fingerOf(it);
      const from = await restingMiddleOf(page.getByLabel(`Move ${first}`, { exact: true }));
      await finger.down(from);
      const frames = page.evaluate(async () => {
        const times: number[] = [];
        let last = await new Promise(requestAnimationFrame);
        for (const end = last + 8000; last < end; ) {
          const now = await new Promise(requestAnimationFrame);
          times.push(now - last);
          last = now;
        }
        return times;
      });
      await glide(it, finger, from, { x: from.x, y: 760 });
      tellFrames('Dragging an exercise through them', await frames);
      await finger.up();
    },
    { app: 'dist' },
  );

const measureDispatch = () =>
  run(['jest', '--silent', '--testMatch', '**/tools/bench/*.bench.ts'], { quiet: 'stderr' });

const measurements: Record<string, () => void | Promise<void>> = {
  dispatch: measureDispatch,
  start: measureStart,
  rows: measureLongList,
  clients: measureClients,
  tabs: measureTabs,
  profile: measureProfile,
  calendar: measureCalendar,
  thread: measureThread,
  builder: measureBuilder,
};

/** Runs all benchmarks, or only the given ones: `npm run bench -- clients tabs`. */
async function bench() {
  const names = process.argv.slice(2);
  for (const name of names.length ? names : Object.keys(measurements)) await measurements[name]();
  await closeBrowser();
}

bench();
