// About: habits, goals, bodyStats, photos, graphs, healthSync, accomplishments

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { popToTop } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { openBadgeBoard } from '@/feature/progress/accomplishments/actions';
import { openBodyStats } from '@/feature/progress/bodyStats/actions';
import { openBodystatsGraphByType } from '@/feature/progress/graphs/actions';
import { openPastPlansAndGoals, openPreviewHabit } from '@/feature/progress/habits/actions';
import { openHealthDataGraph } from '@/feature/progress/healthSync/actions';
import { openGallery } from '@/feature/progress/photos/actions';
import { planOf } from '../sandbox/seed/calendar';
import { closeBrowser, journey, kill, send, skipHints, untilHome, untilQuiet, untilStored } from './journey';

// The hook runs once after the tests here, also if one has failed, so the browser doesn't outlive
// them.
after(closeBrowser);

const CLARA = people.fullClient.profile.id;
const today = getAPIFormattedDate(dayjs());

/**
 * Takes the last visible match, so equal texts in hidden screens don't count. The exact option
 * affects strings only; a regular expression brings its own anchors.
 */
const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last();

test('a client can see loaded progress data offline, also after a kill', () =>
  journey(async (it) => {
    const { context, open, sandbox } = it;
    let { page } = it;
    // The looks need a habit of today and the newest tracked measurement in plan order. If the
    // seed lacks either, the assertion below stops the test before a screen is opened.
    const plan = planOf(sandbox.business, CLARA);
    const habit = plan.find(({ type, date }) => type === 'habit' && date === today);
    const measured = plan.findLast(({ type, status }) => type === 'bodyStat' && status === 'tracked');
    assert.ok(habit && measured);
    // The graph is recognised by this date: a measurement of 2031-03-05 is awaited as "5 Mar
    // 2031".
    const day = dayjs(measured.date).format('D MMM YYYY');
    /** Screens to open, each with a text that appears only with its data. */
    const looks: [Action, string | RegExp][] = [
      [openPreviewHabit(String(habit.id), today), 'Longest streak'],
      [openBodyStats(measured.id, measured.date), 'Lean Body Mass'],
      [openBodystatsGraphByType('bodyweight'), day],
      // The second type replaces the first one's data.
      [openHealthDataGraph('step'), /^\d+ ?steps$/],
      [openHealthDataGraph('restingHeartRate'), /^\d+ ?bpm$/],
      [openBadgeBoard(), 'Finish the spring program'],
      [openPastPlansAndGoals(), 'Keep hydrated'],
      [openGallery(), /\d{4}$/],
    ];
    // Reads the outer page variable at each call, so after the kill it works on the new page. Each
    // screen is left with popToTop, so the next one opens from the top again.
    const look = async () => {
      for (const [action, words] of looks) {
        await send(page, action);
        await text(page, words).waitFor();
        await send(page, popToTop());
      }
      await page.getByRole('tab', { name: 'Goals' }).click();
      await text(page, 'Stretch for ten minutes').click();
      await text(page, 'Days completed').waitFor();
      await text(page, 'Current streak').waitFor();
      await send(page, popToTop());
      // A failed request must not open a dialog. This matters in the offline rounds, where the
      // texts alone could appear behind one.
      assert.equal(await page.getByRole('alertdialog').count(), 0);
    };

    await open('fullClient');
    await untilHome(page);
    await skipHints(page, CLARA);
    await untilQuiet(it);
    // The first round runs online and loads what the two later rounds must show without the
    // server.
    await look();
    sandbox.faults.down = true;
    await look();
    // The kill must wait for the stored state, because the restarted app has no server to load
    // from: faults.down stays true until the end.
    await untilStored(page);
    page = await kill(page, context);
    await page.goto(sandbox.url);
    await untilHome(page);
    await look();
  }));
