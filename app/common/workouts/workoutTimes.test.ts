import { createRest } from '@/common/workouts/exercises';
import type { ExerciseDef, WorkoutExercise } from '@/common/workouts/types';
import {
  computeTotalTime,
  formatIntervalTimeShort,
  getDuration,
  getRunOrder,
  getWorkoutPlanDuration,
  intervalProgress,
} from '@/common/workouts/workoutTimes';

const work = (name: string, intervalTime: number, more: Partial<ExerciseDef> = {}): WorkoutExercise => ({
  def: { id: 1, name, recordType: 'strength', intervalTime, ...more },
});
const rest = (seconds: number, more: Partial<ExerciseDef> = {}): WorkoutExercise => ({
  def: { ...createRest(seconds), name: 'rest', ...more },
});
const inGroup = { superSetID: 1, sets: 3 };

test.each<[string, WorkoutExercise[], string, number]>([
  ['one after the other', [work('a', 30), rest(10), work('b', 40)], 'a rest b', 80],
  ['without the rest at the end', [work('a', 30), rest(10)], 'a', 30],
  [
    'round by round, without the last rest',
    [work('a', 30, inGroup), rest(15, inGroup)],
    'a rest a rest a',
    3 * 30 + 2 * 15,
  ],
  [
    'with one rest between a group and what follows',
    [work('a', 30, inGroup), rest(15, inGroup), rest(60), work('b', 20)],
    'a rest a rest a rest b',
    3 * 30 + 2 * 15 + 60 + 20,
  ],
  [
    'with the rest of a group once if it has no number of sets',
    [work('a', 30, inGroup), rest(15, { superSetID: 1 }), work('b', 20)],
    'a rest a a b',
    3 * 30 + 15 + 20,
  ],
  [
    'with all exercises of a group together',
    [work('a', 5, inGroup), work('b', 1), work('c', 5, inGroup)],
    'a c a c a c b',
    31,
  ],
])('an interval workout runs %s', (_, exercises, order, seconds) => {
  expect(
    getRunOrder(exercises)
      .map(({ def }) => def.name)
      .join(' '),
  ).toBe(order);
  expect(computeTotalTime(exercises)).toBe(seconds);
});

test('an interval workout is at 100 % only after its last second', () => {
  const exercises = [work('a', 500), work('b', 500)];
  const percent = (done?: number) => intervalProgress({ intervalProgress: done, exercises });
  expect([undefined, 400, 999, 1000, 1100].map(percent)).toEqual([0, 40, 99, 100, 100]);
  expect(intervalProgress({ intervalProgress: 5, exercises: [] })).toBe(0);
});

test('shows the duration of a workout', () => {
  const exercises = [work('a', 90), work('b', 60)];
  expect([
    getDuration({ type: 'workoutRegular', duration: 2700 }),
    getDuration({ type: 'workoutInterval', duration: 5, exercises }),
    getWorkoutPlanDuration({ type: 'workoutInterval', exercises: exercises.map(({ def }) => def) }),
    getDuration({ type: 'workoutVideo', media: { duration: 3600 } }),
  ]).toEqual(['est. 45 min', '2 min 30 sec', '2 min 30 sec', '1 hr']);
});

test('short durations are shown in minutes if they are longer than 90 seconds', () => {
  expect([undefined, null, 0, 45, 90, 120, 150, 100].map(formatIntervalTimeShort)).toEqual([
    'None',
    'None',
    'None',
    '45s',
    '90s',
    '2m',
    '2.5m',
    '1.67m',
  ]);
});
