import { ImageManipulator } from 'expo-image-manipulator';
import { type ImagePickerAsset, type ImagePickerOptions, launchImageLibraryAsync } from 'expo-image-picker';
import { keepFile } from '@/platform/camera/keepFile';
import { savePhoto } from '@/platform/camera/keepPhoto';
import { files } from '@/platform/files/files';
import { type PickedFile, type PickResult, STATUS } from './types';

export const PHOTO_OPTIONS: ImagePickerOptions = { mediaTypes: ['images'], quality: 1 };
export const VIDEO_OPTIONS: ImagePickerOptions = { mediaTypes: ['videos'] };

const extensionOf = ({ fileName, mimeType = '' }: ImagePickerAsset) =>
  /\.(\w+)$/.exec(fileName ?? '')?.[1].toLowerCase() ?? mimeType.split('/')[1] ?? '';

/** The browser counts a video's seconds, and phones its milliseconds. */
const secondsOf = ({ duration, file }: ImagePickerAsset) =>
  (duration && !file ? duration / 1000 : duration) ?? undefined;

/** Libraries hold pictures of all kinds, some of them lying on their side. The server and other phones want JPEG. */
const readPhoto = async ({ uri, fileName }: ImagePickerAsset): Promise<PickedFile> => ({
  ...(await savePhoto(await ImageManipulator.manipulate(uri).renderAsync())),
  fileName: fileName?.replace(/\.\w+$/, '.jpg'),
  type: 'image/jpeg',
});

const readVideo = async (asset: ImagePickerAsset): Promise<PickedFile> => {
  const file = await keepFile(asset.uri, extensionOf(asset));
  return {
    ...file,
    size: await files.size(file.path),
    width: asset.width,
    height: asset.height,
    duration: secondsOf(asset),
    fileName: asset.fileName ?? undefined,
    type: asset.mimeType,
  };
};

const readAsset = (asset: ImagePickerAsset) => (asset.type === 'video' ? readVideo(asset) : readPhoto(asset));

/** Lets the user choose one picture or video of the device's library. Never rejects. */
export const launchImageLibrary = async (options: ImagePickerOptions): Promise<PickResult> => {
  try {
    const { assets } = await launchImageLibraryAsync(options);
    if (!assets?.length) return { status: STATUS.CANCELLED };
    const [asset] = assets;
    return { status: STATUS.SUCCESS, data: await readAsset(asset) };
  } catch (error) {
    return { status: STATUS.ERROR, message: error instanceof Error ? error.message : String(error) };
  }
};

/** The same for several at once, of both kinds. Here what fails rejects, and no choice is an empty list. */
export const pickMedia = async (most: number): Promise<PickedFile[]> => {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ['images', 'videos'],
    quality: 1,
    allowsMultipleSelection: true,
    selectionLimit: most,
    orderedSelection: true,
  });
  const picked: PickedFile[] = [];
  // One after the other, since an opened picture takes much memory. The browser lets people choose more.
  for (const asset of assets?.slice(0, most) ?? []) picked.push(await readAsset(asset));
  return picked;
};
