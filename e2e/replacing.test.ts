// About: calendar, bodyStats, fms, photos

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { bodyStatsPaths } from '@/feature/progress/bodyStats/paths';
import { fmsPaths } from '@/feature/progress/fms/paths';
import { photoPaths } from '@/feature/progress/photos/paths';
import { moveItem } from '@/feature/schedule/calendar/actions';
import { calendarPaths } from '@/feature/schedule/calendar/paths';
import { reminderPaths } from '@/feature/schedule/reminders/paths';
import type { PlannedItem } from '../sandbox/seed/calendar';
import { closeBrowser, journey, send, until, untilHome, untilQuiet } from './journey';

after(closeBrowser);

const [CLARA, BEN] = [people.fullClient, people.basicClient].map(({ profile }) => profile.id);
const [today, yesterday, before] = [0, -1, -2].map((offset) => getAPIFormattedDate(dayjs().add(offset, 'day')));

test('an entry that replaces another one when it is moved exists afterwards, and the other one only if it has been moved away', () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business, faults } = sandbox;
    await open('fullClient');
    await untilHome(page);
    await untilQuiet(it);

    const kinds = [
      ['bodyStat', bodyStatsPaths.set, {}],
      ['fms', fmsPaths.set, {}],
      ['photo', photoPaths.move, { front: 9001, back: 9003 }],
      ['reminderPhoto', reminderPaths.set, {}],
    ] as const;
    for (const [type, path, detail] of kinds) {
      const itemOf = (id: number, date: string, more: object) =>
        ({ id, type, date, status: 'scheduled', fromProgram: false, detail: more, title: type }) as PlannedItem;
      const begin = (date: string) => {
        business.plans[CLARA] = [
          itemOf(9001, date, detail),
          itemOf(9101, yesterday, 'front' in detail ? { front: 9101 } : {}),
        ];
      };
      const left = () => business.plans[CLARA].map(({ id, date }) => `${id} ${date}`);
      const move = async () => {
        await send(page, moveItem({ id: 9001, type, date: today, newDate: yesterday, showInfoBlock: false }));
        await page.getByRole('button', { name: 'Replace', exact: true }).click();
      };

      begin(today);
      faults.refuse = { [path]: { status: 406, message: 'It is locked', times: 1 } };
      await move();
      await page.getByText('It is locked').waitFor();
      await page.getByRole('button', { name: 'OK', exact: true }).click();
      assert.deepEqual(left(), [`9001 ${today}`, `9101 ${yesterday}`], `${type}: refused`);

      faults.lose = { [path]: 1 };
      await move();
      await until(() => left().join() === `9001 ${yesterday}`, `${type}: moved without an answer`);
      await untilQuiet(it);
      assert.equal(await page.getByRole('alertdialog').count(), 0);

      // Another user has moved an entry to that day, which this phone doesn't know.
      begin(yesterday);
      business.plans[CLARA].pop();
      await send(page, moveItem({ id: 9001, type, date: before, newDate: yesterday, showInfoBlock: false }));
      await untilQuiet(it);
      assert.deepEqual(left(), [`9001 ${yesterday}`], `${type}: there already`);
      assert.equal(await page.getByRole('alertdialog').count(), 0);

      // While the question is open, another user moves the other entry away.
      begin(today);
      await send(page, moveItem({ id: 9001, type, date: today, newDate: yesterday, showInfoBlock: false }));
      const replace = page.getByRole('button', { name: 'Replace', exact: true });
      await replace.waitFor();
      business.plans[CLARA][1].date = before;
      await replace.click();
      await untilQuiet(it);
      assert.deepEqual(left(), [`9001 ${yesterday}`, `9101 ${before}`], `${type}: made way`);
    }
  }));

test("after selecting the next client, a trainer isn't asked about the previous client's day", () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const { business, faults, requests } = sandbox;
    await open('owner');
    await untilHome(page);
    await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA));
    await untilQuiet(it);
    const stat = { type: 'bodyStat', status: 'scheduled', fromProgram: false, detail: {}, title: 'Body stats' };
    for (const others of [[], [{ ...stat, id: 9101, date: yesterday }]]) {
      business.plans[CLARA] = [{ ...stat, id: 9001, date: today }, ...others] as PlannedItem[];
      faults.delay = { [calendarPaths.getList]: 1500 };
      await send(
        page,
        moveItem({ id: 9001, type: 'bodyStat', date: today, newDate: yesterday, showInfoBlock: false }),
        saveSessionUser(BEN, OPEN_MODE.SWITCH_INTO, BEN),
      );
      await page.waitForTimeout(2000);
      await untilQuiet(it);
      assert.equal(await page.getByRole('alertdialog').count(), 0);
      assert.ok(!requests.some(({ path }) => path === bodyStatsPaths.set));
      await send(page, saveSessionUser(CLARA, OPEN_MODE.SWITCH_INTO, CLARA));
      await untilQuiet(it);
    }
  }));
