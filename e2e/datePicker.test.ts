// About: calendar, habits, healthSync

import assert from 'node:assert/strict';
import { after } from 'node:test';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { openCustomHabit } from '@/feature/progress/habits/actions';
import { closeBrowser, journey, mainWay, send, skipHints, until, untilHome } from './journey';
import { chooseRow } from './pointers';

// Plans repeated days in the date picker from a catalogue page, and checks in the app that an open
// picker covers the content behind it. The first test fixes the clock, as the expected dates
// depend on the current day. The second one opens two forms in turn and looks for the `inert`
// attribute around a field.
after(closeBrowser);

mainWay('the date picker plans a day for several weeks', () =>
  journey(async ({ sandbox, page, errors }) => {
    // Months count from 0, so this is noon on Wednesday, 5 March 2025. The clock is set before the
    // page loads, so that the page starts on this day.
    await page.clock.install({ time: new Date(2025, 2, 5, 12) });
    await page.goto(`${sandbox.url}/?catalogue=calendar`);
    const entry = page.getByTestId('catalogue/Days with repeats');
    const button = (name: string) => entry.getByRole('button', { name, exact: true });

    await button('Repeat: Never').click();
    await chooseRow(page, 'Weekly', 'Apply');

    // No day is selected yet, so saving has to ask for one and leave the picker open.
    await button('Save').click();
    await page.getByRole('alertdialog', { name: 'Please select a date.' }).getByRole('button').click();

    await button('Repeat on: Select days').click();
    await page.getByText('Monday', { exact: true }).click();
    await page.getByText('Wednesday', { exact: true }).click();
    await page.getByRole('dialog').getByRole('button', { name: 'Apply' }).click();
    await button('Repeat on: Mon, Wed').waitFor();
    await button('Save').click();

    await button('Open the picker').waitFor();
    // Monday the 3rd is over, so the Mondays start on the 10th, while Wednesday the 5th is today
    // and counts. Both go on in steps of 7 days for four rounds, listed round by round and not by
    // date.
    await entry
      .getByText('2025-03-10, 2025-03-05, 2025-03-17, 2025-03-12, 2025-03-24, 2025-03-19, 2025-03-31, 2025-03-26')
      .waitFor();
    assert.deepEqual(errors, []);
  }),
);

mainWay("screen readers can't reach the content behind an open picker, inside a screen and over all screens", () =>
  journey(async ({ page, open }) => {
    await open('fullClient');
    await untilHome(page);
    await skipHints(page, people.fullClient.profile.id);
    // A case consists of the form, the row that opens its picker, and a field that lies behind the
    // picker.
    for (const [form, row, field] of [
      [navigateTo('AddHealthData', { type: 'restingHeartRate' }), /^Date/, /heart rate/i],
      [openCustomHabit(), /^Start date/i, 'Name'],
    ] as const) {
      await send(page, form);
      // Inert content is hidden from a search by role. Without `includeHidden` the field couldn't
      // be found while it is covered.
      const below = page.getByRole('textbox', { name: field, includeHidden: true }).last();
      // Matches the field only while one of its ancestors is inert, so the count goes from 0 to 1
      // and back.
      const covered = below.and(page.locator('[inert] *'));
      await below.waitFor();
      await page.getByRole('button', { name: row }).click();
      await until(() => covered.count(), `${field} is covered`);
      await page.getByRole('button', { name: 'Cancel', exact: true }).last().click();
      await until(async () => !(await covered.count()), `${field} is there again`);
    }
  }),
);
