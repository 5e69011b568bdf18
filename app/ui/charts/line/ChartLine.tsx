import { useId } from 'react';
import { Defs, G, LinearGradient, Path, Stop } from 'react-native-svg';
import type { GraphPoint } from '@/common/graphs/types';
import { colorTable } from '@/common/theme/colorTable';
import { buildCurve, buildDot, type Frame } from '@/ui/charts/line/geometry';

const LARGEST_DOT = 5;
const SMALLEST_DOT = 1.5;

type Props = {
  frame: Frame;
  points: readonly GraphPoint[];
  color: string;
  dotColor: string;
  /** A colour for each point. Replaces `dotColor`. */
  dotColors?: readonly string[];
  /** Refers to an SVG clip path. It hides the parts of the line before the chart's first day and after its last day. */
  clipPath: string;
};

/** A line of a chart with its dots, above a background that fades towards the top. */
export const ChartLine = ({ frame, points, color, dotColor, dotColors, clipPath }: Props) => {
  const gradient = `ground${useId()}`;
  const places = points.map(({ x, y }) => ({ x: frame.toX(x), y: frame.toY(y) }));
  const curve = buildCurve(places);
  const closest = Math.min(...places.slice(1).map(({ x }, index) => x - places[index].x));
  const radius = Math.max(SMALLEST_DOT, Math.min(LARGEST_DOT, closest / 2));
  // Draws all dots of one colour as a single shape. A chart of several years has a thousand dots, and phones would create a
  // view for each of them.
  const dots: Record<string, string> = {};
  places.forEach((place, index) => {
    if (!frame.isInSight(points[index].x)) return;
    const own = dotColors?.[index] ?? dotColor;
    dots[own] = (dots[own] ?? '') + buildDot(place, radius);
  });
  return (
    <>
      <Defs>
        <LinearGradient id={gradient} x1={0} x2={0} y1={0} y2={1}>
          <Stop offset={0} stopColor={colorTable.colors.dashboardBg} />
          <Stop offset={0.5} stopColor={color} stopOpacity={0.45} />
        </LinearGradient>
      </Defs>
      {places.length > 1 && (
        <G clipPath={clipPath}>
          <Path
            d={`${curve}L${places[places.length - 1].x},${frame.height}L${places[0].x},${frame.height}Z`}
            fill={`url(#${gradient})`}
          />
          <Path d={curve} fill="none" stroke={color} strokeWidth={2} />
        </G>
      )}
      {Object.entries(dots).map(([fill, shape]) => (
        <Path d={shape} fill={fill} key={fill} />
      ))}
    </>
  );
};
