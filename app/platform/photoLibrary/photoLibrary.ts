import { type ImagePickerAsset, type ImagePickerOptions, launchImageLibraryAsync } from 'expo-image-picker';
import { keepFile } from '@/platform/camera/keepFile';
import { type PickedFile, type PickResult, STATUS } from './types';

export const PHOTO_OPTIONS: ImagePickerOptions = { mediaTypes: ['images'], quality: 0.9 };
export const VIDEO_OPTIONS: ImagePickerOptions = { mediaTypes: ['videos'] };

const extensionOf = ({ fileName, mimeType = '' }: ImagePickerAsset) =>
  /\.(\w+)$/.exec(fileName ?? '')?.[1].toLowerCase() ?? mimeType.split('/')[1] ?? '';

/** The browser counts a video's seconds, and phones its milliseconds. */
const secondsOf = ({ duration, file }: ImagePickerAsset) =>
  (duration && !file ? duration / 1000 : duration) ?? undefined;

const read = async (asset: ImagePickerAsset): Promise<PickedFile> => ({
  ...(await keepFile(asset.uri, extensionOf(asset))),
  width: asset.width,
  height: asset.height,
  duration: secondsOf(asset),
  fileName: asset.fileName ?? undefined,
  type: asset.mimeType,
});

/** Lets the user choose one picture or video of the device's library. Never rejects. */
export const launchImageLibrary = async (options: ImagePickerOptions): Promise<PickResult> => {
  try {
    const { assets } = await launchImageLibraryAsync(options);
    return assets?.length ? { status: STATUS.SUCCESS, data: await read(assets[0]) } : { status: STATUS.CANCELLED };
  } catch (error) {
    return { status: STATUS.ERROR, message: error instanceof Error ? error.message : String(error) };
  }
};
