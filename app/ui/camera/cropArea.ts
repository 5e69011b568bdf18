import type { Square } from '@/platform/camera/cropToSquare';

export type Size = { width: number; height: number };
/** How far the picture was moved and enlarged from where it just covers the frame. */
export type Placing = { x: number; y: number; scale: number };

const clamp = (value: number, limit: number) => {
  'worklet';
  return Math.min(Math.max(value, -limit), limit);
};

/** The size at which a picture just covers a square frame. */
export const coverSize = ({ width, height }: Size, frame: number): Size => {
  const scale = frame / Math.min(width, height);
  return { width: width * scale, height: height * scale };
};

/** Keeps the frame full. */
export const limitPlacing = ({ x, y, scale }: Placing, cover: Size, frame: number): Placing => {
  'worklet';
  const used = Math.min(Math.max(scale, 1), 4);
  return {
    x: clamp(x, (cover.width * used - frame) / 2),
    y: clamp(y, (cover.height * used - frame) / 2),
    scale: used,
  };
};

/** The part of the picture that lies in the frame. */
export const squareInFrame = ({ width, height }: Size, frame: number, { x, y, scale }: Placing): Square => {
  const side = Math.min(width, height) / scale;
  const pixels = side / frame;
  return { x: (width - side) / 2 - x * pixels, y: (height - side) / 2 - y * pixels, side };
};
