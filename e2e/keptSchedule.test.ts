// About: appointments, classes, checkInHistory, thingsToDo

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { dayjs } from '@/common/dates/dayjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { strings } from '@/core/strings/strings';
import { openAppointment } from '@/feature/schedule/appointments/actions';
import { xolClassActions } from '@/feature/schedule/classes/actions';
import { findClass } from '../sandbox/seed/classes';
import { closeBrowser, journey, send, skipHints, until, untilHome, untilQuiet } from './journey';
import { startBelow } from './reception';

after(closeBrowser);

const see = (page: Page, words: string) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last().waitFor();

test('a trainer can see the next appointment offline, and its cancellation when the connection is back', () =>
  journey(async (it) => {
    const { business } = it.sandbox;
    await it.open('trainer');
    await untilHome(it.page);
    await skipHints(it.page, people.trainer.profile.id);
    await untilQuiet(it);
    const [next] = business.appointments.filter(
      ({ userID, attendents, startDate }) =>
        userID === people.trainer.profile.id && attendents?.length === 1 && dayjs.utc(startDate).isAfter(dayjs()),
    );
    assert.ok(next?.attendents);
    const { page, goUp } = await startBelow(it);
    await send(page, openAppointment({ id: next.id }));
    const [{ firstName, lastName }] = next.attendents;
    await see(page, `${firstName} ${lastName}`);
    business.appointments = business.appointments.filter(({ id }) => id !== next.id);
    await goUp();
    await see(page, strings.nullScreen.deletedEntry.title);
  }));

test('a member can see the opened classes and check-ins offline, and a cancellation when the connection is back', () =>
  journey(async (it) => {
    const { business } = it.sandbox;
    const MIA = people.clubClient.profile.id;
    const time = dayjs().subtract(1, 'day').utc().format('YYYY-MM-DD HH:mm:ss');
    business.checkIns[MIA] = [{ checkinDateTimeUtc: time, location: 'By the pier' }];
    const yoga = findClass(business, 'Sunrise Vinyasa', 1);
    const openYoga = xolClassActions.openClassAction(yoga.externalID, yoga.externalApplicationID);
    const find = xolClassActions.navigateToFindAClass();
    await it.open('clubClient&look=redesigned');
    await untilHome(it.page);
    await skipHints(it.page, MIA);
    await untilQuiet(it);
    await send(it.page, navigateTo('CheckInHistory'));
    await see(it.page, 'By the pier');
    await send(it.page, navigateBack(), openYoga);
    await see(it.page, 'Sunrise Vinyasa');
    await send(it.page, navigateBack(), find);
    await untilQuiet(it);
    const read = (page: Page) =>
      page.evaluate(() => {
        const { classesReimagine, xolThingsTodo } = globalThis.quillmoorStore.getState();
        const listed = Object.values(classesReimagine.classesByLocation).flat();
        return [listed.map(({ externalID }) => externalID), xolThingsTodo.xolThingsTodoData.map(({ date }) => date)];
      });
    const before = await read(it.page);
    assert.ok(before.every(({ length }) => length));
    await send(it.page, navigateBack());

    const { page, goUp } = await startBelow(it);
    await send(page, navigateTo('CheckInHistory'));
    await see(page, 'By the pier');
    await send(page, navigateBack(), find);
    await until(() => page.getByText(strings.nullScreen.connection.title).isHidden());
    assert.deepEqual(await read(page), before);
    await send(page, navigateBack(), openYoga);
    await see(page, 'Sunrise Vinyasa');
    business.classes = business.classes.filter(({ externalID }) => externalID !== yoga.externalID);
    await goUp();
    await see(page, strings.nullScreen.deletedEntry.title);
  }));
