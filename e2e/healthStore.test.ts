// About: healthSync, health

import assert from 'node:assert/strict';
import { after } from 'node:test';
import type { Page } from 'playwright-core';
import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { checkWatchRequiredHKSync, startHCDataSync, startHKSync } from '@/feature/progress/healthSync/actions';
import { healthDataPaths } from '@/feature/progress/healthSync/paths';
import { logoutUser } from '@/feature/signIn/login/actions';
import { cardioPaths } from '@/feature/training/cardio/paths';
import type { PhoneRecord } from '@/platform/health/sandboxHealth';
import { measuresOf } from '../sandbox/seed/bodyStats';
import { type PlannedItem, planOf } from '../sandbox/seed/calendar';
import { shiftDate } from '../tools/testTime';
import {
  beyondStandIn,
  closeBrowser,
  type Journey,
  journey,
  send,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const today = getAPIFormattedDate();

/**
 * The number of uploads that the app still holds back. Zero means that there is nothing left to
 * send.
 */
const waiting = (page: Page) => page.evaluate(() => quillmoorStore.getState().healthData.queue.length);
/**
 * The records cross into the page as one argument and are spread there.
 */
const addToPhone = (page: Page, ...records: PhoneRecord[]) =>
  page.evaluate((all) => globalThis.quillmoorHealth.add(...all), records);
/**
 * Takes minutes after today's local midnight: 40 and 50 give 00:40 to 00:50, written as UTC.
 * Numbers above 59 run on into the next hour.
 */
const between = (from: number, to: number) => {
  const [startTime, endTime] = [from, to].map((minute) => new Date(new Date().setHours(0, minute, 0, 0)).toISOString());
  return { startTime, endTime };
};
/**
 * All walks use the same ten minutes and differ only in id and count, so the phone has to add them
 * up by record.
 */
const walk = (id: string, count: number): PhoneRecord => ({ type: 'Steps', id, ...between(40, 50), count });
const row = (id: string): PhoneRecord => ({ type: 'ExerciseSession', id, ...between(1, 31), exerciseType: 'ROWING' });

/** Returns the client's data on the server. */
const keptOf = ({ sandbox: { business } }: Journey) => {
  // Health values are kept in one list for all clients, while sleep is stored by client.
  const { entries, sleep } = business.healthData;
  const own = entries.filter(({ userID }) => userID === CLARA);
  const items = planOf(business, CLARA) as { type: string; date: string; detail?: { externalID?: string } }[];
  // The lists are sorted, so that two snapshots are equal whenever the data is, whatever order the
  // uploads arrived in. Plan items without an external id are left out of the workouts, and
  // weighed counts imported measurements regardless of client.
  return {
    days: own.map(({ type, date }) => `${type} ${date}`).sort(),
    /** Only for days in the past. */
    calories: own
      .filter(({ type, date }) => type === 'calorieOut' && date < today)
      .map(({ data: { activeEnergy = 0, restingEnergy = 0 } }) => activeEnergy + restingEnergy)
      .sort(),
    steps: own.find(({ type, date }) => type === 'step' && date === today)?.data.steps,
    nights: [...(sleep[CLARA] ?? [])].sort((one, other) => one.startTime.localeCompare(other.startTime)),
    workouts: items.flatMap(({ detail }) => detail?.externalID ?? []).sort(),
    weighed: Object.values(business.bodyStats).filter(
      ({ from }) => from === 'appleHealthKit' || from === 'healthConnect',
    ).length,
  };
};

/**
 * Finds uploads by the user who sent them. The optional slash and version are removed first, so
 * "/v2/healthData/add" is tested as "healthData/add".
 */
const sentBy = ({ sandbox: { requests } }: Journey, userID: number) =>
  requests.filter(
    ({ path, userID: sender }) =>
      sender === userID && /healthData\/add|dailyCardio\/sync/.test(path.replace(/^\/?(v\d+\/)?/, '')),
  );

const openConnection = async (page: Page, name: string) => {
  await page.getByRole('tab', { name: 'More' }).click();
  await page.getByText(name, { exact: true }).first().click();
};
/**
 * Goes through the permission dialog as well. The Disconnect button shows that the connection is
 * made, though the first import may still be running.
 */
const connect = async (page: Page, name: string) => {
  await openConnection(page, name);
  await page.getByText('CONNECT', { exact: true }).click();
  await page.getByText('Allow', { exact: true }).click();
  await page.getByText('Disconnect', { exact: true }).waitFor();
};

/**
 * Simulates the background task that a phone starts from time to time. The task takes as long as it expects more data, so don't
 * wait for its end.
 */
const wake = (page: Page) =>
  page.evaluate(() => Promise.race([globalThis.quillmoorWake(), new Promise((resolve) => setTimeout(resolve, 3000))]));

beyondStandIn('Android uploads new health data in the background until the user signs out', () =>
  journey(
    async (it) => {
      const { page, open } = it;
      await open('fullClient');
      await connect(page, 'Health Connect');
      // Data on the server alone isn't enough, because further uploads may still be waiting in the
      // queue.
      await until(async () => keptOf(it).steps && (await waiting(page)) === 0);
      await untilQuiet(it);

      // Without new data, nothing is read from the health store.
      const { steps } = keptOf(it);
      const before = sentBy(it, CLARA).length;
      await wake(page);
      // wake has either finished or run for three seconds by now, so an upload without new data
      // would have been counted.
      assert.equal(sentBy(it, CLARA).length, before);

      await addToPhone(page, walk('evening walk', 400));
      await wake(page);
      // The server stores the day's total, so 400 more steps must raise the old total by 400
      // instead of replacing it.
      await until(() => keptOf(it).steps === Number(steps) + 400, 'the walk has arrived');

      await send(page, logoutUser());
      // The user has to be gone from the store before the background task is tried again.
      await until(() => page.evaluate(() => !quillmoorStore.getState().user.userid));
      // Only false means that no task is registered any more. A task that is still running after
      // three seconds gives undefined, which doesn't count.
      await until(async () => (await wake(page)) === false, 'the phone has forgotten the app');
    },
    { os: 'android' },
  ),
);

// "as const" keeps the names as literal types, which the os option needs.
for (const [os, name] of [
  ['ios', 'Apple Health'],
  ['android', 'Health Connect'],
] as const) {
  beyondStandIn(`${name} imports the phone's data once, until it is disconnected`, () =>
    journey(
      async (it) => {
        const { context, page, open, sandbox } = it;
        /** Reads the health store again, as opening the home screen does. */
        const lookAtHome = async () => {
          // The actions for both platforms are sent, so that the same helper serves both runs of
          // the loop.
          await send(page, startHKSync({ source: 'dashboardRefresh' }), startHCDataSync(), checkWatchRequiredHKSync());
          // Reading goes on after the actions are dispatched. The pause lets new data get into the
          // queue before the caller looks at it.
          await page.waitForTimeout(500);
        };
        await open('fullClient');
        await connect(page, name);
        await until(() => keptOf(it).steps && keptOf(it).nights.length, 'the phone’s data is there');
        // The order matters: first the data arrives, then the queue empties, then the requests
        // end. A snapshot taken earlier would be incomplete and fail the comparison below.
        await until(async () => (await waiting(page)) === 0);
        await untilQuiet(it);
        const first = keptOf(it);
        // Passes the snapshot as the message, so a failure shows which kind of data is absent.
        assert.ok(first.workouts.length && first.weighed, JSON.stringify(first));
        // Only full days are sent, not a few hours of one.
        assert.ok(first.calories.length > 6 && first.calories.every((sum) => sum > 1900), `${first.calories}`);

        // The watch's request for a sync stays on the phone, also for the next user.
        await page.evaluate(() => localStorage.setItem('@shared:requiredHealthKitSync', 'true'));

        // Sending the data again doesn't duplicate it.
        await lookAtHome();
        await until(async () => (await waiting(page)) === 0);
        await untilQuiet(it);
        // Compares the whole snapshot, so a repeated workout, night or weight would show up here.
        assert.deepEqual(keptOf(it), first);

        // A day without a connection.
        await context.setOffline(true);
        // The app has to notice that it is offline before new data is added. Otherwise it might
        // try to send it.
        await until(() => page.evaluate(() => quillmoorStore.getState().connectivityState.connectivityInfo === false));
        const before = sentBy(it, CLARA).length;
        // Reads the store after each walk, so two totals are queued: the first total plus 500,
        // then plus 1200.
        for (const [index, count] of [500, 700].entries()) {
          await addToPhone(page, walk(`walk ${index}`, count));
          await lookAtHome();
        }
        await addToPhone(page, row('new row'));
        await lookAtHome();
        // While offline, the uploads may only wait in the queue.
        assert.equal(sentBy(it, CLARA).length, before);
        await context.setOffline(false);
        await until(async () => (await waiting(page)) === 0);
        // Cuts off what was sent before the connection was lost, leaving just the queue's uploads.
        const sent = sentBy(it, CLARA).slice(before);
        const told = sent.filter(({ body }) => body.type === 'step' && body.date === today);
        const steps = Number(first.steps);
        // Both totals must arrive in the order in which they were read. In reverse, the lower
        // total would be the one that stays on the server.
        assert.deepEqual(
          told.map(({ body }) => body.data.steps),
          [steps + 500, steps + 1200],
        );
        // The record's id is sent as the external id. The workout must leave the queue once and
        // not be sent again.
        assert.equal(sent.filter(({ body }) => body.externalID === 'new row').length, 1);
        assert.equal(keptOf(it).steps, steps + 1200);
        await page.goBack();
        await page.getByRole('tab').first().click();
        // The home screen must agree with the server, also after the time offline.
        await page
          .locator('[data-testid*="my_progress_tile"]')
          .filter({ hasText: 'Steps', visible: true })
          .getByText(String(steps + 1200))
          .waitFor();

        // The next user of the phone must not upload this client's data. Requests that were already pending may still be sent
        // in her name.
        sandbox.faults.refuse = Object.fromEntries(
          [...Object.values(healthDataPaths), cardioPaths.sync].map((path) => [path, { status: 503 }]),
        );
        // These refusals have no limit, so the walk stays in the queue, and there is something
        // left over when the client signs out.
        await addToPhone(page, walk('last walk', 100));
        await lookAtHome();
        await until(async () => (await waiting(page)) > 0);
        await send(page, logoutUser());
        // The server may only accept uploads again after the sign-out is complete. Earlier, the
        // queue could still be sent in the client's name and the test would prove nothing.
        await until(() => page.evaluate(() => !quillmoorStore.getState().user.userid));
        sandbox.faults.refuse = {};
        await open('clubClient');
        await untilHome(page);
        // Reads the health store in the next user's name. Neither the old queue nor the phone's
        // records may be sent.
        await lookAtHome();
        await untilQuiet(it);
        assert.deepEqual(sentBy(it, people.clubClient.profile.id), []);

        // After disconnecting, the data isn't uploaded any more.
        await send(page, logoutUser());
        await until(() => page.evaluate(() => !quillmoorStore.getState().user.userid));
        await open('fullClient');
        await untilHome(page);
        await lookAtHome();
        await openConnection(page, name);
        // On Android the sign-out has ended the connection, so it has to be made again before it
        // can be cut. On iOS it is still there.
        if (os === 'android') {
          await page.getByText('CONNECT', { exact: true }).click();
          await page.getByText('Allow', { exact: true }).click();
        }
        await page.getByText('Disconnect', { exact: true }).click();
        await page.getByText('CONNECT', { exact: true }).waitFor();
        // Uploads from before the disconnection may still be running, so the count is taken after
        // they end.
        await untilQuiet(it);
        const last = sentBy(it, CLARA).length;
        await addToPhone(page, walk('secret walk', 9000));
        await lookAtHome();
        // Starting the app again must not resume the import either, so the store is read both
        // before and after the reload.
        await page.reload();
        await page.getByRole('tab').first().waitFor();
        await lookAtHome();
        await untilQuiet(it);
        assert.equal(sentBy(it, CLARA).length, last);
        // The setting must be false, not just absent.
        assert.equal(await page.evaluate(() => quillmoorStore.getState().userSettings[11].healthKit?.connected), false);
      },
      { os },
    ),
  );

  beyondStandIn(`corrected and deleted data from ${name} stays so for days and in other time zones`, () =>
    journey(
      async (it) => {
        const { context, page, open, sandbox } = it;
        const { business } = sandbox;
        // Hours count from the local midnight of that day and may be negative: during(3, -1, 7)
        // starts at 23:00 four days ago and ends at 07:00 three days ago.
        const during = (daysAgo: number, ...hours: [from: number, to: number]) => {
          const day = dayjs().startOf('day').subtract(daysAgo, 'day');
          const [startTime, endTime] = hours.map((hour) => day.add(hour, 'hour').toISOString());
          return { startTime, endTime };
        };
        // A weight is taken at one moment, so it starts and ends at the same hour. The id is built
        // from day and hour, which keeps the records apart.
        const weigh = (daysAgo: number, hour: number, kilograms: number): PhoneRecord => {
          return { type: 'Weight', id: `${daysAgo} ${hour}`, ...during(daysAgo, hour, hour), kilograms };
        };
        // Both workouts fill the same hour yesterday and differ only in type, which is also their
        // id. So deleting one must not affect the other.
        const train = (exerciseType: string): PhoneRecord => {
          return { type: 'ExerciseSession', id: exerciseType, ...during(1, 18, 19), exerciseType };
        };
        // Two stretches of sleep with an hour awake between them: 23:00 to 02:00 and 03:00 to
        // 07:00.
        const parts = [during(3, -1, 2), during(3, 3, 7)];
        await open('fullClient');
        await untilHome(page);
        // Empties the plan before connecting, so that whatever appears in it comes from the phone.
        business.plans[CLARA] = [];
        await page.evaluate((records) => globalThis.quillmoorHealth.set(records), [
          weigh(3, 20, 71.4),
          weigh(2, 20, 71.2),
          train('RUNNING'),
          train('ROWING'),
          { type: 'RestingHeartRate', id: 'heart', ...during(3, 20, 20), beatsPerMinute: 60 },
          {
            type: 'SleepSession',
            id: 'night',
            ...during(3, -1, 7),
            stages: parts.map((times) => ({ stage: 'DEEP', ...times })),
          },
        ] satisfies PhoneRecord[]);
        await connect(page, name);

        const plan = () =>
          planOf(business, CLARA) as (PlannedItem & { detail?: { externalID: string; time: number } })[];
        // Reduces the server's data to what the test compares. Items with a detail are workouts,
        // the others are weights. findLast picks the newest heart rate entry, so a manual
        // correction added later takes precedence over the imported one.
        const look = () => ({
          weights: plan().flatMap((item) => (item.detail ? [] : measuresOf(business, CLARA, item).bodyWeight)),
          workouts: plan().flatMap(({ detail }) => (detail ? [[detail.externalID, detail.time]] : [])),
          heart: business.healthData.entries.findLast(({ type }) => type === 'restingHeartRate')?.data,
          night: business.healthData.sleep[CLARA],
        });
        // Two weights and two workouts make four items.
        await until(() => look().heart && look().night && plan().length === 4);
        await untilQuiet(it);

        // The client and her trainer correct some of the data, and delete some.
        const first = getAPIFormattedDate(during(3, 20, 20).startTime);
        // Keeps the weight of three days ago and the run. The weight of two days ago and the
        // rowing are deleted, although the phone still has both.
        business.plans[CLARA] = plan().filter(({ date, detail }) => date === first || detail?.externalID === 'RUNNING');
        // 999 and 68 differ from what the phone holds, so an import that overwrites them would be
        // noticed.
        for (const item of plan()) {
          if (item.detail) item.detail.time = 999;
          else measuresOf(business, CLARA, item).bodyWeight = 68;
        }
        const heart = business.healthData.entries.findLast(({ type }) => type === 'restingHeartRate');
        assert.ok(heart);
        // The imported entry stays, and the manual one is put after it, where look finds it first.
        business.healthData.entries.push({ ...heart, id: 1, source: 'manual', data: { restingHeartRate: 55 } });
        // Leaves one entry that starts where the first one did and ends at 07:00, when the second
        // stretch of sleep ends.
        business.healthData.sleep[CLARA] = [
          { ...business.healthData.sleep[CLARA][0], endTime: convertToUtc(parts[1].endTime) },
        ];
        const corrected = look();

        // Moves the page's clock on by 86,400,000 ms, which is 24 hours. An init script only takes
        // effect when a page loads, so the reload below is needed.
        const passNight = () => context.addInitScript(shiftDate, 86_400_000);
        // Another time zone moves the limits of the days, so records that were already imported
        // could seem to belong to other dates.
        const fly = async () => {
          const devTools = await context.newCDPSession(page);
          await devTools.send('Emulation.setTimezoneOverride', { timezoneId: 'Asia/Tokyo' });
        };
        // The changes add up: the first round only reloads, the second is a day later, and the
        // third is a day later and in Tokyo.
        for (const [hour, happen] of [() => undefined, passNight, fly].entries()) {
          await happen();
          // Adds steps to a day before all the other records, as a watch does that reports late.
          // This makes the app look again at the time in which data was corrected and deleted.
          const walk: PhoneRecord = { type: 'Steps', id: `walk ${hour}`, ...during(4, hour, hour + 1), count: 100 };
          await addToPhone(page, weigh(0, hour, 70 - hour), walk);
          // The app must have stored its state before the reload, since that state has to carry
          // over to the next round.
          await untilStored(page);
          await page.reload();
          await untilHome(page);
          // The walks fall on the same day, so its total grows by 100 each round: 100, 200, 300.
          const isThere = () => business.healthData.entries.some(({ data }) => data.steps === 100 * (hour + 1));
          await until(isThere, 'what the watch tells late has arrived');
          await until(() => look().weights.includes(70 - hour), 'the new weight has arrived');
          await untilQuiet(it);
          // Only today's weight may change. It takes the place of the one from the round before,
          // 70 and then 69, while the corrected values stay and the deleted items don't come back.
          assert.deepEqual(look(), { ...corrected, weights: [68, 70 - hour] });
        }
      },
      { os },
    ),
  );
}
