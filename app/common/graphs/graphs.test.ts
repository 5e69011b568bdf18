/*
 * Checks the axis, period and nutrition graph functions against worked numbers. The period
 * functions read today's date and the device type, so those tests set a fake clock or replace the
 * `system` properties first. The others pass plain values and compare the whole result. The
 * expected numbers fix the rounding rules, so a change of a step or limit in the axis functions
 * shows up here.
 */
import { calculateYAxisInterval, calculateYAxisMinMax, generateXAxisLabel, getYAxisMaxMin } from '@/common/graphs/axes';
import { constructData } from '@/common/graphs/nutritionGraph';
import { getCurrentStartEnd, getNextStartEnd, getPastStartEnd } from '@/common/graphs/windows';
import { colorTable } from '@/common/theme/colorTable';
import { system } from '@/platform/system/system';

const points = (...values: number[]) => values.map((y) => ({ y }));
const read = ({ startDate, endDate }: { startDate: string; endDate: string }) => `${startDate} ${endDate}`;

// Without this the fake date of one test would stay in force for the tests after it.
afterEach(() => jest.useRealTimers());

test('a graph shows whole weeks, and the next and previous periods follow without a gap', () => {
  // The month counts from 0, so this is Wednesday 16 December. Two weeks are the current week and
  // the one before it.
  jest.useFakeTimers({ now: new Date(2026, 11, 16, 9) });
  expect([2, 1].map((weeks) => read(getCurrentStartEnd(weeks)))).toEqual([
    '2026-12-07 2026-12-20',
    '2026-12-14 2026-12-20',
  ]);
  // On a Sunday `day()` is 0, and (0 + 6) % 7 goes back six days to Monday the 14th. Sunday
  // therefore still closes its own week.
  jest.setSystemTime(new Date(2026, 11, 20, 9));
  expect(read(getCurrentStartEnd(1))).toBe('2026-12-14 2026-12-20');
  // A Sunday and a Wednesday of one week give the same next period, because both are first moved
  // back to Monday the 14th.
  expect(['2026-12-20', '2026-12-16'].map((date) => read(getNextStartEnd(date)))).toEqual([
    '2026-12-21 2027-01-03',
    '2026-12-21 2027-01-03',
  ]);
  // The 7th is a Monday and goes back 14 days. The 16th is first moved back to Monday the 14th.
  expect(['2026-12-07', '2026-12-16'].map((date) => read(getPastStartEnd(date)))).toEqual([
    '2026-11-23 2026-12-06',
    '2026-11-30 2026-12-13',
  ]);
  // In some time zones the clocks change at midnight of the Sunday in between.
  expect(read(getNextStartEnd('2026-08-31', 1))).toBe('2026-09-07 2026-09-13');
});

test('on an iPad a graph shows a whole month', () => {
  jest.useFakeTimers({ now: new Date(2026, 11, 16) });
  // Months are shown only if both properties are true.
  jest.replaceProperty(system, 'isTablet', true);
  jest.replaceProperty(system, 'isIOS', true);
  // 31 January has no counterpart in February, so adding a month must land on the 28th and not
  // skip to March.
  expect([getCurrentStartEnd(), getNextStartEnd('2027-01-31'), getPastStartEnd('2026-12-01')].map(read)).toEqual([
    '2026-12-01 2026-12-31',
    '2027-02-01 2027-02-28',
    '2026-11-01 2026-11-30',
  ]);
});

test.each([
  [[], 1],
  [[80], 1],
  [[70.0, 70.9], 0.1],
  [[70.4, 71.2], 1],
  [[10, 30], 2],
  [[10, 31], 10],
  [[0, 250], 50],
  [[0, 5000], 200],
  [[0, 10_000], 1000],
  [[0, 20_001], 5000],
])('for values of %j the grid lines are %d apart', (values, step) => {
  expect(calculateYAxisInterval(points(...values))).toBe(step);
});

