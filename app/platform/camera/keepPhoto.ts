import { ImageManipulator, type ImageManipulatorContext, SaveFormat } from 'expo-image-manipulator';
import { files } from '@/platform/files/files';
import { keepFile } from './keepFile';
import type { Photo } from './types';

/**
 * The maximum length of a photo's longer side, in pixels. Cameras take larger photos, which no screen can show and which take
 * minutes to upload.
 */
const LONGEST = 2048;

/** Moves a picture to the app's own files. The picture must already be an upright JPEG. */
export const keepPhoto = async ({ uri, width, height }: Pick<Photo, 'uri' | 'width' | 'height'>): Promise<Photo> => {
  const file = await keepFile(uri, 'jpg');
  return { ...file, width, height, size: await files.size(file.path) };
};

/** Saves a picture of any format as an upright JPEG file. */
export const savePhoto = async (picture: ImageManipulatorContext): Promise<Photo> => {
  let image = await picture.renderAsync();
  const { width, height } = image;
  if (Math.max(width, height) > LONGEST) {
    image = await picture.resize(width > height ? { width: LONGEST } : { height: LONGEST }).renderAsync();
  }
  return keepPhoto(await image.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 }));
};

/** Converts any picture among the app's files to an upright JPEG. */
export const openPhoto = async (path: string): Promise<Photo> =>
  savePhoto(ImageManipulator.manipulate(await files.uri(path)));
