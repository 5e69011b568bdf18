import { ImageManipulator } from 'expo-image-manipulator';
import { launchImageLibraryAsync } from 'expo-image-picker';
import { cachePath, files } from '@/platform/files/files';
import { launchImageLibrary, PHOTO_OPTIONS } from './photoLibrary';

jest.mock('expo-image-picker', () => ({
  ...jest.requireActual('expo-image-picker'),
  launchImageLibraryAsync: jest.fn(),
}));
jest.mock('expo-image-manipulator', () => ({ ImageManipulator: { manipulate: jest.fn() }, SaveFormat: {} }));

const asset = { type: 'image', width: 3024, height: 4032, fileName: 'IMG_1.HEIC', mimeType: 'image/heic' };
const pick = async (uri: string, width = asset.width) => {
  await files.write(uri, 'picked');
  const assets = [{ ...asset, width, uri: await files.uri(uri) }];
  jest.mocked(launchImageLibraryAsync).mockResolvedValue({ canceled: false, assets } as any);
  return launchImageLibrary(PHOTO_OPTIONS);
};

test('scales a photo down to the size of screens, and deletes the original copy', async () => {
  const size = { width: asset.width, height: asset.height };
  const picture = {
    resize: ({ height }: { height: number }) => {
      Object.assign(size, { width: (size.width / size.height) * height, height });
      return picture;
    },
    renderAsync: async () => ({
      ...size,
      saveAsync: async () => {
        await files.write(`${cachePath}/drawn.jpg`, 'drawn');
        return { ...size, uri: await files.uri(`${cachePath}/drawn.jpg`) };
      },
    }),
  };
  jest.mocked(ImageManipulator.manipulate).mockReturnValue(picture as any);
  const { data } = await pick(`${cachePath}/IMG_1.HEIC`);
  expect(data).toMatchObject({ width: 1536, height: 2048, fileName: 'IMG_1.jpg', type: 'image/jpeg' });
  expect(await files.read(data!.path)).toBe('drawn');
  expect(await files.exists(`${cachePath}/IMG_1.HEIC`)).toBe(false);
});

test("keeps a photo unchanged if the phone can't convert it, and rejects a damaged one", async () => {
  const renderAsync = () => Promise.reject(new Error('Image context has been lost'));
  jest.mocked(ImageManipulator.manipulate).mockReturnValue({ renderAsync } as any);
  const { data } = await pick(`${cachePath}/grey.jpg`);
  expect(data).toMatchObject({ width: asset.width, fileName: asset.fileName, type: asset.mimeType });
  expect(await files.read(data!.path)).toBe('picked');
  expect(await pick(`${cachePath}/damaged.jpg`, -1)).toMatchObject({ status: 'error' });
});
