import { fireEvent, screen } from '@testing-library/react-native';
import { DateListItem } from '@/feature/progress/graphs/components/DateListItem';
import { HealthGraphView } from '@/feature/progress/graphs/components/HealthGraphView';
import { renderIn } from '@/ui/kit/testing/renderIn';

const night = (x: number, y: number) => ({
  x,
  y,
  marker: { id: x, date: `Day ${x}`, units: 'hours', value: String(y) },
});

test('the graph of sleep shows seconds as hours and minutes', () => {
  const settings = { yAxisInterval: 3600, xAxisLabels: [], maxValue: 7 };
  const nights = [night(1, 27000), night(4, 32400)];
  renderIn(<HealthGraphView graphData={nights} graphType="sleep" settings={settings} title="Sleep" />);
  fireEvent(screen.root, 'layout', { nativeEvent: { layout: { width: 184, height: 116 } } });
  fireEvent(screen.getByLabelText('Sleep'), 'accessibilityAction', { nativeEvent: { actionName: 'decrement' } });
  expect(screen.getByLabelText('Sleep').props['aria-valuetext']).toBe('9h Day 4');
  expect(screen.getByText('8h')).toBeTruthy();
});

test.each([
  [27_000, ['7', 'h', '30', 'm']],
  [3600, ['1', 'h']],
  [0, []],
])('%i seconds of sleep are shown as %j', (value, texts) => {
  renderIn(<DateListItem date="1 May" unit="hours" value={value} />);
  expect(screen.queryAllByText(/^(\d+|h|m)$/).map(({ props }) => String(props.children))).toEqual(texts);
});

test('the calories burned by moving are shown beside all burned calories', () => {
  renderIn(<DateListItem activeEnergy={0} date="1 May" unit="cal" value={2100} />);
  expect(screen.getByText('2100 cal')).toBeTruthy();
  expect(screen.getByText('0 cal')).toBeTruthy();
});
