// About: club, checkInHistory

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { checkInHistoryPaths } from '@/feature/schedule/checkInHistory/paths';
import {
  closeBrowser,
  isAndroid,
  isPhone,
  type Journey,
  journey,
  mainWay,
  send,
  skipHints,
  until,
  untilHome,
} from './journey';

after(closeBrowser);

const MIA = people.clubClient.profile.id;

/**
 * Opens the app in one of its looks. Hints are skipped after the home screen has appeared, so that
 * they don't cover what a test taps next.
 */
const enter = async ({ page, open }: Journey, look: string) => {
  await open(`clubClient&look=${look}`);
  await untilHome(page);
  await skipHints(page, MIA);
};

mainWay('a member sees clubs on the map and in the list, and marks a favourite', () =>
  journey(async (opened) => {
    const { page, context, sandbox, errors } = opened;
    // Permission and position are set before the app opens, so that its first request for the
    // location already succeeds. The distance checked further down depends on this position.
    await context.grantPermissions(['geolocation']);
    await context.setGeolocation({ latitude: 47.606, longitude: -122.336 });
    await enter(opened, 'classic');
    await page.getByRole('tab').last().click();
    await page.getByText('Find a club', { exact: true }).click();

    // The member's own club is open. On Android, the app needs a key for the map, and starts with the list.
    if (isAndroid) await page.getByText('Harbour Club East Pier', { exact: true }).last().click();
    const { business } = sandbox;
    const heading = (name: string) => page.getByRole('heading', { name, exact: true });
    await heading('Harbour Club East Pier').waitFor();
    // The expected numbers come from the sandbox's data, so a change of the seed doesn't break the
    // check.
    const { currentOccupancy, maxOccupancy } = business.occupancy[2];
    await page.getByText(`${currentOccupancy} / ${maxOccupancy}`).last().waitFor();
    await page
      .getByRole('button', { name: /^Opening hours/ })
      .last()
      .click();
    await page.getByText(dayjs().add(1, 'day').format('ddd'), { exact: true }).last().waitFor();

    // Part of a name in lower case has to be enough to find Harbour Club Old Town.
    await page.getByPlaceholder('Search by ZIP, postcode or club name').fill('old t');
    const heart = page.getByRole('checkbox', { name: 'Favorite club, Harbour Club Old Town' }).last();
    await heart.click();
    // The heart can change before the server knows, so the test waits for club 5 in the sandbox's
    // own list.
    await until(() => business.favoriteClubs[MIA].includes(5));
    await page.getByText('0.5 miles away').waitFor();
    assert.equal(await heart.getAttribute('aria-checked'), 'true');

    // The removal is still under way when the club is opened, so this covers moving on during a
    // slow request. The delay ends after the sandbox has removed the favourite.
    sandbox.faults.delay = 600;
    await heart.click();
    await page.getByText('Harbour Club Old Town', { exact: true }).click();
    await heading('Harbour Club Old Town').waitFor();
    await until(() => !business.favoriteClubs[MIA].includes(5));
    sandbox.faults.delay = 0;
    // The simulated phones have no map.
    if (!isPhone) {
      // Tap beside the clubs, which closes the club's card.
      await page.touchscreen.tap(40, 200);
      await heading('Harbour Club Old Town').waitFor({ state: 'detached' });
    }
    await page.getByRole('button', { name: 'My club' }).click();
    await heading('Harbour Club East Pier').waitFor();
    assert.deepEqual(errors, []);
  }),
);

for (const look of ['classic', 'redesigned']) {
  test(`a member sees their check-ins for the days that were selected last: ${look}`, () =>
    journey(async (opened) => {
      const { page, sandbox, errors } = opened;
      const { business, faults } = sandbox;
      await enter(opened, look);
      // Taken once, so that the visits and the selected days count from the same day.
      const today = dayjs().startOf('day');
      const daysAgo = (count: number) => today.subtract(count, 'day');
      // 23:00 local time has another date in UTC in zones behind it: at UTC-8 it is stored as
      // 07:00 of the next day. The visit must still count for the local day.
      const visit = (day: number, location: string) => ({
        checkinDateTimeUtc: daysAgo(day).hour(23).utc().format('YYYY-MM-DD HH:mm:ss'),
        location,
      });
      // The first range covers 14 days with today, so the visit 13 days ago is inside and the one
      // 14 days ago is just outside.
      business.checkIns[MIA] = [visit(1, 'Yesterday'), visit(2, 'Before'), visit(13, 'First'), visit(14, 'Too early')];
      await send(page, navigateTo('CheckInHistory'));
      // Waits until exactly these places are visible, so one too many fails as well. They have to
      // be given in the order of the list below, because the joined texts are compared.
      const shows = (...places: string[]) =>
        until(async () => {
          const all = ['Yesterday', 'Before', 'First', 'Too early'];
          const shown = await Promise.all(all.map((place) => page.getByText(place, { exact: true }).isVisible()));
          return all.filter((_, index) => shown[index]).join() === places.join();
        }, `there is ${places}`);
      await shows('Yesterday', 'Before', 'First');

      const choose = async (count: number) => {
        const title = look === 'classic' ? page.getByText(/^\d+ [A-Z]{3} - /) : page.getByLabel('Change dates');
        await title.click();
        const day = page.getByTestId(new RegExp(`day_${daysAgo(count).format('YYYY-MM-DD')}$`)).last();
        // The first tap clears the previous selection.
        await day.click();
        // A disabled button means that the tap has cleared the range without selecting a day, so
        // the same day is tapped again. When one day was selected before, the first tap already
        // completes a range.
        if (await page.getByRole('button', { name: 'Apply' }).last().isDisabled()) await day.click();
        await page.getByText('Apply', { exact: true }).click();
      };
      faults.delay = 4000;
      // Listening starts before the tap, as the request could otherwise leave unnoticed.
      const leaves = page.waitForRequest((request) => request.url().endsWith(checkInHistoryPaths.getHistory));
      await choose(1);
      await leaves;
      // Gives the sandbox time to take up the first request while the delay of 4 seconds still
      // applies. The second request is then answered first.
      await page.waitForTimeout(300);
      faults.delay = 0;
      // A second day extends the selection to a range.
      await choose(2);
      await shows('Yesterday', 'Before');
      // By then, the response to the first selection has arrived too.
      await page.waitForTimeout(4000);
      // The first selection was yesterday alone. If its late response replaced the newer one, the
      // visit of the day before would be gone.
      await shows('Yesterday', 'Before');
      assert.deepEqual(errors, []);
    }));
}
