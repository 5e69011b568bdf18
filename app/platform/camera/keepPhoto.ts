import { ImageManipulator, type ImageRef, SaveFormat } from 'expo-image-manipulator';
import { files } from '@/platform/files/files';
import { keepFile } from './keepFile';
import type { Photo } from './types';

/** Keeps a picture that is an upright JPEG already. */
export const keepPhoto = async ({ uri, width, height }: Pick<Photo, 'uri' | 'width' | 'height'>): Promise<Photo> => {
  const file = await keepFile(uri, 'jpg');
  return { ...file, width, height, size: await files.size(file.path) };
};

/** Saves a picture that was opened, whatever it was before, into a file of its own. */
export const savePhoto = async (image: ImageRef): Promise<Photo> =>
  keepPhoto(await image.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 }));

/** An upright JPEG of any picture that is among the app's files. */
export const openPhoto = async (path: string): Promise<Photo> =>
  savePhoto(await ImageManipulator.manipulate(await files.uri(path)).renderAsync());
