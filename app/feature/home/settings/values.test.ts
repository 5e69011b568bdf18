import type { UserSettings } from '@/common/user/types';
import { generateValueText } from '@/feature/home/settings/values';

test.each<[string, UserSettings, string]>([
  ['nothing is set', {}, 'None'],
  ['emails only', { email: { newMessage: true }, notification: { newMessage: false } }, 'None'],
  [
    'the first kind in the app and by email',
    { email: { newMessage: true }, notification: { newMessage: true } },
    'Both',
  ],
  [
    'the first kind in the app, the second one also by email',
    { email: { paymentEvent: true }, notification: { newMessage: true, paymentEvent: true } },
    'In-app',
  ],
  ['the second kind only', { notification: { paymentEvent: true } }, 'In-app'],
])('the text for how notifications are received: %s', (_, settings, text) => {
  expect(generateValueText(settings, 'newMessage', 'paymentEvent')).toBe(text);
});
