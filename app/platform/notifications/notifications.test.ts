/*
 * Tests that a picture reaches the phone as an attached file, and that a failed download costs
 * only the picture, not the message. Downloads and the phone's scheduling are simulated.
 */
import { scheduleNotificationAsync } from 'expo-notifications';
import { of } from 'rxjs';
import { files } from '@/platform/files/files';
import { notifications } from './notifications';

jest.mock('expo-notifications', () => ({
  // An iPhone rejects an attachment without a name.
  scheduleNotificationAsync: jest.fn(async ({ content: { attachments = [] } }) => {
    // An empty identifier is accepted. Without one, `show` would reject and the test would fail.
    if (attachments.some(({ identifier }: any) => typeof identifier !== 'string')) throw new Error('Value is required');
  }),
  setNotificationHandler: jest.fn(),
}));

test('a message appears with its picture, or without it if the download fails', async () => {
  const message = { id: '5', title: 'Tara', body: 'Look', data: {}, picture: 'https://files.example/5.jpg' };
  jest.spyOn(files, 'uri').mockResolvedValue('file:///5.jpg');
  // Has to emit something, because `lastValueFrom` rejects if a stream ends without a value.
  const download = jest.spyOn(files, 'download$').mockReturnValue(of({} as any));
  const shown = () => jest.mocked(scheduleNotificationAsync).mock.lastCall?.[0];
  await notifications.show(message);
  expect(shown()).toMatchObject({ identifier: '5', content: { attachments: [{ url: 'file:///5.jpg' }] } });

  // Thrown inside an async function, this becomes a rejection, which leaves the attachments
  // undefined.
  download.mockImplementation(() => {
    throw new Error('No connection');
  });
  await notifications.show(message);
  expect(shown()?.content.attachments).toBeUndefined();
});
