// About: waterTracker

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { dayChanged } from '@/common/today/actions';
import { openWaterIntakeScreen } from '@/feature/nutrition/waterTracker/actions';
import { waterTrackerPaths as paths } from '@/feature/nutrition/waterTracker/paths';
import { openSession } from '@/feature/people/clients/actions/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { closeBrowser, type Journey, journey, mainWay, send, skipHints, until, untilHome, untilQuiet } from './journey';
import { chooseRow } from './pointers';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/**
 * The sandbox's refuse faults are keyed by paths without the leading slash. The hold faults in the
 * last test use the paths as they are.
 */
const plain = (path: string) => path.replace(/^\//, '');
const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const shows = (page: Page, text: string) => page.getByText(text, { exact: true }).last().waitFor();
/**
 * The exact option applies only to names given as strings. A regular expression has to bring its
 * own anchors.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();
/**
 * Reads the sandbox anew at each call, so it can be polled after a save. A day without entries
 * gives an empty list. The amounts are in millilitres, also for a client who sees ounces.
 */
const drunk = ({ sandbox }: Journey, date = getAPIFormattedDate()) =>
  sandbox.business.water[CLARA]?.[date]?.entries.map(({ amount }) => amount) ?? [];

/** Signs in and hides the hints, as for a returning user. */
const enter = async ({ page, open }: Journey, key: 'fullClient' | 'trainer' = 'fullClient') => {
  await open(key);
  await untilHome(page);
  await skipHints(page, people[key].profile.id);
};

mainWay('a client logs and corrects water, and all screens show the same total', () =>
  journey(async (it) => {
    const { page, sandbox, errors } = it;
    // Relies on two entries for today in the seeded data. They are kept as numbers, because later
    // steps change the list itself.
    const [first, second] = drunk(it);
    const before = first + second;
    await enter(it);
    await shows(page, `${before} ml`);
    await press(page, 'Water intake');
    await press(page, '+ 250 ml');
    await press(page, '+ 500 ml');
    // The two glasses are only on the screen so far. With 300 and 200 ml to begin with, it shows
    // 1250 ml.
    await shows(page, `${before + 750} ml`);

    // A rejected entry isn't discarded.
    sandbox.faults.refuse = { [plain(paths.add)]: { status: 500, times: 1 } };
    // The refusal applies to one request. This save meets it, OK closes the message, and the
    // second save below succeeds with the same amount.
    await press(page, 'Save');
    await press(page, 'OK');
    await shows(page, `${before + 750} ml`);
    await press(page, 'Save');
    await until(() => drunk(it).length === 3);
    // Both glasses arrive as one entry of 750 ml, and the refused attempt has left no second one.
    assert.deepEqual(drunk(it), [first, second, 750]);

    await press(page, 'History');
    await button(page, `Change ${first} ml`).first().click();
    await chooseRow(page, '400 ml', 'Apply');
    await press(page, 'Save');
    // The saved day replaces the edited one. Until then, the buttons are disabled.
    await untilQuiet(it);
    // The edited entry counts with its new amount. With 300 and 200 ml at first, the total is 500
    // - 300 + 400 + 750 = 1350 ml.
    await shows(page, `${before - first + 400 + 750} ml`);
    // The name goes on after the amount, so only its beginning is matched.
    await button(page, /^Delete 750 ml/).focus();
    await page.keyboard.press('Enter');
    await shows(page, `${second + 400} ml`);
    // The back button also asks about unsaved changes, and closes the screen after saving them.
    await page.goBack();
    await shows(page, 'Save changes?');
    // Another phone adds a glass that this one hasn't loaded.
    const glass = { waterEntryId: ++sandbox.business.nextWaterID, entryTime: '12:00:00', amount: 90 };
    // Goes straight into the sandbox's data, after the page has loaded the day.
    sandbox.business.water[CLARA]?.[getAPIFormattedDate()]?.entries.push(glass);
    await press(page, 'Save');
    await until(() => !drunk(it).includes(750));
    // The 90 ml must survive, so saving a deletion may not replace the whole day with the entries
    // that this page knows.
    assert.deepEqual(drunk(it), [400, second, 90]);

    // There are no unsaved changes left.
    await shows(page, 'Other amount');
    await button(page, 'Close').click();
    await shows(page, 'Things To Do');
    // The home screen must now include the 90 ml from the other phone as well.
    await shows(page, `${second + 400 + 90} ml`);
    await page.getByTestId('test:id/add_menu_add').click();
    await press(page, 'Water');
    await shows(page, 'Other amount');
    await shows(page, `${second + 400 + 90} ml`);
    // The refused save causes an error with status 500, which is expected here. Any other error
    // fails the test.
    assert.deepEqual(
      errors.filter((error) => !error.includes('500')),
      [],
    );
  }),
);

test('a new day starts with its first glass, also in ounces', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const date = '2026-01-05';
    // Must be set before signing in, so that the app loads the profile with this unit.
    sandbox.business.profiles[CLARA].waterUnit = 'oz';
    await enter(it);
    await send(page, openWaterIntakeScreen({ date }));
    await shows(page, '0 oz');
    await press(page, '+ 8 oz');
    await press(page, 'Save');
    await until(() => drunk(it, date).length);
    // The amount is stored in millilitres: 8 ounces of 29.5735 ml are 236.588 ml. The screen must
    // turn it back into exactly 8 oz.
    assert.deepEqual(drunk(it, date), [236.588]);
    await shows(page, '8 oz');
    await button(page, 'Close').click();
    await shows(page, 'Things To Do');
  }));

