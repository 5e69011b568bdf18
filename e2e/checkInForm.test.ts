// About: customForm

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { popToTop } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { openDailyCustomForm } from '@/feature/people/customForm/actions';
import { customFormPaths } from '@/feature/people/customForm/paths';
import { planOf } from '../sandbox/seed/calendar';
import { closeBrowser, type Journey, journey, mainWay, send, until, untilHome } from './journey';

after(closeBrowser);

const CLARA = people.fullClient.profile.id;
/**
 * Several screens can contain the same text, so hidden matches are dropped and the last one in the
 * document is taken.
 */
const text = (page: Page, wanted: string) => page.getByText(wanted, { exact: true }).filter({ visible: true }).last();
const shoot = async (page: Page, name: string) => {
  // Without the SHOTS variable this does nothing, so the tests don't depend on a folder for
  // pictures.
  if (process.env.SHOTS) await page.screenshot({ path: `${process.env.SHOTS}/${name}.png` });
};
/**
 * The frame is looked up again at each use, so the same call works after another form has been
 * opened.
 */
const form = (page: Page) => page.frameLocator('iframe[title="Web page"]').last();

/** Moves one of Clara's forms to a day. */
const putForm = ({ sandbox: { business } }: Journey, days: number) => {
  // Takes the first form that is still scheduled. The item of the sandbox itself is changed and
  // returned, not a copy, so a test that keeps it sees its later status and detail. A second call
  // can find the same form again as long as it hasn't been filled in.
  const item = planOf(business, CLARA).find(({ type, status }) => type === 'customForm' && status === 'scheduled');
  assert.ok(item);
  const date = getAPIFormattedDate(dayjs().add(days, 'day'));
  return Object.assign(item, { date });
};

test("a client is reminded of a check-in form, answers it on the business's page, and the trainer reads the answers", () =>
  journey(async (trip) => {
    const { page, sandbox, join, open } = trip;
    const { business, faults } = sandbox;
    const studio = business.groups[10];
    // The spread keeps the other addons of the business as they are.
    studio.addons = { ...studio.addons, customForm: { enabled: true, optIn: true } };
    const item = putForm(trip, 0);
    // On a slow phone, the calendar loads before the home screen appears.
    const processor = await page.context().newCDPSession(page);
    // A rate of 3 makes the processor three times slower. It is set before the app opens, and goes
    // back to 1 once the reminder is visible, so the rest of the test runs at normal speed.
    await processor.send('Emulation.setCPUThrottlingRate', { rate: 3 });
    await open('fullClient');
    await text(page, 'Time to check in!').waitFor();
    await processor.send('Emulation.setCPUThrottlingRate', { rate: 1 });
    await text(page, 'Fill').click();
    await form(page).getByText('What are you proud of?').waitFor();
    await shoot(page, 'form-open');
    // A frame that isn't displayed counts as 0 high, so the waits for a minimum height below
    // continue until it has been laid out.
    const heightOn = async (screen: Page) =>
      (await screen.locator('iframe[title="Web page"]').last().boundingBox())?.height ?? 0;
    // The keyboard makes the page smaller, and the page scrolls to keep the focused field visible.
    assert.ok((await heightOn(page)) < (page.viewportSize()?.height ?? 0), 'the page scrolls by itself');

    await form(page).getByText('4', { exact: true }).click();
    await form(page).getByText('Travel').click();
    await form(page).getByRole('textbox', { name: 'What are you proud of?' }).fill('Five runs');
    // Going back with unsent answers asks for a confirmation. Cancel stays on the form, and the
    // test continues with the same answers.
    await page.goBack();
    await text(page, 'Cancel').click();
    // The refusal applies once: the first submit gets the 406 and its message, and the next one is
    // accepted.
    faults.refuse = { [customFormPaths.submit]: { status: 406, message: 'Not now', times: 1 } };
    const submit = form(page).getByRole('button', { name: 'Submit' });
    await submit.click();
    await text(page, 'Not now').waitFor();
    await text(page, 'OK').click();
    // The refused submit must leave the answers in the page, or the client would have to type them
    // again.
    assert.equal(await form(page).getByRole('textbox').last().inputValue(), 'Five runs');
    // Two quick clicks must result in a single accepted request, which is counted below.
    await submit.dblclick();
    await until(() => item.status === 'tracked');
    await page.getByRole('tab').first().waitFor();
    // The refused attempt has the same path, so the status is compared too. Otherwise the count
    // would include it.
    const sent = sandbox.requests.filter(({ path, status }) => path.endsWith(customFormPaths.submit) && status === 200);
    assert.equal(sent.length, 1);
    // The answers follow the order of the questions. The question that was skipped is sent as null
    // instead of being left out, and Travel is stored as the number 2, not as its text.
    assert.deepEqual(item.detail, {
      answers: [
        { type: 'rate', value: '4' },
        { type: 'single', value: null },
        { type: 'multi', picks: [2] },
        { type: 'text', value: 'Five runs' },
      ],
    });

    // Opened from the overview, without switching to the client's account.
    const trainer = await join('trainer');
    await untilHome(trainer);
    await send(trainer, openDailyCustomForm(String(item.id), item.date, 'RecentActivities', CLARA));
    await text(trainer, 'Completed').waitFor();
    const answer = form(trainer).getByRole('textbox').last();
    // The field can appear before its answer has been filled in, so its value is read repeatedly.
    await until(async () => (await answer.inputValue()) === 'Five runs');
    assert.ok(await answer.isDisabled());
    // For the trainer the frame takes the height of its content, unlike the client's frame, which
    // has to stay lower than the screen.
    await until(async () => (await heightOn(trainer)) > 900, 'the page is as high as its questions');
    const before = await heightOn(trainer);
    await answer.evaluate((field) => {
      field.style.height = '400px';
    });
    // The field already had some height, so the frame grows by less than the 400 pixels that were
    // set. More than 200 is enough to show that it follows its content.
    await until(async () => (await heightOn(trainer)) > before + 200, 'it grows with them');
    await shoot(trainer, 'form-completed');
    await trainer.getByRole('button', { name: 'More', exact: true }).filter({ visible: true }).last().click();
    await text(trainer, 'Delete').click();
    await trainer.getByRole('alertdialog').getByText('Delete', { exact: true }).click();
    // The comparison is by identity, which works because putForm returned the item of the plan
    // itself.
    await until(() => !planOf(business, CLARA).includes(item), 'it has been deleted for the client');
  }));

mainWay('a future check-in form is only announced, and businesses without forms show no reminder', () =>
  journey(async (trip) => {
    const { page, open } = trip;
    // This test doesn't enable the customForm addon, unlike the one above. The form can still be
    // opened by an action, but no reminder may appear.
    const item = putForm(trip, 0);
    await open('fullClient');
    await untilHome(page);
    await send(page, openDailyCustomForm(String(item.id), item.date, 'ClientCalendar'));
    await form(page).getByText('What are you proud of?').waitFor();
    await send(page, popToTop());
    // Nothing was submitted, so a scheduled form is still there to be moved, now three days ahead.
    const later = putForm(trip, 3);
    await send(page, openDailyCustomForm(String(later.id), later.date, 'ClientCalendar'));
    await text(page, 'Scheduled').waitFor();
    await shoot(page, 'form-scheduled');
    // count doesn't wait, so it comes after the scheduled form has been displayed.
    assert.equal(await page.getByText('Time to check in!').count(), 0);
  }),
);
