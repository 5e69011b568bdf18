/*
 * Checks that `stillOf` waits for `sourceChange` before it asks for a picture, and that this
 * picture reaches `savePhoto`.
 */
import { ImageManipulator } from 'expo-image-manipulator';
import { savePhoto } from '@/platform/camera/keepPhoto';
import { stillOf } from './stillOf';

/** Like an iPhone's player, this has its file only a moment after its creation, and returns no picture before. */
const mockPlayer = () => {
  let hasFile = false;
  return {
    addListener: (event: string, listener: () => void) =>
      setTimeout(() => {
        hasFile = true;
        if (event === 'sourceChange') listener();
      }),
    generateThumbnailsAsync: async () => (hasFile ? ['still'] : []),
    release: jest.fn(),
  };
};
// The arrow function delays the use of `mockPlayer`, which isn't initialized yet when Jest runs
// this factory.
jest.mock('expo-video', () => ({ createVideoPlayer: () => mockPlayer() }));
// `manipulate` returns its input, so `savePhoto` receives the same `'still'`.
jest.mock('expo-image-manipulator', () => ({ ImageManipulator: { manipulate: jest.fn((picture) => picture) } }));
jest.mock('@/platform/camera/keepPhoto', () => ({ savePhoto: jest.fn() }));

test('takes the first picture of a video after the player has loaded the file', async () => {
  await stillOf('file:///documents/taken/clip.mp4');
  expect(ImageManipulator.manipulate).toHaveBeenCalledWith('still');
  expect(savePhoto).toHaveBeenCalledWith('still');
});
