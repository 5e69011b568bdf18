/** What must stay fast, measured in one run on one machine. `npm run bench` builds what it needs first. */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import type { Locator, Page } from 'playwright-core';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { getThreadMessages, openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { calendarData, calendarUpdateByRange } from '@/feature/schedule/calendar/actions';
import { IndicatorPosition } from '@/feature/schedule/calendar/types';
import { editWorkout } from '@/feature/training/workoutBuilder/actions';
import { guideUpdate } from '@/ui/guide/actions';
import { GUIDE_THREAD_SWITCH, GUIDE_WORKOUT_BUILDER } from '@/ui/guide/types/names';
import { closeBrowser, journey } from '../../e2e/journey';
import { fingerOf, glide, restingMiddleOf } from '../../e2e/pointers';

const STARTS = 9;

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

/** The time at which a text is in sight, and nothing lies over it any more. */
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

/** From opening the address, with nothing cached, to the first screen. Whoever is signed in has been here before. */
const startTime = async (app: string, text: string, account?: string) => {
  let time = 0;
  await journey(
    async ({ context, page, open, sandbox }) => {
      if (account) {
        await open(account);
        await timeOf(page, text);
        // The empty app keeps nothing.
        await page.waitForFunction(() => !globalThis.quillmoorStore || localStorage.getItem('persist:user'));
        await (await context.newCDPSession(page)).send('Network.clearBrowserCache');
      }
      // The page that was here keeps the code in its memory.
      const fresh = await context.newPage();
      await page.close();
      await fresh.goto(sandbox.url, { waitUntil: 'commit' });
      time = await timeOf(fresh, text);
    },
    { app, fetchesWhenTold: false },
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

/** Scrolls a list by so many points a frame, and tells how long each frame took. */
const scroll = (list: Locator, step: number, frames: number) =>
  list.evaluate(
    async (element, [step, frames]) => {
      const scroller = [element, ...element.querySelectorAll('*')].find(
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

const measureLongList = () =>
  journey(
    async ({ page, sandbox }) => {
      await page.goto(`${sandbox.url}/?catalogue=list`);
      const list = page.getByTestId('catalogue/2,000 rows');
      await list.scrollIntoViewIfNeeded();
      tellFrames('Scrolling 2,000 rows', await scroll(list, 50, 600));
    },
    { app: 'dist' },
  );

/** A whole year of days at once, which the app itself loads in steps. */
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
      // Past 250 requests the browser would note none.
      await page.evaluate(() => performance.setResourceTimingBufferSize(5000));
      // At once, as in the app: an empty list that isn't loading asks for days of its own.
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

/** A thread of 5,000 messages, all of them loaded, is read upwards. */
const measureThread = () =>
  journey(
    async ({ page, open, sandbox }) => {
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
      await open('trainer');
      await page.getByRole('tab').first().waitFor();
      const dispatch = (action: Action) => page.evaluate((sent) => globalThis.quillmoorStore.dispatch(sent), action);
      await dispatch(guideUpdate(people.trainer.profile.id, GUIDE_THREAD_SWITCH));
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

/** A workout of 60 exercises opens, and its first one is carried to the end. */
const measureBuilder = () =>
  journey(
    async (it) => {
      const { page, open, sandbox } = it;
      await open('trainer');
      await page.getByRole('tab').first().waitFor();
      const exercises = [...sandbox.business.exercises.values()]
        .slice(0, 60)
        .map((def) => ({ def: { ...def, sets: 3 } }));
      const editState = { name: 'Long', type: 'workoutRegular' as const, exercises };
      const begun = await page.evaluate(
        (actions) => {
          const now = performance.now();
          for (const action of actions) globalThis.quillmoorStore.dispatch(action);
          return now;
        },
        [
          guideUpdate(people.trainer.profile.id, GUIDE_WORKOUT_BUILDER),
          editWorkout({ workoutId: 1, mode: 'saveDailyWorkout', editState }),
        ],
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

async function bench() {
  run(['jest', '--silent', '--testMatch', '**/tools/bench/*.bench.ts'], { quiet: 'stderr' });
  await measureStart();
  await measureLongList();
  await measureCalendar();
  await measureThread();
  await measureBuilder();
  await closeBrowser();
}

bench();
