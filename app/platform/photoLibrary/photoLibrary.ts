import { ImageManipulator } from 'expo-image-manipulator';
import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
  VideoExportPreset,
} from 'expo-image-picker';
import { keepFile } from '@/platform/camera/keepFile';
import { savePhoto } from '@/platform/camera/keepPhoto';
import { files } from '@/platform/files/files';
import { lostPhoto } from './lostPhoto';
import { type Next, type PickedFile, type PickResult, STATUS } from './types';

/* An iPhone has its own kinds of both, and makes of them what others can open. */
export const PHOTO_OPTIONS: ImagePickerOptions = {
  mediaTypes: ['images'],
  quality: 1,
  preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
};
export const VIDEO_OPTIONS: ImagePickerOptions = {
  mediaTypes: ['videos'],
  videoExportPreset: VideoExportPreset.H264_1280x720,
};

const extensionOf = ({ fileName, mimeType = '' }: ImagePickerAsset) =>
  /\.(\w+)$/.exec(fileName ?? '')?.[1].toLowerCase() ?? mimeType.split('/')[1] ?? '';

/** The browser counts a video's seconds, and phones its milliseconds. */
const secondsOf = ({ duration, file }: ImagePickerAsset) =>
  (duration && !file ? duration / 1000 : duration) ?? undefined;

const keepAsset = async (asset: ImagePickerAsset): Promise<PickedFile> => {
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

/** Libraries hold pictures of all kinds, some of them lying on their side. The server and other phones want JPEG. */
const readPhoto = async (asset: ImagePickerAsset): Promise<PickedFile> => {
  try {
    const photo = await savePhoto(ImageManipulator.manipulate(asset.uri));
    // What the library hands over is a copy, which nobody else would remove before the next sign-out.
    await files.remove(asset.uri).catch(() => undefined);
    return { ...photo, fileName: asset.fileName?.replace(/\.\w+$/, '.jpg'), type: 'image/jpeg' };
  } catch (error) {
    // An iPhone draws no grey pictures anew, but everybody opens them as they are. Damaged ones have a width of -1.
    if (!(asset.width > 0)) throw error;
    return keepAsset(asset);
  }
};

const readAsset = (asset: ImagePickerAsset) => (asset.type === 'video' ? keepAsset(asset) : readPhoto(asset));

/** `next` is what the caller does with a photo, for the case that the app is ended meanwhile. */
const choose = async (options: ImagePickerOptions, next?: Next) => {
  try {
    await lostPhoto.expect(next);
    return await launchImageLibraryAsync(options);
  } finally {
    await lostPhoto.forget();
  }
};

/** Lets the user choose one picture or video of the device's library. Never rejects. */
export const launchImageLibrary = async (options: ImagePickerOptions, next?: Next): Promise<PickResult> => {
  try {
    const { assets } = await choose(options, next);
    if (!assets?.length) return { status: STATUS.CANCELLED };
    const [asset] = assets;
    return { status: STATUS.SUCCESS, data: await readAsset(asset) };
  } catch (error) {
    return { status: STATUS.ERROR, message: error instanceof Error ? error.message : String(error) };
  }
};

/** The same for several at once, of both kinds. Here what fails rejects, and no choice is an empty list. */
export const pickMedia = async (most: number, next: Next): Promise<PickedFile[]> => {
  const options: ImagePickerOptions = {
    ...PHOTO_OPTIONS,
    ...VIDEO_OPTIONS,
    mediaTypes: ['images', 'videos'],
    allowsMultipleSelection: true,
    selectionLimit: most,
    orderedSelection: true,
  };
  const { assets } = await choose(options, next);
  const picked: PickedFile[] = [];
  // One after the other, since an opened picture takes much memory. The browser lets people choose more.
  for (const asset of assets?.slice(0, most) ?? []) picked.push(await readAsset(asset));
  return picked;
};
