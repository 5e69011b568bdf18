import { Path } from 'react-native-svg';
import { type Frame, scatter } from '@/feature/community/challenges/components/threshold/outlines';

type Props = {
  /** What stands there, upwards from its foot. */
  shape: string;
  color: string;
  frame: Frame;
  /** The strip of ground that they stand on. */
  y: number;
  depth: number;
  /** Between one and the next. */
  step: number;
  scale?: number;
};

/** Trees and the like, at both sides of the way. */
export const Scattered = ({ shape, color, frame, y, depth, step, scale = 1 }: Props) =>
  scatter(frame, y, depth, step).map(({ x, y, size }) => (
    <Path d={shape} fill={color} key={x} transform={`translate(${x} ${y}) scale(${size * scale})`} />
  ));
