import { screen } from '@testing-library/react-native';
import { TileFigure } from '@/feature/progress/progressTiles/components/TileFigure';
import { getTileSize } from '@/feature/progress/progressTiles/tileSize';
import { renderIn } from '@/ui/kit/testing/renderIn';

test.each([
  [0, ''],
  [1800, '30 min'],
  [3600, '1 hr'],
  [5400, '1 hr30 min'],
  [7200, '2 hrs'],
])('a sleep of %i seconds is shown as "%s"', (value, text) => {
  renderIn(<TileFigure title="Sleep" type="sleep" unit="hours" value={value} width={160} />);
  const texts = screen.queryAllByText(/./).map(({ children }) => children.filter((child) => typeof child === 'string'));
  expect(texts.flat().join('')).toBe(text);
});

test('a blood pressure without a lower value is shown as one number', () => {
  const pressure = { title: 'Blood pressure', type: 'bloodPressure', unit: 'mmHg', value: 120, width: 200 };
  renderIn(<TileFigure {...pressure} additionalValue={0} />);
  screen.getByText('120');
  screen.rerender(<TileFigure {...pressure} additionalValue={80} />);
  screen.getByText('120/80');
});

test.each([
  [320, 140, 119],
  [479, 219, 186],
  [480, 144, 122],
  [680, 210, 178],
  [681, 156, 132],
  [1024, 172, 146],
])('the tiles fill the width of a window of %i points', (windowWidth, width, height) => {
  expect(getTileSize(windowWidth)).toEqual({ width, height });
});
