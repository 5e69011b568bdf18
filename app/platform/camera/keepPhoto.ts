import { ImageManipulator, type ImageManipulatorContext, SaveFormat } from 'expo-image-manipulator';
import { files } from '@/platform/files/files';
import { keepFile } from './keepFile';
import type { Photo } from './types';

/** Pixels of the longer side. Cameras take many more, which no screen shows and which take minutes to send. */
const LONGEST = 2048;

/** Keeps a picture that is an upright JPEG already. */
export const keepPhoto = async ({ uri, width, height }: Pick<Photo, 'uri' | 'width' | 'height'>): Promise<Photo> => {
  const file = await keepFile(uri, 'jpg');
  return { ...file, width, height, size: await files.size(file.path) };
};

/** Saves a picture that was opened, whatever it was before, into a file of its own. */
export const savePhoto = async (picture: ImageManipulatorContext): Promise<Photo> => {
  let image = await picture.renderAsync();
  const { width, height } = image;
  if (Math.max(width, height) > LONGEST) {
    image = await picture.resize(width > height ? { width: LONGEST } : { height: LONGEST }).renderAsync();
  }
  return keepPhoto(await image.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 }));
};

/** An upright JPEG of any picture that is among the app's files. */
export const openPhoto = async (path: string): Promise<Photo> =>
  savePhoto(ImageManipulator.manipulate(await files.uri(path)));
