import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'react-native';
import { SPLASH_PATH } from '@/common/whiteLabel/brandingImageCache';
import { files } from '@/platform/files/files';
import { Splash } from '@/platform/splash/splash';
import { findSplashPictures, PEKSplash } from '@/ui/launch/splash/PEKSplash';
import { splashController } from '@/ui/launch/splash/splashController';

jest.mock('@/platform/splash/splash', () => ({ Splash: { hide: jest.fn() } }));

const after = (milliseconds: number) => act(async () => void (await jest.advanceTimersByTimeAsync(milliseconds)));
const start = async () => {
  render(<PEKSplash pictures={findSplashPictures()} />);
  await after(0);
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(files, 'uri').mockImplementation(async (path) => `file://${path}`);
});

test('a business without images has no splash screen of its own', async () => {
  jest.spyOn(files, 'uri').mockRejectedValue(new Error('no such file'));
  await start();
  expect(screen.toJSON()).toBeNull();
  splashController.setAppReady();
  expect(Splash.hide).toHaveBeenCalled();
});

test('if the storage never responds, the start waits for three seconds at most', async () => {
  jest.spyOn(files, 'uri').mockReturnValue(new Promise(() => undefined));
  const found = jest.fn();
  findSplashPictures().then(found);
  await after(3000);
  expect(found).toHaveBeenCalledWith(undefined);
});

test("the business's image is shown for a second, then fades out", async () => {
  await start();
  const [picture] = screen.UNSAFE_getAllByType(Image);
  expect(picture.props.source).toEqual({ uri: `file://${SPLASH_PATH}` });
  fireEvent(picture, 'load');
  await after(999);
  expect(screen.toJSON()).not.toBeNull();
  await after(301);
  expect(screen.toJSON()).toBeNull();
});

test('a broken image ends the splash screen', async () => {
  await start();
  fireEvent(screen.UNSAFE_getAllByType(Image)[0], 'error');
  expect(screen.toJSON()).toBeNull();
});
