// About: programs

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { resetTo } from '@/common/navigation/actions';
import { addPlan, deletePlan, extendPlan, saveAsPlan, savePlan } from '@/common/programs/actions';
import { PlanDurationType, PlanType } from '@/common/programs/types';
import { people } from '@/common/testing/people';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { refreshProgramsAndPhases } from '@/feature/training/programs/actions';
import { closeBrowser, journey, mainWay, send, until, untilHome } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const PRIYA = 103;
/**
 * The sandbox's ids of "10K build" and "Trip to Lisbon", the two phases that the test changes
 * directly. The others move only as a consequence.
 */
const BUILD = 702;
const LISBON = 703;

/**
 * The client becomes the session's user first, so that the screen and the refresh that follow
 * concern this client.
 */
const visit = (page: Page, client: number) =>
  send(
    page,
    saveSessionUser(client, OPEN_MODE.SWITCH_INTO, client),
    resetTo('SessionMain'),
    refreshProgramsAndPhases(),
  );
/** Returns the client's own phases with their start and end, in weeks from today. */
const phasesOf = (page: Page, client: number) =>
  page.evaluate((id) => quillmoorStore.getState().userPrograms.trainingPlans.byUserID[id]?.data ?? [], client);
const weeksOf = async (page: Page) => {
  const today = dayjs().startOf('day');
  // Counts whole days and divides them by 7, so a date 14 days ahead gives 2.
  const inWeeks = (date?: string) => Math.round(dayjs(date).diff(today, 'day', true)) / 7;
  const phases = await phasesOf(page, CLARA);
  // An end date is the last day of a phase, so one day is added to get the moment when the next
  // phase can start. A phase whose last day is 13 days ahead gives 13/7 + 1/7 = 2.
  return phases.map(({ name, startDate, endDate }) => [name, inWeeks(startDate), inWeeks(endDate) + 1 / 7]);
};
const shows = (page: Page, expected: unknown[][]) =>
  until(async () => {
    // Sums of sevenths are not exact in floating point, so numbers are rounded to two decimals
    // before the comparison. Names have no toFixed and stay as they are.
    const rounded = (rows: unknown[][]) =>
      JSON.stringify(rows, (_, value) => (value?.toFixed ? +value.toFixed(2) : value));
    return rounded(await weeksOf(page)) === rounded(expected);
  }, JSON.stringify(expected));
/**
 * The days correct for the inclusive end: inWeeks(5, -1) is 34 days ahead, which weeksOf reads as
 * 5.
 */
const inWeeks = (weeks: number, days = 0) => getAPIFormattedDate(dayjs().add(weeks, 'week').add(days, 'day'));

mainWay('overlapping phases are moved, and gaps between phases are closed', () =>
  journey(async ({ page, open, errors }) => {
    await open('trainer');
    await untilHome(page);
    await visit(page, CLARA);
    const base = ['Running base', -8, -2];
    await shows(page, [base, ['10K build', -2, 2], ['Trip to Lisbon', 2, 3], ['Taper and race', 4, 6]]);

    // The build now ends at 3 instead of 2 and pushes Lisbon to 3–4. The free week before the
    // taper absorbs the shift, so the taper stays at 4.
    await send(page, extendPlan(BUILD, 1, PlanDurationType.Week));
    await shows(page, [base, ['10K build', -2, 3], ['Trip to Lisbon', 3, 4], ['Taper and race', 4, 6]]);

    const build = (await phasesOf(page, CLARA)).find(({ id }) => id === BUILD);
    assert(build);
    assert.equal(build.duration, 5);
    // From -2 to 5 makes 7 weeks. The new end overlaps Lisbon by two weeks, so the app asks before
    // it moves both later phases by two.
    await send(page, savePlan({ ...build, endDate: inWeeks(5, -1), duration: 7 }, false, build));
    await page.getByText('Automatically push back subsequent training phases?').waitFor();
    await page.getByText('Continue', { exact: true }).click();
    await shows(page, [base, ['10K build', -2, 5], ['Trip to Lisbon', 5, 6], ['Taper and race', 6, 8]]);

    // Lisbon leaves a gap of one week, from 5 to 6, and the taper moves forward to close it.
    await send(page, deletePlan(LISBON, true, null));
    await shows(page, [base, ['10K build', -2, 5], ['Taper and race', 5, 7]]);

    // The copy starts after the taper's end at 7, so nothing has to move, and the free week before
    // it remains.
    const copy = { ...build, name: 'Build again', startDate: inWeeks(8), endDate: inWeeks(10, -1) };
    await send(page, saveAsPlan(copy));
    await shows(page, [base, ['10K build', -2, 5], ['Taper and race', 5, 7], ['Build again', 8, 10]]);
    // The name differs from the saved phase only in its capital letter, and weeks 20 to 21 are
    // free. So the refusal is due to the name alone, and case doesn't count.
    await send(
      page,
      addPlan({ name: 'build again', planType: PlanType.Regular, startDate: inWeeks(20), endDate: inWeeks(21) }),
    );
    await page.getByText('Program contains a training phase with this name, please use another.').waitFor();
    assert.deepEqual(
      errors.filter((error) => !error.includes('406')),
      [],
    );
  }),
);

test('a phase without dates is shown with its workouts', () =>
  journey(async ({ page, open }) => {
    await open('trainer');
    await untilHome(page);
    await visit(page, PRIYA);
    // The phases arrive after the visit, so the id can be read only when the list has its one
    // entry. The workouts are stored by that id and load separately.
    await until(async () => (await phasesOf(page, PRIYA)).length === 1);
    const [{ id }] = await phasesOf(page, PRIYA);
    await page.waitForFunction((planID) => quillmoorStore.getState().planWorkouts.byId[planID]?.data?.length === 5, id);
  }));
