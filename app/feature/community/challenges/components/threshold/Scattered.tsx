import { Path } from 'react-native-svg';
import { type Frame, scatter } from '@/feature/community/challenges/components/threshold/outlines';

type Props = {
  /** The SVG path of one object. Its origin is at the foot of the object. */
  shape: string;
  color: string;
  frame: Frame;
  /** The position of the upper edge of the ground on which the objects stand. */
  y: number;
  /** The height of the ground on which the objects stand. */
  depth: number;
  /** The distance between two objects. */
  step: number;
  scale?: number;
};

/** Scatters trees or similar objects on both sides of the trail. */
export const Scattered = ({ shape, color, frame, y, depth, step, scale = 1 }: Props) =>
  scatter(frame, y, depth, step).map(({ x, y, size }) => (
    <Path d={shape} fill={color} key={x} transform={`translate(${x} ${y}) scale(${size * scale})`} />
  ));
