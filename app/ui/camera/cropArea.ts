import type { Square } from '@/platform/camera/cropToSquare';

export type Size = { width: number; height: number };
/**
 * How far the user has moved the image (`x` and `y`) and enlarged it (`scale`). With 0, 0 and 1 the image is centred and just
 * covers the frame.
 */
export type Placing = { x: number; y: number; scale: number };

const clamp = (value: number, limit: number) => {
  'worklet';
  return Math.min(Math.max(value, -limit), limit);
};

/** Returns the smallest size at which an image covers a square frame. */
export const coverSize = ({ width, height }: Size, frame: number): Size => {
  const scale = frame / Math.min(width, height);
  return { width: width * scale, height: height * scale };
};

/** Limits the position and scale so that the image always fills the frame. */
export const limitPlacing = ({ x, y, scale }: Placing, cover: Size, frame: number): Placing => {
  'worklet';
  const used = Math.min(Math.max(scale, 1), 4);
  return {
    x: clamp(x, (cover.width * used - frame) / 2),
    y: clamp(y, (cover.height * used - frame) / 2),
    scale: used,
  };
};

/** Returns the part of the image inside the frame, in pixels of the image. */
export const squareInFrame = ({ width, height }: Size, frame: number, { x, y, scale }: Placing): Square => {
  const side = Math.min(width, height) / scale;
  const pixels = side / frame;
  return { x: (width - side) / 2 - x * pixels, y: (height - side) / 2 - y * pixels, side };
};
