import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { resetTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { calendarPaths } from '@/feature/calendar/paths';
import type { CalendarItem } from '@/feature/calendar/types';
import { saveSessionUser } from '@/feature/clients/actions/session';
import { OPEN_MODE } from '@/feature/clients/types/session';
import { dailyWorkoutPaths } from '@/feature/workoutTracker/paths';
import { guideUpdate } from '@/ui/guide/actions';
import * as guides from '@/ui/guide/types/names';
import { attendeeOf } from '../sandbox/seed/appointments';
import type { PlannedItem } from '../sandbox/seed/calendar';
import { closeBrowser, type Journey, journey } from './journey';
import { fingerOf, glide, middleOf, mouseOf, type Pointer } from './pointers';

after(closeBrowser);

const TARA = people.trainer.profile.id;
const CLIENT = people.fullClient.profile.id;
const dateOf = (offset: number) => getAPIFormattedDate(dayjs().add(offset, 'day'));

const send = (page: Page, ...all: Action[]) =>
  page.evaluate((sent) => {
    for (const action of sent) globalThis.quillmoorStore.dispatch(action);
  }, all);

/** Whoever has been here before sees no hints. */
const openAs = async ({ page, open }: Journey, key: 'fullClient' | 'trainer') => {
  await open(key);
  await page.getByRole('tab').first().waitFor();
  const { id } = people[key].profile;
  await send(page, ...Object.values(guides).map((name) => guideUpdate(id, name)));
};

type Planned = Pick<CalendarItem, 'type' | 'title'> & { offset: number; by?: number; detail?: object };
/** Three days in place of the client's year, and one appointment. */
const plan = ({ sandbox: { business } }: Journey, items: Planned[]) => {
  business.plans[CLIENT] = items.map(
    ({ offset, by = TARA, ...item }, index) =>
      ({
        id: index + 1,
        date: dateOf(offset),
        status: 'scheduled',
        sort: index,
        fromProgram: false,
        createdBy: { id: by },
        ...item,
      }) as PlannedItem,
  );
  const [appointment] = business.appointments.filter(({ userID }) => userID === TARA);
  const start = dayjs().add(1, 'day').hour(12).minute(0).second(0);
  const [startDate, endDate] = [convertToUtc(start), convertToUtc(start.add(1, 'hour'))];
  business.appointments = [{ ...appointment, startDate, endDate, attendents: [attendeeOf(business, CLIENT)] }];
};

const items = (journey: Journey, pointer: Pointer) => {
  const { page, sandbox } = journey;
  const title = (text: string) => page.getByText(text, { exact: true });
  return {
    title,
    planned: (text: string) => sandbox.business.plans[CLIENT].find((one) => one.title === text),
    swipe: async (text: string) => {
      const start = await middleOf(title(text));
      await pointer.down(start);
      await glide(journey, pointer, start, { x: start.x - 170, y: start.y });
      await pointer.up();
    },
    drag: async (text: string, offset: number) => {
      const start = await middleOf(title(text));
      const day = await middleOf(page.getByLabel(`Add to ${dayjs().add(offset, 'day').format('dddd, MMM D')}`));
      await pointer.down(start);
      await page.waitForTimeout(700);
      await glide(journey, pointer, start, { x: start.x, y: day.y + 30 });
      await page.waitForTimeout(200);
      await pointer.up();
    },
  };
};

/** The first day on screen, and where it stands. */
const firstDay = (page: Page) =>
  page.getByLabel(/^Add to /).evaluateAll((days) => {
    const places = days.map((day) => ({ day: day.ariaLabel, top: Math.round(day.getBoundingClientRect().top) }));
    return places.find(({ top }) => top > 40 && top < innerHeight);
  });

test('the calendar opens on today and goes a year back and ahead, while what is being read stays in its place', () =>
  journey(async (it) => {
    const { page, sandbox, errors } = it;
    const range = () => page.evaluate(() => globalThis.quillmoorStore.getState().calendar);
    await openAs(it, 'fullClient');
    sandbox.faults.delay = 300;
    await page.getByRole('tab', { name: 'Calendar' }).click();
    const today = dayjs().format('dddd, MMM D');
    await page.getByLabel(`Add to ${today}`).waitFor();
    await page.waitForFunction(() => globalThis.quillmoorStore.getState().calendar.data.length > 0);
    assert.equal((await firstDay(page))?.day, `Add to ${today}`);

    const yearBack = getAPIFormattedDate(dayjs().subtract(1, 'year'));
    const yearAhead = getAPIFormattedDate(dayjs().add(1, 'year'));
    await page.mouse.move(200, 400);
    for (const step of [-400, 400]) {
      const isThere = async () => {
        const { startDate, endDate } = await range();
        return step < 0 ? startDate <= yearBack : endDate >= yearAhead;
      };
      while (!(await isThere())) {
        await page.mouse.wheel(0, step);
        await page.waitForTimeout(30);
        const { isLoadingUp, isLoadingDown } = await range();
        if (!isLoadingUp && !isLoadingDown) continue;
        await page.waitForTimeout(100);
        const place = await firstDay(page);
        assert.ok(place, 'no day is on screen');
        await page.waitForFunction(() => {
          const { isLoadingUp: up, isLoadingDown: down } = globalThis.quillmoorStore.getState().calendar;
          return !up && !down;
        });
        await page.waitForTimeout(100);
        assert.deepEqual(await firstDay(page), place);
      }
    }
    const loads = sandbox.requests.filter(({ path }) => path === calendarPaths.getList).map(({ body }) => body);
    const ranges = loads.map((body) => JSON.stringify(body));
    assert.equal(new Set(ranges).size, ranges.length, 'a range was loaded twice');
    assert.deepEqual(errors, []);
  }));
