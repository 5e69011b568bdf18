/*
 * Draws progress as two circles on top of each other: a faint full one, and one with a single dash
 * as long as the filled part.
 */
import Svg, { Circle } from 'react-native-svg';

type Props = {
  /** From 0 to 1. */
  progress: number;
  size: number;
  thickness: number;
  color?: string;
  /** Draws the filled part with round ends. */
  rounded?: boolean;
};

/** A ring that fills clockwise from the top. */
export const ProgressRing = ({ progress, size, thickness, color, rounded = false }: Props) => {
  // A stroke is centred on its path, so half the thickness lies outside the radius. A size of 24
  // and a thickness of 1 give 11.5, which keeps the ring inside the picture.
  const radius = (size - thickness) / 2;
  const length = 2 * Math.PI * radius;
  // Progress outside 0 to 1 is clamped, so the dash is never negative or longer than the circle.
  const filled = Math.min(Math.max(progress, 0), 1) * length;
  const ring = { cx: size / 2, cy: size / 2, r: radius, fill: 'none', stroke: color, strokeWidth: thickness };
  return (
    <Svg height={size} width={size}>
      <Circle {...ring} strokeOpacity={0.2} />
      <Circle
        {...ring}
        strokeDasharray={[filled, length]}
        strokeLinecap={rounded && filled > 0 ? 'round' : 'butt'}
        transform={`rotate(-90 ${size / 2} ${size / 2})`}
      />
    </Svg>
  );
};
