import Svg, { Circle } from 'react-native-svg';
import { colorTable } from '@/common/theme/colorTable';

const SIZE = 74;
const THICKNESS = 4;
const RADIUS = (SIZE - THICKNESS) / 2;
const LENGTH = 2 * Math.PI * RADIUS;
const ring = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, fill: 'none', strokeWidth: THICKNESS };

/** Shows the recorded part of the maximum length, from 0 to 1, clockwise from the top. */
export const RecordingRing = ({ progress }: { progress: number }) => (
  <Svg height={SIZE} width={SIZE}>
    <Circle {...ring} stroke={colorTable.colors.cameraControl} />
    <Circle
      {...ring}
      stroke={colorTable.colors.orange1}
      strokeDasharray={[Math.min(progress, 1) * LENGTH, LENGTH]}
      transform={`rotate(-90 ${SIZE / 2} ${SIZE / 2})`}
    />
  </Svg>
);
