import { File, Paths } from 'expo-file-system';
import { files } from '@/platform/files/files';
import { restart } from '@/platform/restart/restart';
import { lostPhoto } from './lostPhoto.android';
import type { PickedFile } from './types';

jest.mock('expo-image-manipulator', () => ({ ImageManipulator: { manipulate: (address: string) => address } }));
jest.mock('@/platform/camera/keepPhoto', () => ({
  savePhoto: async (address: string) => ({ uri: `${address}.jpg`, path: '/p', width: 3, height: 4, size: 5 }),
}));
jest.mock('@/platform/restart/restart', () => ({ restart: jest.fn() }));

const openPhoto = (photo: PickedFile) => ({ type: 'OPEN', payload: { threadId: 7, photo, sizes: [photo.width] } });
/** The Android activity does this after each choice, also if the user has chosen nothing. */
const choose = (address: string) => new File(Paths.cache, 'chosen.txt').write(address);

test('a photo that was chosen while the app was closed is used once at the next start', async () => {
  await lostPhoto.expect(openPhoto);
  choose('content://media/picker/12');
  const photo = { uri: 'content://media/picker/12.jpg', path: '/p', width: 3, height: 4, size: 5 };
  expect(await lostPhoto.take()).toEqual(openPhoto({ ...photo, fileName: 'photo.jpg', type: 'image/jpeg' }));
  expect(await lostPhoto.take()).toBeUndefined();
});

test.each([
  ['nothing was chosen', () => choose('')],
  ['the choice was never made', () => undefined],
  ['the photo was received', () => lostPhoto.forget()],
])('restores no photo when %s', async (_why, end) => {
  choose('content://media/picker/earlier');
  await lostPhoto.expect(openPhoto);
  await end();
  expect(await lostPhoto.take()).toBeUndefined();
  expect(await files.list('/documents')).toEqual([]);
});

test('restarts the JavaScript if Android has closed the activity that opened the photo library', async () => {
  lostPhoto.handleNewWindow();
  await lostPhoto.expect();
  await lostPhoto.forget();
  lostPhoto.handleNewWindow();
  expect(restart).not.toHaveBeenCalled();
  await lostPhoto.expect(openPhoto);
  lostPhoto.handleNewWindow();
  expect(restart).toHaveBeenCalledTimes(1);
});
