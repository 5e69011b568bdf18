import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import { files } from '@/platform/files/files';
import { keepFile } from './keepFile';
import type { Photo } from './types';

/** A square part of a picture, in its own pixels. */
export type Square = { x: number; y: number; side: number };

/** Cuts a square out of a picture, its middle when nothing else is said, into a file of its own. */
export const cropToSquare = async (path: string, square?: Square): Promise<Photo> => {
  const context = ImageManipulator.manipulate(await files.uri(path));
  const { width, height } = await context.renderAsync();
  const middle = Math.min(width, height);
  const { x, y, side } = square ?? { x: (width - middle) / 2, y: (height - middle) / 2, side: middle };
  // Half a pixel beyond the edge is refused.
  const [originX, originY, size] = [Math.floor(x), Math.floor(y), Math.floor(side)];
  const cropped = await context.crop({ originX, originY, width: size, height: size }).renderAsync();
  const saved = await cropped.saveAsync({ format: SaveFormat.JPEG, compress: 0.9 });
  return { ...(await keepFile(saved.uri, 'jpg')), width: saved.width, height: saved.height };
};
