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

/* An iPhone has its own formats for photos and videos. These options convert them to formats that other devices can open. */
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

/** The duration in seconds. Browsers report seconds, phones milliseconds. */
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

/**
 * Converts a photo to an upright JPEG, which the server and other phones need. Photo libraries contain many formats, and some
 * photos are rotated.
 */
const readPhoto = async (asset: ImagePickerAsset): Promise<PickedFile> => {
  try {
    const photo = await savePhoto(ImageManipulator.manipulate(asset.uri));
    // Delete the copy that the photo library has returned. Otherwise it would stay until the next sign-out.
    await files.remove(asset.uri).catch(() => undefined);
    return { ...photo, fileName: asset.fileName?.replace(/\.\w+$/, '.jpg'), type: 'image/jpeg' };
  } catch (error) {
    // An iPhone can't convert greyscale pictures, but all devices can open them unchanged. A damaged picture has a width of -1.
    if (!(asset.width > 0)) throw error;
    return keepAsset(asset);
  }
};

const readAsset = (asset: ImagePickerAsset) => (asset.type === 'video' ? keepAsset(asset) : readPhoto(asset));

/**
 * Opens the photo library. If Android closes the app while the user is choosing, the action that `next` creates for the
 * photo runs at the next start.
 */
const choose = async (options: ImagePickerOptions, next?: Next) => {
  try {
    await lostPhoto.expect(next);
    return await launchImageLibraryAsync(options);
  } finally {
    await lostPhoto.forget();
  }
};

/** Lets the user choose one picture or video from the device's library. Never rejects. */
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

/**
 * Lets the user choose several pictures and videos. Rejects after an error, and resolves with an empty list if the user chooses
 * nothing.
 */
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
  // Reads one file at a time, because an open picture needs much memory. In browsers, users can choose more than the maximum.
  for (const asset of assets?.slice(0, most) ?? []) picked.push(await readAsset(asset));
  return picked;
};
