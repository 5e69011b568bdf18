// About: today

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate, getFormattedDateOnly } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { TITLE_DATE_FORMAT } from '@/common/dates/dayTitles';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { people } from '@/common/testing/people';
import { endCelebration } from './celebration';
import { sleep } from './comeBack';
import { closeBrowser, isAndroid, isPhone, journey, send, skipHints, until, untilHome } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();

test('open screens for today change to the new day at midnight', () =>
  journey(async ({ page, sandbox, open, errors }) => {
    const evening = dayjs().endOf('day').subtract(90, 'second');
    const [tomorrow, dayAfter] = [1, 2].map((days) => evening.add(days, 'day'));
    const passMidnight = () => page.clock.runFor('02:00');
    await page.clock.install({ time: evening.toDate() });
    await open('fullClient');
    await untilHome(page);
    await skipHints(page, CLARA);
    await page.getByText(`Today, ${evening.format('D MMM')}`).waitFor();

    await page.getByTestId('test:id/add_menu_add').click();
    await press(page, 'Cardio');
    await passMidnight();
    await press(page, 'Jump rope');
    await press(page, 'Mark as Complete');
    const added = () => sandbox.requests.findLast(({ path }) => path === 'dailyCardio/add')?.body.date;
    await until(added);
    assert.equal(added(), getAPIFormattedDate(tomorrow));
    await page.getByRole('textbox', { name: 'Minutes', exact: true }).waitFor();
    await page.goBack();
    // On iOS, this screen can only be left with "Skip", which saves the activity unchanged.
    if (isPhone && !isAndroid) await endCelebration(page);
    await page.getByText(`Today, ${tomorrow.format('D MMM')}`).waitFor();

    await press(page, 'Water intake');
    await page.getByText(tomorrow.format(TITLE_DATE_FORMAT), { exact: true }).last().waitFor();
    await send(page, navigateTo(RouteNames.AddHealthData, { type: 'restingHeartRate' }));
    await page.getByText(getFormattedDateOnly(tomorrow), { exact: true }).last().waitFor();
    await page.clock.fastForward('23:58:30');
    await passMidnight();
    await page.getByText(getFormattedDateOnly(dayAfter), { exact: true }).last().waitFor();
    await page.goBack();
    await page.getByText(dayAfter.format(TITLE_DATE_FORMAT), { exact: true }).last().waitFor();
    await press(page, '+ 250 ml');
    await press(page, 'Save');
    await until(() => sandbox.business.water[CLARA]?.[getAPIFormattedDate(dayAfter)]?.entries.length === 1);
    assert.deepEqual(errors, []);
  }));

test("a form left open in the evening starts with the new day's values: last night's sleep, and an upcoming habit", () =>
  journey(async ({ page, open }) => {
    const evening = dayjs().startOf('day').hour(21);
    const [morning, dayAfter] = [1, 2].map((days) => evening.add(days, 'day'));
    await page.clock.install({ time: evening.toDate() });
    await open('fullClient');
    await untilHome(page);
    const shows = (text: string) => page.getByText(text, { exact: true }).last().waitFor();

    await send(page, navigateTo(RouteNames.AddHealthData, { type: 'sleep' }));
    await shows(`${getFormattedDateOnly(evening)}, 8:00 AM`);
    await sleep(page, 0.5);
    await shows(`${getFormattedDateOnly(morning)}, 8:00 AM`);

    await send(page, navigateTo(RouteNames.QuillmoorHabit, { habitType: 'eatSlowly' }));
    await shows(getFormattedDateOnly(morning));
    await sleep(page, 1);
    await shows(getFormattedDateOnly(dayAfter));
  }));