test('the y-axis leaves room around the points and the goal', () => {
  // The goal line of 75 counts as a point, so the lower end is 75 - 1. In the third case 0.5 - 1
  // is negative and becomes 0.
  expect(getYAxisMaxMin(points(80.2, 83.7), 75)).toEqual({ min: 74, max: 84.7 });
  expect(getYAxisMaxMin(points(80))).toEqual({ min: 79, max: 81 });
  expect(getYAxisMaxMin(points(0.5, 9))).toEqual({ min: 0, max: 10 });
  expect(getYAxisMaxMin([], 75)).toEqual({ min: 0, max: 0 });

  // The step is 10 and the lowest point stands on a grid line, so the axis begins one step lower.
  // Without a goal it ends at twice 35.
  expect(calculateYAxisMinMax(points(10.2, 34.8))).toEqual({ min: 0, max: 70 });
  expect(calculateYAxisMinMax(points(1800, 2100), 2000, 10)).toEqual({ min: 1750, max: 4000 });
  // 4200 is above twice the goal and lies on a grid line of 200, so one more step is added.
  expect(calculateYAxisMinMax(points(1800, 4200), 2000, 10)).toEqual({ min: 1600, max: 4400 });
  expect(calculateYAxisMinMax(points(70.1, 70.9), 30)).toEqual({ min: 69.9, max: 71.1 });
});

test('each date label stands at its day', () => {
  // The 91 days between the dates give 6 labels, 16 days apart when counted back from the end.
  // Only the first gap differs, with 27 days.
  const labels = generateXAxisLabel('2026-03-01', '2026-05-31');
  expect(labels.map(({ x, text }) => `${x} ${text}`)).toEqual([
    '1 01 Mar',
    '28 28 Mar',
    '44 13 Apr',
    '60 29 Apr',
    '76 15 May',
    '92 31 May',
  ]);
  expect(generateXAxisLabel('2026-03-01', '2026-05-31', true)).toHaveLength(12);
  expect(generateXAxisLabel('2025-06-01', '2026-05-31').at(-1)).toEqual({ x: 365, text: "May '26" });
  // With zero days between the dates the label count is 0, and just the end day remains.
  expect(generateXAxisLabel('2026-05-31', '2026-05-31')).toEqual([{ x: 1, text: '31 May' }]);
});

test('a week of nutrition becomes points, with a star above each day that reached its goal', () => {
  const { green2, lightGray, orange1, red } = colorTable.colors;
  const goal = { caloricGoal: 2000, proteinGrams: 0, nutritionDeviation: 10 };
  // Protein and fat round to 30 and 25, so carbs become 45, although 44.4 alone would round to 44.
  const shares = { proteinPercent: 0.304, fatPercent: 0.252, carbsPercent: 0.444 };
  const graph = constructData(
    [
      { date: '2026-09-05', calories: 1980.4, proteinGrams: 90, goal, ...shares },
      { date: '2026-09-06', goal },
      { date: '2026-09-07', calories: 1500, goal, ...shares, carbsPercent: 0 },
      { date: '2026-09-11', calories: 2500, goal },
    ],
    '2026-09-05',
  );
  expect(graph.calories.map((point) => point && [point.x, point.y])).toEqual([
    [0, 1980],
    undefined,
    [2, 1500],
    [6, 2500],
  ]);
  expect(graph.caloriesColors).toEqual([green2, lightGray, orange1, red]);
  // The star stands at 1980 + 2000 * 0.2. The day with 2500 is over the allowed range and gets
  // none.
  expect(graph.caloriesStarValues).toEqual([
    { x: 0, y: 2380, marker: { id: '2026-09-05_calories', date: '5 Sep 2026', units: '', value: '1980' } },
    undefined,
    undefined,
    undefined,
  ]);
  // A goal of 0 counts as no goal, so there is a point but no star.
  expect(graph.proteins[0]?.marker.value).toBe('90 g');
  expect(graph.proteinsStarValues[0]).toBeUndefined();
  // A carbs share of 0 stays 0 and isn't filled up to 100.
  expect(graph.macros.map(({ y }) => y)).toEqual([
    [30, 45, 25],
    [0, 0, 0],
    [30, 0, 25],
    [0, 0, 0],
  ]);
  expect(graph.macros[0].marker?.value).toBe('Proteins 30% \n Carbs 45% \n Fats 25%');
  expect(graph.macros[1]).not.toHaveProperty('marker');
  // Without a start date no day can be placed, so the lists stay empty.
  expect(constructData([{ date: '2026-09-05', calories: 1 }])).toMatchObject({ calories: [], macros: [] });
});
