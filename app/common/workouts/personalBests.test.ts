/*
 * Checks how personal bests are formatted for display, and how many of them count. Most cases go
 * through a table: `build` runs one builder through `buildStats`, and the item is compared with
 * the expected fields. The tests at the end cover the change of a pace and the count, which need
 * more than one call.
 */
import { CardioTypes } from '@/common/workouts/cardioActivities';
import {
  type BestStats,
  buildStats,
  calculateFastestPace,
  calculatePace,
  getPBQuantity,
  personalBestBuilders as make,
} from '@/common/workouts/personalBests';
import type { RecordType } from '@/common/workouts/types';

const { rowing, running, swimming } = CardioTypes;
const metric = { unitWeight: 'kg', unitDistance: 'km' };
const imperial = { unitWeight: 'lbs', unitDistance: 'mi' };

type Options = { withImprove?: boolean; id?: number; units?: typeof metric; recordType?: RecordType };
/**
 * Registers a single builder under the record type, so `buildStats` returns one item at most. It
 * drops a builder's `undefined`, which leaves an empty array, and `[0]` is then `undefined` again.
 */
const build = (builder: keyof typeof make, bestStats: BestStats, options: Options = {}) => {
  const { withImprove = false, id = running, units = metric, recordType = 'strength' } = options;
  return buildStats<object>({
    ...{ builders: { [recordType]: [make[builder]] }, recordType },
    ...{ bestStats, units, withImprove, id },
  })[0];
};

/**
 * An `item` of `undefined` means that nothing may be shown.
 */
type Case = [
  what: string,
  builder: keyof typeof make,
  bestStats: BestStats,
  item: object | undefined,
  options?: Options,
];
/**
 * Some numbers are chosen for their floating-point errors: 2.675 is stored as slightly less, and
 * 8.2 * 100 gives 819.9999999999999, which plain cutting would turn into 8.19. A load of 400 after
 * an increase of 100 was 300 before, hence 33.33 %. If the increase is the whole 400, there is no
 * earlier load to compare with. A pace of 290 seconds per kilometre is 29 seconds for 100 m.
 */
const cases: Case[] = [
  ['is rounded half up', 'buildOneRepMax', { oneRepMax: 2.675 }, { value: 2.68, unit: 'kg' }],
  [
    'is told with its change',
    'buildOneRepMax',
    { oneRepMax: 102.456, oneRepMaxIncrease: 2.5 },
    { value: 102.46, unit: 'kg', improvement: 2.5, type: 'oneRepMax' },
  ],
  [
    'that beats nothing is left out where changes are wanted',
    'buildMaxTime',
    { maxTime: 90 },
    undefined,
    { withImprove: true },
  ],
  [
    'of a load is told in percent',
    'buildMaxLoad',
    { maxLoad: 400, maxLoadIncrease: 100 },
    { improvement: 33.33, unit: '%' },
  ],
  ['of a first load is the load', 'buildMaxLoad', { maxLoad: 400, maxLoadIncrease: 400 }, { value: 400, unit: 'kg' }],
  [
    'of repetitions has a word for its change',
    'buildMaxReps',
    { maxReps: 12, maxRepsIncrease: 1 },
    { value: 12, unit: 'reps', improvement: 1, unitImprovement: 'rep' },
  ],
  ['of speeds is cut', 'buildMaxSpeed', { maxSpeed: 12.349 }, { value: 12.34, unit: 'km/h' }],
  ['of speeds loses nothing that it has', 'buildMaxSpeed', { maxSpeed: 8.2 }, { value: 8.2 }],
  ['of speeds is nothing to rowers', 'buildMaxSpeed', { maxSpeed: 12 }, undefined, { id: rowing }],
  [
    'of distances is in metres for swimmers',
    'buildMaxDistance',
    { maxDistance: 2.5 },
    { value: 2500, unit: 'm' },
    { id: swimming },
  ],
  ['of miles swum too', 'buildMaxDistance', { maxDistance: 2.5 }, { value: 4023 }, { id: swimming, units: imperial }],
  [
    'of long times has a change of the same form',
    'buildMaxTime',
    { maxTime: 3930, maxTimeIncrease: 330 },
    { value: '1:05:30', unit: 'hr', improvement: '0:05:30' },
  ],
  [
    'of short times is less than before',
    'buildMinTime',
    { minTime: 45, minTimeDecrease: 5 },
    { value: '0:45', improvement: '0:05', decrease: true },
  ],
  ['of a weight held needs its time', 'buildMaxLoadTimeWeight', { maxLoadWeight: 20 }, undefined],
  [
    'of a weight and its time are two',
    'buildMaxLoadTimeWeight',
    { maxLoadWeight: 20, maxLoadTime: 60 },
    { compound: true, stats: [{ value: 20 }, { value: '1:00' }] },
    { withImprove: true },
  ],
  ['of paces is for a kilometre', 'buildPace', { pace: 300.7, maxSpeed: 12 }, { value: '5:00', unit: '/km' }],
  [
    'of paces is for 500 m rowed',
    'buildPace',
    { pace: 240, maxSpeed: 15 },
    { value: '2:00', unit: '/500 m' },
    { id: rowing },
  ],
  [
    'of paces is for 100 m swum',
    'buildPace',
    { pace: 290, maxSpeed: 12 },
    { value: '0:29', unit: '/100 m' },
    { id: swimming },
  ],
  [
    'of miles rowed is for 500 m',
    'buildPace',
    { pace: 240 * 1.609344, maxSpeed: 9 },
    { value: '2:00' },
    { id: rowing, units: imperial },
  ],
];

// Each row becomes an object because `$what` in the title is filled in from a property. The titles
// read on from "the personal best".
test.each(cases.map(([what, ...rest]) => ({ what, rest })))(
  'shows the personal best $what',
  ({ rest: [builder, bestStats, item, options] }) => {
    const built = build(builder, bestStats, options);
    // `toMatchObject` ignores fields that a case doesn't list, so an unexpected extra field
    // doesn't fail the test. It can't expect `undefined`, which therefore has its own branch.
    if (item) expect(built).toMatchObject(item);
    else expect(built).toBeUndefined();
  },
);

test('the first recorded speed improves no earlier pace', () => {
  // The speed was 10 before it rose by 2 to 12, so the pace went from 360 to 300 seconds, an
  // improvement of 60.
  expect(calculateFastestPace(12, 2)).toBe(calculatePace(10) - calculatePace(12));
  // The increase equals the speed, so the earlier speed is 0. The improvement is then 0 instead of
  // a division by zero, and the builder returns nothing.
  const first = { pace: calculatePace(8.2), paceImprove: calculateFastestPace(8.2, 8.2) };
  expect(build('buildFastestPaceEver', first)).toBeUndefined();
});

test('a pace only counts as a personal best for activities without a speed', () => {
  const stats = (['maxDistance', 'pace'] as const).map((type) => ({ attribute: '', unit: '', type }));
  // The second record has no `stats` and must add nothing to the count.
  const count = (exerciseID: number) => getPBQuantity([{ exerciseID, stats }, { exerciseID }]);
  // Running counts only the distance, as its pace is left out. Rowing counts both.
  expect([count(running), count(rowing), getPBQuantity([])]).toEqual([1, 2, 0]);
});
