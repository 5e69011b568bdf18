import { StyleSheet } from 'react-native';
import { Line } from 'react-native-svg';
import type { XAxisLabel } from '@/common/graphs/axes';
import { useTheme } from '@/common/theme/theme';
import { type Frame, keepApart } from '@/ui/charts/line/geometry';
import { AnimatedLabel } from '@/ui/text/AnimatedLabel';

/** The width of the area for the labels of the values, on the left. */
export const AXIS_WIDTH = 44;
/** The height of the area for the labels of the days, at the bottom. */
export const LABEL_HEIGHT = 24;
const LABEL_WIDTH = 56;

/** The horizontal lines of a chart, as part of its SVG. */
export const GridLines = ({ frame: { toY, width }, values }: { frame: Frame; values: readonly number[] }) => {
  const { color } = useTheme().graph.yAxis.grid;
  return values.map((value) => (
    <Line
      key={value}
      stroke={color}
      strokeWidth={StyleSheet.hairlineWidth}
      x2={width}
      y1={toY(value)}
      y2={toY(value)}
    />
  ));
};

type Props = { frame: Frame; values: readonly { value: number; text: string }[]; days: readonly XAxisLabel[] };

/** The labels of the horizontal lines and of the days. Leaves out days whose labels would overlap. */
export const AxisLabels = ({ frame, values, days }: Props) => {
  const { xAxis, yAxis } = useTheme().graph;
  return (
    <>
      {values.map(({ value, text }) => (
        <AnimatedLabel
          key={value}
          numberOfLines={1}
          style={[styles.value, { top: frame.toY(value) - 8, color: yAxis.text.color }]}
        >
          {text}
        </AnimatedLabel>
      ))}
      {keepApart(days, frame).map(({ x, text }) => (
        <AnimatedLabel
          key={x}
          numberOfLines={1}
          style={[styles.day, { left: AXIS_WIDTH + frame.toX(x) - LABEL_WIDTH / 2, color: xAxis.text.color }]}
        >
          {text}
        </AnimatedLabel>
      ))}
    </>
  );
};

const styles = StyleSheet.create({
  value: { position: 'absolute', left: 0, width: AXIS_WIDTH - 6, fontSize: 12, lineHeight: 16, textAlign: 'right' },
  day: { position: 'absolute', bottom: 0, width: LABEL_WIDTH, fontSize: 12, textAlign: 'center' },
});
