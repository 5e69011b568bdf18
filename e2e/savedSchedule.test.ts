// About: appointments

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { fetchAppointment, openAppointment } from '@/feature/schedule/appointments/actions';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import {
  closeBrowser,
  type Journey,
  journey,
  kill,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { takeTime } from './pointers';
import { type SavedForm, saveAndGoOn, textIn } from './savedForms';

after(closeBrowser);

const TARA = people.trainer.profile.id;
const monday = dayjs().startOf('day').add(2, 'week').day(1);
const at = (hour: number) => convertToUtc(monday.hour(hour));

/** Enters a different text each time, because an unchanged text isn't saved. */
const notes = (name: string) => {
  let count = 0;
  const find = (page: Page) => page.getByRole('textbox', { name }).filter({ visible: true }).last();
  return {
    fill: (page: Page) => {
      count += 1;
      return find(page).fill(`${name} ${count}`);
    },
    isFilled: async (page: Page) => (await find(page).isVisible()) && (await textIn(find(page))) === `${name} ${count}`,
  };
};
/** On different days, because a trainer can't have two appointments at the same time. */
const days = { appointment: monday, class: monday.add(1, 'day') };
const begin =
  (eventCategory: keyof typeof days) =>
  ({ page }: Journey) =>
    send(page, openAppointment({ date: days[eventCategory].format('YYYY-MM-DD'), eventCategory }));
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last().click();
/** Opens the form of an appointment. After a rejected save, the form is already open. */
const edit = async ({ page }: Journey, id: number) => {
  const [more, text] = [page.getByRole('button', { name: 'More', exact: true }), page.getByRole('textbox')].map(
    (found) => found.filter({ visible: true }).last(),
  );
  await send(page, openAppointment({ id }));
  await more.or(text).first().waitFor();
  if (await text.isVisible()) return;
  await more.click();
  await press(page, 'Edit');
};

const OWN = 70;
/** Adds an appointment of Tara. */
const put = ({ sandbox: { business } }: Journey, hour: number) => {
  const known = business.appointments.find(
    ({ userID, appointmentType }) => userID === TARA && appointmentType?.eventCategory === 'appointment',
  );
  assert.ok(known);
  const appointment = { ...known, id: OWN, startDate: at(hour), endDate: at(hour + 1), notes: '', attendents: [] };
  business.appointments.push(appointment);
  return appointment;
};

const forms: Record<string, SavedForm> = {
  'new appointment': { open: begin('appointment'), ...notes('Notes'), path: appointmentPaths.add },
  'known appointment': {
    open: (it) => edit(it, it.sandbox.business.appointments.find(({ id }) => id === OWN)?.id ?? put(it, 9).id),
    ...notes('Notes'),
    path: appointmentPaths.update,
  },
  'new class': { open: begin('class'), ...notes('Description'), path: appointmentPaths.add },
};

test('a saved form of an appointment is closed, whatever screen the trainer has opened since', () =>
  saveAndGoOn('trainer', forms));

const enter = async ({ page, open }: Journey, account: 'trainer' | 'fullClient') => {
  await open(account);
  await untilHome(page);
  await skipHints(page, people[account].profile.id);
};

test("a colleague's changes to the same fields are shown before they are replaced, but other changes aren't", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it, 'trainer');
    const appointment = put(it, 9);
    await edit(it, OWN);
    await page.getByRole('textbox', { name: 'Notes' }).fill('Bring shoes');
    await page.getByText('Time', { exact: true }).last().click();
    await page.getByLabel('Time', { exact: true }).fill('11:00');
    await takeTime(page);

    // The colleague's change reaches the phone while the trainer's own text is still unsaved.
    Object.assign(appointment, { notes: 'Knee operated: no squats', startDate: at(14), endDate: at(15) });
    await send(page, fetchAppointment(OWN));
    await until(() => sandbox.requests.filter(({ path }) => path === appointmentPaths.get).length > 1);
    await untilQuiet(it);
    await press(page, 'Save');
    await page
      .getByRole('alertdialog')
      .getByText(/Knee operated: no squats/)
      .waitFor();
    await press(page, 'OK');
    await press(page, 'Save');
    await page
      .getByRole('alertdialog')
      .getByText(/2:00 PM/)
      .waitFor();
    await press(page, 'OK');
    assert.equal(appointment.notes, 'Knee operated: no squats');
    await press(page, 'Save');
    await until(() => appointment.notes === 'Bring shoes');
    assert.equal(appointment.startDate, at(11));
  }));

test("an interrupted new appointment asks before it is discarded, and isn't restored in the next one", () =>
  journey(async (it) => {
    const { page, context, sandbox } = it;
    await enter(it, 'trainer');
    await begin('appointment')(it);
    await page.getByRole('textbox', { name: 'Notes' }).fill('For Clara alone');
    await untilStored(page);
    const next = await kill(page, context);
    sandbox.faults.refuse = { [appointmentPaths.getTypeList]: { status: 503 } };
    await next.goto(sandbox.url);
    await next.getByRole('button', { name: 'Close', exact: true }).click();
    await next.getByRole('alertdialog').getByRole('button').last().click();
    await next.getByRole('tab').first().waitFor();
    sandbox.faults.refuse = {};
    await begin('appointment')({ ...it, page: next });
    const text = next.getByRole('textbox', { name: 'Notes' });
    await text.waitFor();
    assert.equal(await text.inputValue(), '');
  }));

test('a new appointment that opens during the closing animation of the last one is empty', () =>
  journey(async (it) => {
    const { page } = it;
    await enter(it, 'trainer');
    await begin('appointment')(it);
    const text = page.getByRole('textbox', { name: 'Notes' });
    await text.fill('For Clara alone');
    const next = openAppointment({ date: days.class.format('YYYY-MM-DD'), eventCategory: 'appointment' });
    await send(page, navigateBack(), next);
    await page.getByText(days.class.format('MMM D'), { exact: false }).first().waitFor();
    assert.equal(await text.inputValue(), '');
  }));

test('a booking also closes its list of free times below a conversation, and the next list loads', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await enter(it, 'fullClient');
    await send(page, navigateTo('AppointmentsSelfBook'));
    await page.getByRole('button', { name: /Personal training/ }).click();
    const time = page.getByRole('button', { name: /^\d+:00 [AP]M$/, disabled: false }).first();
    await time.click();
    let confirm = () => {};
    sandbox.faults.hold = {
      [appointmentPaths.selfBook]: new Promise<void>((resolve) => {
        confirm = resolve;
      }),
    };
    await press(page, 'Book');
    await send(page, openMessengerThread(5001));
    const composer = page.getByPlaceholder('Type a message');
    await composer.fill('See you');
    confirm();
    sandbox.faults.hold = {};
    await untilQuiet(it);
    assert.equal(await composer.inputValue(), 'See you');
    await page.goBack();
    await page.getByRole('button', { name: /Personal training/ }).click();
    await time.waitFor();
  }));
