import { ImageManipulator } from 'expo-image-manipulator';
import { files } from '@/platform/files/files';
import { savePhoto } from './keepPhoto';
import type { Photo } from './types';

/** A square part of a picture, in pixels of the rotated picture. */
export type Square = { x: number; y: number; side: number };
type CropOptions = {
  /** How many quarter turns the picture is rotated clockwise before it is cropped. */
  turns?: number;
  /** The side length of the result in pixels. Without it, the cropped part keeps its size. */
  side?: number;
};

/** Crops a picture to a square, by default the largest one in its middle, and saves it as a new file. */
export const cropToSquare = async (
  path: string,
  square?: Square,
  { turns = 0, side }: CropOptions = {},
): Promise<Photo> => {
  const context = ImageManipulator.manipulate(await files.uri(path));
  if (turns % 4) context.rotate(turns * 90);
  const { width, height } = await context.renderAsync();
  const middle = Math.min(width, height);
  const part = square ?? { x: (width - middle) / 2, y: (height - middle) / 2, side: middle };
  // The system refuses a crop that is even half a pixel beyond the edge.
  const [originX, originY, size] = [part.x, part.y, part.side].map(Math.floor);
  context.crop({ originX, originY, width: size, height: size });
  if (side) context.resize({ width: side, height: side });
  return savePhoto(context);
};
