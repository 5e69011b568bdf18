import { useState } from 'react';
import type { AccessibilityActionEvent, GestureResponderEvent } from 'react-native';
import type { GraphMarker, GraphPoint } from '@/common/graphs/types';
import type { Frame } from '@/ui/charts/line/geometry';

/** The maximum distance between a touch and the point that it selects, in points. */
const REACH = 40;

const read = ({ value, units, date }: GraphMarker) => [value, units, date].filter(Boolean).join(' ');

/**
 * Returns the selected point and the props that let the user select one. A touch selects the nearest point. Arrow keys and
 * screen readers move from point to point, as on a slider. `points` are the visible ones, sorted by day.
 */
export const useChartSelection = (
  points: readonly GraphPoint[],
  frame: Frame,
  onMarkerPress?: (marker: GraphMarker) => void,
) => {
  const [selected, setSelected] = useState<GraphPoint>();
  // If new data has replaced the selected point, no point is selected any more.
  const index = selected ? points.indexOf(selected) : -1;
  const point = points[index] as GraphPoint | undefined;

  const choose = ({ nativeEvent: { locationX, locationY } }: GestureResponderEvent) => {
    const distanceTo = ({ x, y }: GraphPoint) => Math.hypot(frame.toX(x) - locationX, frame.toY(y) - locationY);
    const nearest = points.reduce<GraphPoint | undefined>(
      (best, one) => (best && distanceTo(best) <= distanceTo(one) ? best : one),
      undefined,
    );
    setSelected(nearest && distanceTo(nearest) <= REACH ? nearest : undefined);
  };
  const step = (by: number) => {
    const start = index < 0 ? points.length : index;
    setSelected(points[Math.max(0, Math.min(start + by, points.length - 1))]);
  };
  const activate = () => {
    if (point) onMarkerPress?.(point.marker);
  };
  const actions: Record<string, () => void> = {
    decrement: () => step(-1),
    increment: () => step(1),
    activate,
    ArrowLeft: () => step(-1),
    ArrowRight: () => step(1),
    Enter: activate,
  };
  const controls = {
    onStartShouldSetResponder: () => true,
    onResponderRelease: choose,
    accessible: true,
    accessibilityRole: 'adjustable',
    accessibilityActions: [{ name: 'decrement' }, { name: 'increment' }, { name: 'activate' }],
    'aria-valuemin': 0,
    'aria-valuemax': points.length,
    'aria-valuenow': index + 1,
    'aria-valuetext': point && read(point.marker),
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) => actions[nativeEvent.actionName]?.(),
    // VoiceOver on iOS calls this function for a double tap, and not `onAccessibilityAction`.
    onAccessibilityTap: activate,
    tabIndex: 0,
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      if (!actions[event.key]) return;
      event.preventDefault();
      actions[event.key]();
    },
  } as const;
  return { point, controls };
};
