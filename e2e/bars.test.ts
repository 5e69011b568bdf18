// About: screen

import { after } from 'node:test';
import { navigateTo } from '@/common/navigation/actions';
import { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';
import { bars, closeBrowser, journey, mainWay, onPhone, send, until, untilHome } from './journey';

after(closeBrowser);

mainWay("buttons at the edges of a screen aren't covered by the phone's status and navigation bars", () =>
  journey(async ({ page, open }) => {
    const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
    await open('fullClient');
    await untilHome(page);
    // A gallery has its own header
    await send(page, navigateTo('MealsPhotos', { date: '2027-01-20', mealGuid: '' }));
    await press('Close');
    await page.getByRole('tab').first().waitFor();

    // A web page that doesn't know the phone's bars
    await send(page, navigateTo('TermsAndConditionsScreen', { htmlContent: 'The terms', uri: '' }));
    const { height = 0 } = page.viewportSize() ?? {};
    await until(async () => {
      const frame = await page.locator('iframe').last().boundingBox();
      return frame && frame.y + frame.height <= height - bars.bottom;
    }, 'the page ends above the system’s buttons');

    // A button below a list
    await open('clubClient');
    await untilHome(page);
    const { XOLMakeAPaymentCheckoutScreen: screenType } = PaymentMethodPickerScreens;
    await send(page, navigateTo('PaymentMethodPicker', { screenType }));
    await press(/^Add payment method/i);
  }),
);

onPhone("above the keyboard, which covers the system's buttons, no space is left free for them", () =>
  journey(async ({ page, open }) => {
    await open('clubClient&look=redesigned');
    await untilHome(page);
    await send(page, navigateTo('MakePaymentReimagine'));
    const amount = page.getByRole('textbox').last();
    const pay = page.getByRole('button', { name: 'MAKE PAYMENT', exact: true }).last();
    await pay.waitFor();
    await amount.tap();
    await until(async () => {
      const [button, keyboard] = await Promise.all([pay.boundingBox(), page.locator('phone-keyboard').boundingBox()]);
      const room = keyboard && button && keyboard.height > 0 ? keyboard.y - button.y - button.height : -1;
      return room >= 0 && room < 24;
    }, 'the button stands right on the keyboard');
  }),
);
