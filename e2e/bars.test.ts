// About: screen

import { after, test } from 'node:test';
import { navigateTo } from '@/common/navigation/actions';
import { PaymentMethodPickerScreens } from '@/feature/purchases/paymentInfo/types';
import { closeBrowser, journey, send } from './journey';

after(closeBrowser);

test('what lies at an edge of a screen is in reach between the phone’s bars', () =>
  journey(async ({ page, open }) => {
    const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
    await open('fullClient');
    await page.getByRole('tab').first().waitFor();
    // A header that a gallery has for itself
    await send(page, navigateTo('MealsPhotos', { date: '2027-01-20', mealGuid: '' }));
    await press('Close');
    await page.getByRole('tab').first().waitFor();

    // A button below a list
    await open('clubClient');
    await page.getByRole('tab').first().waitFor();
    const { XOLMakeAPaymentCheckoutScreen: screenType } = PaymentMethodPickerScreens;
    await send(page, navigateTo('PaymentMethodPicker', { screenType }));
    await press(/^Add payment method/i);
  }));
