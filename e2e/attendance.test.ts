// About: appointments, profile

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { dayjs } from '@/common/dates/dayjs';
import { updateFeatureFlag } from '@/common/featureFlags/actions';
import { AppointmentSource } from '@/common/group/types';
import { popToTop } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import { attendeeOf } from '../sandbox/seed/appointments';
import {
  closeBrowser,
  type Journey,
  journey,
  mainWay,
  onPhone,
  send,
  skipHints,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { restingMiddleOf } from './pointers';

after(closeBrowser);

const { trainer, fullClient } = people;
const [TARA, CLARA] = [trainer, fullClient].map(({ profile }) => profile.id);

const enter = async ({ page, open }: Journey) => {
  await open('trainer');
  await untilHome(page);
  await skipHints(page, TARA);
  await send(page, updateFeatureFlag({ isMarkAttendancePermissionEnabled: true }));
};
/** Returns Tara's next appointment of this category. */
const nextOf = ({ sandbox: { business } }: Journey, category: string) => {
  const now = new Date().toISOString();
  const found = business.appointments.find(
    ({ userID, eventCategory, startDate }) => userID === TARA && eventCategory === category && startDate > now,
  );
  assert.ok(found);
  return found;
};

mainWay(
  'a trainer checks in thirty attendees and sees upcoming ones, and users without permission can only view them',
  () =>
    journey(async (opened) => {
      const { page, sandbox } = opened;
      const { business } = sandbox;
      const lesson = nextOf(opened, 'class');
      const clients = Object.values(business.profiles).filter(
        ({ id, type }) => type === 'client' && business.businessOf[id] === 10,
      );
      const attendents = clients.slice(0, 30).map(({ id }) => attendeeOf(business, id));
      lesson.attendents = attendents;
      const nameOf = (index: number) => `${attendents[index].firstName} ${attendents[index].lastName}`;
      await enter(opened);
      await send(page, openAppointment({ id: lesson.id }));

      // The class may include clients of other trainers.
      const foreign = clients.findIndex(({ trainerID = TARA }) => trainerID !== TARA);
      await page.getByRole('button', { name: nameOf(foreign) }).click();
      await page.getByRole('alertdialog', { name: 'No permission to access client' }).getByRole('button').click();

      const box = (index: number) => page.getByRole('checkbox', { name: nameOf(index) });
      await box(2).click();
      await box(29).click();
      // The selection is restored after a restart.
      await send(page, popToTop());
      await untilStored(page);
      await page.reload();
      await page.getByRole('tab').first().waitFor();
      await send(
        page,
        updateFeatureFlag({ isMarkAttendancePermissionEnabled: true }),
        openAppointment({ id: lesson.id }),
      );
      await page.getByRole('button', { name: 'Mark as attended (2)' }).click();
      await page.getByText('2/30 checked in').waitFor();
      await page.getByRole('tab', { name: 'Checked in' }).click();
      assert.equal(await page.getByRole('checkbox').count(), 3);
      await box(29).click();
      await page.getByRole('button', { name: 'Undo check-in (1)' }).click();
      await page.getByText('1/30 checked in').waitFor();
      assert.deepEqual(
        lesson.attendents.flatMap(({ checkedIn }, index) => (checkedIn ? index : [])),
        [2],
      );

      const asked = () => sandbox.requests.filter(({ path }) => path === 'trainerNote/getList').length;
      assert.equal(asked(), 0);
      await page.mouse.move(200, 600);
      await page.mouse.wheel(390, 0);
      await page.getByText('Squats went deep').first().waitFor();
      assert.ok(asked() <= 8, 'only the clients of the next pages are asked about');

      const group = business.groups[10];
      group.permission = { ...group.permission, allowManageAppointmentSource: false };
      const other = await opened.join('trainer');
      await untilHome(other);
      await send(
        other,
        updateFeatureFlag({ isMarkAttendancePermissionEnabled: true }),
        openAppointment({ id: lesson.id }),
      );
      await other.getByRole('tab', { name: 'Booked' }).waitFor();
      assert.equal(await other.getByRole('checkbox').count(), 0);
      assert.equal(await other.getByRole('button', { name: 'More', exact: true }).count(), 0);

      // A club's classes can only be changed in the club's own system, but their trainers can check in attendees.
      lesson.appointmentSource = AppointmentSource.xol;
      await send(other, openAppointment({ id: lesson.id }));
      await other.getByRole('checkbox', { name: nameOf(4) }).click();
      await other.getByRole('button', { name: 'Mark as attended (1)' }).click();
      await until(() => lesson.attendents?.[4].checkedIn);
    }),
);

onPhone('turning a tablet keeps the visible page of clients', () =>
  journey(
    async (opened) => {
      const { page } = opened;
      const { width, height } = page.viewportSize()!;
      const upright = { width, height };
      const lying = { width: height, height: width };
      const whereIsFirst = async () => (await restingMiddleOf(page.getByRole('tab', { name: 'Booked' }))).x;
      await enter(opened);
      await send(page, openAppointment({ id: nextOf(opened, 'class').id }));
      await page.setViewportSize(lying);
      const before = await whereIsFirst();
      await page.setViewportSize(upright);
      await whereIsFirst();

      await page.mouse.move(width / 2, height / 2);
      await page.mouse.wheel(width, 0);
      await whereIsFirst();
      await page.setViewportSize(lying);
      assert.equal(Math.round(await whereIsFirst()), Math.round(before - lying.width));
    },
    { size: 'tablet' },
  ),
);

test('a client who has left the class is no longer selected, also when the class is opened again', () =>
  journey(async (opened) => {
    const { page, sandbox } = opened;
    const lesson = nextOf(opened, 'class');
    const clara = attendeeOf(sandbox.business, CLARA);
    lesson.attendents = [clara];
    await enter(opened);
    await send(page, openAppointment({ id: lesson.id }));
    await page.getByRole('checkbox').click();
    lesson.attendents = [];
    const mark = page.getByRole('button', { name: 'Mark as attended (1)' });
    await mark.click();
    await page.getByText('This client is not booked').waitFor();
    await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
    await mark.waitFor({ state: 'detached' });

    lesson.attendents = [clara];
    await send(page, openAppointment({ id: lesson.id }));
    await page.getByRole('checkbox').waitFor();
    assert.equal(await mark.count(), 0);
  }));

test('each class of a club shows its own attendees from outside the app, also after another class was opened', () =>
  journey(async (opened) => {
    const { page, sandbox } = opened;
    const { appointments } = sandbox.business;
    const [first, second] = appointments.filter((one) => one.userID === TARA && one.eventCategory === 'class');
    for (const one of [first, second]) one.appointmentSource = AppointmentSource.xol;
    await enter(opened);
    const asked = () =>
      sandbox.requests.filter(({ path }) => path === appointmentPaths.getUnsyncedAttendees).map(({ body }) => body.id);
    for (const { id } of [first, second]) {
      await send(page, openAppointment({ id }));
      await page.getByText('Show complete list').last().click();
      await until(() => asked().at(-1) === id);
    }
    await page.goBack();
    await until(() => asked().at(-1) === first.id, 'those of the first one come back');
  }));

test('a client books a shared appointment type, and cancelling an external booking asks for the reason', () =>
  journey(async (opened) => {
    const { page, sandbox, join } = opened;
    const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
    await enter(opened);
    await send(page, openMessengerThread(5001));
    await press('Appointment');
    await press(/^Appointment type:/);
    await press('Consultation');
    await page.getByLabel('Message', { exact: true }).fill('A first talk, if you like');
    await press('Send');
    await page.getByText('A first talk, if you like').waitFor();

    const phone = await join('fullClient');
    await untilHome(phone);
    await skipHints(phone, CLARA);
    await send(phone, openMessengerThread(5001));
    const own = () =>
      sandbox.business.appointments.filter(
        ({ userID, appointmentType, attendents }) =>
          userID === TARA && appointmentType?.name === 'Consultation' && attendents?.[0]?.userID === CLARA,
      );
    const before = own().length;
    const card = phone
      .getByTestId('test:id/messenger_appointment_share')
      .filter({ hasText: 'A first talk, if you like' });
    await card.getByRole('button', { name: 'BOOK NOW' }).click();
    // Use next Monday, because late in the day today has no free times left.
    const monday = dayjs().add(1, 'week').day(1).format('YYYY-MM-DD');
    await phone.locator('[data-testid^="test:id/add_menu_add_to"]').click();
    await phone.locator(`[data-testid*="${monday}"]`).last().click();
    await phone.getByRole('button', { name: 'Apply' }).click();
    const times = phone.locator('[data-testid^="test:id/add_menu_time_slot"]');
    await times.last().click();
    await times.filter({ hasText: 'CONFIRM' }).click();
    await until(() => own().length === before + 1);

    const cancelNext = async () => {
      const booking = nextOf(opened, 'externalBooking');
      await send(page, openAppointment({ id: booking.id }));
      await press('More');
      await press('Cancel booking');
      await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
      return () => !sandbox.business.appointments.includes(booking);
    };
    const submit = page.getByRole('button', { name: 'Submit' });
    // A late response must not close the next screen, where the trainer may be writing a message.
    let answer = () => {};
    sandbox.faults.hold = {
      [appointmentPaths.remove]: new Promise<void>((resolve) => {
        answer = resolve;
      }),
    };
    const isFirstGone = await cancelNext();
    // While the menu's closing animation runs, a press beside it would only close the menu.
    await page.getByText('Cancel booking').waitFor({ state: 'detached' });
    await press('Close');
    await page.getByText('Booking', { exact: true }).waitFor({ state: 'hidden' });
    answer();
    await until(isFirstGone);
    await untilQuiet(opened);
    assert.equal(await submit.count(), 0);

    const isGone = await cancelNext();
    await page.getByLabel('Note', { exact: true }).fill('  ');
    assert.ok(await submit.isDisabled());
    await page.getByRole('radio', { name: 'It was spam' }).click();
    await submit.click();
    // The trainer returns to the screen from which the booking was opened.
    await page.getByPlaceholder('Type a message').last().waitFor();
    assert.ok(isGone());
  }));
