/*
 * Pins down the one-line texts of planned exercises and recorded sets, and two helpers that
 * identify exercises and decide on rests. Each row of the table goes through both text functions,
 * which differ only in whether they include the time of an interval workout. The later tests cover
 * grouped exercises, the text of a recorded set for each record type, and the search for the same
 * exercise in another list.
 */
import { createRest, dailyExerciseById, hasInlineRest } from '@/common/workouts/exercises';
import { targetWithDurationText, workoutExerciseDetailsText } from '@/common/workouts/exerciseTexts';
import { statTextBuilders } from '@/common/workouts/statTexts';
import { type ExerciseDef, type TargetDetail, TargetTypes, type WorkoutType } from '@/common/workouts/types';

/**
 * Has both sets and an interval time, so a text shows which of the two the workout type selects.
 */
const exercise = (more: Partial<ExerciseDef>): ExerciseDef => ({
  id: 5,
  name: 'Squat',
  recordType: 'strength',
  sets: 3,
  intervalTime: 45,
  ...more,
});
const target = (targetDetail: TargetDetail, more: Partial<ExerciseDef> = {}) => exercise({ targetDetail, ...more });
const { NONE_TYPE, TEXT_TYPE, TIME_HEART_TYPE, TIME_TYPE } = TargetTypes;

// The last column is the text with the interval time and may be left out if both texts are equal.
// A target's values are joined by commas and then follow the sets after " x ", so 90 seconds and
// "slow" give "3 sets x 1m 30s, slow". Cardio names its sets only from two upwards.
test.each<[string, WorkoutType, ExerciseDef, string, string?]>([
  ['sets alone', 'workoutRegular', exercise({}), '3 sets'],
  ['an old target', 'workoutRegular', exercise({ target: '12 reps' }), '3 sets x 12 reps'],
  ['a text', 'workoutRegular', target({ type: TEXT_TYPE, text: '12 reps' }), '3 sets x 12 reps'],
  [
    'a time of any type',
    'workoutRegular',
    target({ type: NONE_TYPE, time: 90, text: 'slow' }),
    '3 sets x 1m 30s, slow',
  ],
  ['a distance', 'workoutCircuit', target({ distance: 5, distanceUnit: 'miles', type: 1 }), '3 sets x 5 mi'],
  ['cardio once', 'workoutRegular', exercise({ recordType: 'cardio', sets: 1 }), ''],
  ['cardio twice', 'workoutRegular', exercise({ recordType: 'cardio', sets: 2 }), '2 sets'],
  ['a general exercise', 'workoutRegular', exercise({ recordType: 'general', target: 'Breathe' }), 'Breathe'],
  ['a rest', 'workoutRegular', createRest(60), ''],
  ['a side', 'workoutInterval', exercise({ side: 'left', target: 'hard' }), 'Left side, hard', '45s x Left side, hard'],
  ['an interval', 'workoutInterval', exercise({}), '', '45s'],
  [
    'a heart rate',
    'workoutInterval',
    target({ type: TIME_HEART_TYPE, zone: 3 }, { recordType: 'cardio' }),
    '126-144 bpm',
    '45s x 126-144 bpm',
  ],
  [
    'a timed cardio target without words',
    'workoutInterval',
    target({ type: TIME_TYPE, time: 90 }, { recordType: 'cardio' }),
    '1m 30s',
    '45s x 1m 30s',
  ],
])('the text of an exercise with %s in a %s', (_, type, def, short, long = short) => {
  // The age of 40 matters for the heart rate row: 220 - 40 = 180, and zone 3 runs from 180 * 7 /
  // 10 = 126 to 180 * 8 / 10 = 144.
  expect([targetWithDurationText(type, def, false, 40), workoutExerciseDetailsText(type, def, false, 40)]).toEqual([
    short,
    long,
  ]);
});

test('an exercise in a group only shows its target', () => {
  const def = exercise({ target: '12 reps' });
  expect(targetWithDurationText('workoutRegular', def, true)).toBe('12 reps');
  // `isGrouped` skips the length altogether, so even this function leaves out the 45 seconds.
  expect(workoutExerciseDetailsText('workoutInterval', def, true)).toBe('12 reps');
});

test('a recorded set is shown according to its record type', () => {
  const units = { unitWeight: 'kg' } as const;
  const text = (type: keyof typeof statTextBuilders, stat: object) =>
    statTextBuilders[type]({ setID: 1, ...stat }, units);
  // A dash stands for a missing value as long as the other one is there, and a 0 counts as there.
  // Weights are rounded to two decimals.
  expect([
    text('strength', { reps: 12, weight: 50 }),
    text('strength', { weight: 50 }),
    text('strength', { reps: 12, weight: 22.6796185 }),
    text('strength', { reps: 0 }),
    text('strength', {}),
    text('endurance', { reps: 1 }),
    text('timedLongerBetter', { time: 90 }),
    text('timedStrength', { time: 30, weight: 8 }),
    text('timedStrength', { reps: 12 }),
    text('general', { reps: 12 }),
  ]).toEqual([
    '12 x 50 kg',
    '- x 50 kg',
    '12 x 22.68 kg',
    '0 x - kg',
    '',
    '1 rep',
    '1 min 30 sec',
    '30 sec x 8 kg',
    '',
    '',
  ]);
});

test('an exercise is found by its id or, as long as it has none, by its tracking id', () => {
  const entry = (dailyExerciseID?: number, listTrackingId?: string) => ({
    dailyExerciseID,
    def: exercise({ listTrackingId }),
  });
  const others = [entry(4), entry(0, 'a'), entry(0), entry()];
  const find = (one: ReturnType<typeof entry>) => others.findIndex(dailyExerciseById(one));
  // The first search could match index 0 by id and index 1 by tracking id, and `findIndex` takes
  // the earlier one. An id of 0 counts as none, so `entry(0)` doesn't even match its equal at
  // index 2.
  expect([find(entry(4, 'a')), find(entry(0, 'a')), find(entry(0)), find(entry())]).toEqual([0, 1, -1, -1]);
});

test('only the sets of a regular workout can have a rest after each set', () => {
  expect(hasInlineRest('workoutRegular', 'strength')).toBe(true);
  expect(hasInlineRest('workoutRegular', 'general')).toBe(false);
  expect(hasInlineRest('workoutCircuit', 'strength')).toBe(false);
});
