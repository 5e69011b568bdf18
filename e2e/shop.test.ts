import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { navigateTo } from '@/common/navigation/actions';
import { people } from '@/common/testing/people';
import { setXolShopServicesFilter } from '@/feature/purchases/shop/actions';
import { shopPaths } from '@/feature/purchases/shop/paths';
import { closeBrowser, journey, mainWay, send, skipHints, until, untilHome } from './journey';

after(closeBrowser);

const MIA = people.clubClient.profile.id;

mainWay(
  "a member browses the club's services and packages, and after a booking without sessions sees only what pays for it",
  () =>
    journey(async ({ page, open, sandbox, errors }) => {
      const tab = (name: RegExp) => page.getByRole('tab', { name }).last().click();
      const buy = (name: string) => page.getByRole('group', { name, exact: true }).getByRole('button', { name: 'BUY' });
      /** Scrolls to an item. Lists render only items that are near, and load more at their end. */
      const scrollTo = (name: string) =>
        until(async () => {
          if (await buy(name).isVisible()) return true;
          await page.mouse.move(195, 600);
          await page.mouse.wheel(0, 500);
          return false;
        });
      const startsOf = (path: string) =>
        sandbox.requests.filter((request) => path.endsWith(request.path)).map(({ body }) => body.start);
      const banner = page.getByRole('button', { name: 'Train with somebody who knows you' });

      await open('clubClient&look=redesigned');
      await page.getByText('Got it!').click();
      await skipHints(page, MIA);
      await banner.click();

      await page.getByText('$150.00 / Session').waitFor();
      await scrollTo('Three trainings a week');
      assert.deepEqual(startsOf(shopPaths.getRecurringServices), [0, 5]);
      // The club's list starts with eleven services that members can't buy.
      await tab(/packages/i);
      await buy('Personal training, single session').waitFor();
      assert.equal(await page.getByText('Welcome session').count(), 0);
      await scrollTo('Reformer Pilates, 4 classes');
      assert.deepEqual(startsOf(shopPaths.getPackageServices), [0, 5, 10, 15]);

      const massage = {
        externalApplicationID: '17',
        clientID: MIA,
        externalAppointmentTypeID: 'MAS45',
        serviceName: 'Sports massage',
        externalTrainerID: 'T902',
        levelID: '1',
        filterTitle: 'Appointment',
      } as const;
      await send(page, setXolShopServicesFilter(massage), navigateTo('ShopServicesScreenReimagine'));
      await page.getByText('You have no sessions left for this appointment.').waitFor();
      await buy('Sports massage, 5 sessions').waitFor();
      assert.equal(await buy('Reformer Pilates, 4 classes').count(), 0);
      await tab(/recurring/i);
      await buy('Recovery').waitFor();
      assert.equal(await buy('One training a week').count(), 0);

      await page.getByRole('button', { name: 'Back' }).last().click();
      await banner.click();
      await buy('One training a week').waitFor();
      assert.equal(await page.getByText('You have no sessions left for this appointment.').count(), 0);
      assert.deepEqual(errors, []);
    }),
);

test('after booking with a new purchase, the class finder shows all classes again', () =>
  journey(async ({ page, open }) => {
    const button = (name: string | RegExp) => page.getByRole('button', { name }).last();
    const classes = page.locator('[data-testid^="test:id/upcoming_classes_find_class_list_item"]:not([inert] *)');
    const areAllPilates = async () => {
      const texts = await classes.allInnerTexts();
      return texts.length > 0 && texts.every((text) => text.includes('Reformer Pilates'));
    };
    await open('clubClient&look=classic');
    await untilHome(page);
    await skipHints(page, MIA);
    await button('Train with somebody who knows you').click();
    await page.getByRole('tab', { name: /packages/i }).click();
    const packages = page.getByRole('group', { name: 'Reformer Pilates, 4 classes', exact: true });
    await until(async () => {
      if (await packages.isVisible()) return true;
      await page.mouse.move(195, 600);
      await page.mouse.wheel(0, 500);
      return false;
    });
    await packages.getByRole('button').click();
    await button('PAY NOW').click();
    await button('BOOK NOW').click();
    await until(areAllPilates, 'only what was bought is listed');
    await button('Back').click();
    await button('Back').click();
    await button(/^find a class$/i).click();
    await until(async () => (await classes.count()) > 0 && !(await areAllPilates()), 'all classes are listed');
  }));