test('water that is saved after midnight counts for the day before, and the next glass for the new day', () =>
  journey(async (it) => {
    const { page } = it;
    const [today, tomorrow] = [0, 1].map((days) => getAPIFormattedDate(dayjs().add(days, 'day')));
    // A separate list, so the entry that is saved later doesn't change it.
    const before = drunk(it, today);
    await enter(it);
    await press(page, 'Water intake');
    await press(page, '+ 250 ml');
    // Announces midnight to the app without moving the clock. The glass of 250 ml is still
    // unsaved, which is why the question follows.
    await send(page, dayChanged(tomorrow, today));
    await shows(page, 'Save changes?');
    // The screen has a Save button of its own, so the search is limited to the dialog.
    await page.getByRole('alertdialog').getByRole('button', { name: 'Save' }).click();
    await until(() => drunk(it, today).length > before.length);
    await shows(page, '0 ml');
    await press(page, '+ 500 ml');
    await press(page, 'Save');
    await until(() => drunk(it, tomorrow).length);
    assert.deepEqual([drunk(it, today), drunk(it, tomorrow)], [[...before, 250], [500]]);
    // The entry is saved when the new day has already begun for the app, so it gets the last
    // second of the day it belongs to.
    assert.equal(it.sandbox.business.water[CLARA]?.[today]?.entries.at(-1)?.entryTime, '23:59:59');
  }));

test("a trainer can see a client's water intake, but can't change it", () =>
  journey(async (it) => {
    const { page } = it;
    await enter(it, 'trainer');
    await send(page, openSession(CLARA, OPEN_MODE.SWITCH_INTO));
    await press(page, 'Water intake');
    await shows(page, `${drunk(it).reduce((sum, amount) => sum + amount, 0)} ml`);
    await press(page, 'History');
    await shows(page, 'Water history');
    await shows(page, `${drunk(it)[0]} ml`);
    // The count doesn't wait, so the entry's amount must be on the screen first. Otherwise a
    // history that is still loading would pass as read-only.
    assert.equal(
      await page
        .getByRole('button', { name: /^(Save|Change|Delete|\+)/ })
        .filter({ visible: true })
        .count(),
      0,
    );
  }));

test('leaving while water is being saved needs no confirmation, and the entry exists once', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const [first, second] = drunk(it);
    await enter(it);
    // Replaced at once, since a promise runs its function immediately. Calling answer later
    // releases the held requests.
    let answer = () => {};
    const held = new Promise<void>((resolve) => {
      answer = resolve;
    });
    // Both paths wait for the same promise, so a single answer lets the new glass and the deletion
    // through together.
    sandbox.faults.hold = { [paths.add]: held, [paths.updateDay]: held };
    await press(page, 'Water intake');
    await press(page, '+ 250 ml');
    await press(page, 'Save');
    await button(page, 'Close').click();
    await page.getByText('+ 250 ml').waitFor({ state: 'detached' });

    // Opens the history while the first save is still waiting, so two changes to the same day are
    // pending at once.
    await send(page, navigateTo('WaterIntakeHistory', { date: getAPIFormattedDate() }));
    await button(page, new RegExp(`^Delete ${first} ml`)).focus();
    await page.keyboard.press('Enter');
    await press(page, 'Save');
    await page.goBack();
    await page.getByText('Water history').waitFor({ state: 'detached' });
    answer();
    // Compares the lists as text, because two arrays are never equal by identity. With a second
    // entry of 200 ml, the goal is "200,250".
    await until(() => drunk(it).join() === [second, 250].join(), 'both are saved');
    await untilQuiet(it);
    // Checked again once all is quiet, because a repeated request could still add the glass twice
    // after the first match.
    assert.deepEqual(drunk(it), [second, 250]);
    assert.equal(await page.getByRole('alertdialog').count(), 0);
  }));
