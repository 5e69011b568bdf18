import type { UserSettings } from '@/common/user/types';
import { generateValueText } from '@/feature/home/settings/values';

test.each<[string, UserSettings, string]>([
  ['nothing is set', {}, 'None'],
  ['e-mails alone', { email: { newMessage: true }, notification: { newMessage: false } }, 'None'],
  ['the first kind both ways', { email: { newMessage: true }, notification: { newMessage: true } }, 'Both'],
  [
    'the first kind in the app, the second both ways',
    { email: { paymentEvent: true }, notification: { newMessage: true, paymentEvent: true } },
    'In-app',
  ],
  ['the second kind alone', { notification: { paymentEvent: true } }, 'In-app'],
])('where notifications reach the user: %s', (_, settings, text) => {
  expect(generateValueText(settings, 'newMessage', 'paymentEvent')).toBe(text);
});
