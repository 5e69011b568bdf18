import { ImageManipulator } from 'expo-image-manipulator';
import { files } from '@/platform/files/files';
import { savePhoto } from './keepPhoto';
import type { Photo } from './types';

/** A square part of a picture, in its own pixels after it was turned. */
export type Square = { x: number; y: number; side: number };
type CropOptions = {
  /** By how many quarters the picture is turned to the right before it is cut. */
  turns?: number;
  /** The side of the result, in pixels. Otherwise it stays as large as it was cut. */
  side?: number;
};

/** Cuts a square out of a picture, its middle when nothing else is said, into a file of its own. */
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
  // Half a pixel beyond the edge is refused.
  const [originX, originY, size] = [part.x, part.y, part.side].map(Math.floor);
  context.crop({ originX, originY, width: size, height: size });
  if (side) context.resize({ width: side, height: side });
  return savePhoto(context);
};
