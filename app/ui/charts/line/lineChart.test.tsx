import { act, fireEvent, screen } from '@testing-library/react-native';
import { Path } from 'react-native-svg';
import { buildCurve, createFrame, keepApart, listTicks } from '@/ui/charts/line/geometry';
import { LineChart } from '@/ui/charts/line/LineChart';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each([
  [{ min: 74, max: 84.7 }, 200, 1, [74, 76, 78, 80, 82, 84]],
  [{ min: 69.9, max: 71 }, 200, 0.1, [70, 70.2, 70.4, 70.6, 70.8, 71]],
  [{ min: 0, max: 2 }, 200, 1, [0, 1, 2]],
  [{ min: 0.2, max: 0.8 }, 200, 1, []],
  // A low chart, such as the chart of a day's calories.
  [{ min: 585, max: 4000 }, 86, 1, [2000, 4000]],
])('an axis over %j, %i points high, has few lines, all on whole steps', (range, height, step, ticks) => {
  expect(listTicks(range, step, height)).toEqual(ticks.map((value) => expect.closeTo(value)));
});

test('a curve is horizontal at its points, and a single value is in the middle', () => {
  expect(buildCurve([])).toBe('');
  expect(
    buildCurve([
      { x: 0, y: 5 },
      { x: 10, y: 1 },
    ]),
  ).toBe('M0,5C5,5 5,1 10,1');
  const frame = createFrame(140, 116, { min: 1, max: 1 }, { min: 80, max: 80 });
  expect([frame.toX(1), frame.toY(80)]).toEqual([70, 58]);
});

test('day labels never overlap on a narrow phone, and the last one stays', () => {
  const labels = [1, 183, 366, 548, 731, 913, 1095].map((x) => ({ x }));
  const shown = (width: number) =>
    keepApart(labels, createFrame(width, 100, { min: 1, max: 1095 }, { min: 0, max: 1 })).map(({ x }) => x);
  expect(shown(340)).toEqual([1, 183, 366, 548, 731, 913, 1095]);
  expect(shown(290)).toEqual([1, 366, 731, 1095]);
});

const point = (x: number, y: number) => ({
  x,
  y,
  marker: { id: x, date: `Day ${x}`, units: 'kg', value: String(y) },
});

test('touching a point shows its marker, and pressing the marker opens its entry', () => {
  const onMarkerPress = jest.fn();
  renderIn(
    <LineChart
      accessibilityLabel="Weight"
      days={{ min: 1, max: 11 }}
      onMarkerPress={onMarkerPress}
      pointColors={['red', 'red', 'green']}
      points={[point(-3, 84), point(1, 82), point(6, 80)]}
      values={{ min: 78, max: 86 }}
      yAxisInterval={1}
    />,
  );
  const chart = () => screen.getByLabelText('Weight');
  // The plot has 100 points for ten days, and 100 points for eight kilograms.
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 184, height: 116 } } });
  const dots = screen.UNSAFE_getAllByType(Path).filter(({ props }) => ['red', 'green'].includes(props.fill));
  // The point before the first day has no dot.
  expect(dots.map(({ props }) => `${props.fill} ${props.d.match(/M/g).length}`)).toEqual(['red 1', 'green 1']);

  const touch = (locationX: number, locationY: number) =>
    fireEvent(chart(), 'responderRelease', { nativeEvent: { locationX, locationY } });
  touch(74, 90);
  fireEvent.press(screen.getByText('Day 6'));
  expect(onMarkerPress).toHaveBeenLastCalledWith(point(6, 80).marker);
  touch(120, 8);
  expect(screen.queryByText(/^Day/)).toBeNull();

  const ask = (actionName: string) => fireEvent(chart(), 'accessibilityAction', { nativeEvent: { actionName } });
  ask('decrement');
  ask('decrement');
  ask('decrement');
  expect(chart().props['aria-valuetext']).toBe('82 kg Day 1');
  act(() => chart().props.onKeyDown({ key: 'Enter', preventDefault: () => {} }));
  expect(onMarkerPress).toHaveBeenLastCalledWith(point(1, 82).marker);
});
