import { type ExerciseDef, TargetTypes } from '@/common/workouts/types';
import {
  buildIntervalTarget,
  buildTarget,
  readTarget,
  typeTarget,
} from '@/feature/training/workoutBuilder/targetSettings';

const { NONE_TYPE, TEXT_TYPE, TIME_TYPE } = TargetTypes;
const exercise = (recordType: ExerciseDef['recordType'], more: Partial<ExerciseDef> = {}): ExerciseDef => ({
  id: 1,
  name: 'Plank',
  recordType,
  ...more,
});
const timed = { targetDetail: { time: 45, text: 'slowly', type: TIME_TYPE } };

test.each([
  ['strength', {}, { kind: 'text', type: NONE_TYPE }],
  ['cardio', {}, { kind: 'time', type: NONE_TYPE, time: 30 }],
  ['timedStrength', {}, { kind: 'text', type: NONE_TYPE }],
  ['general', { target: '12 reps' }, { kind: 'text', type: TEXT_TYPE, text: '12 reps' }],
  ['strength', timed, { kind: 'time', type: TIME_TYPE, time: 45, text: 'slowly' }],
] as const)('the target of a %s exercise with %j opens as %j', (recordType, more, expected) => {
  expect(readTarget(exercise(recordType, more))).toMatchObject(expected);
});

test('typing a text sets the type of the target, and an empty text removes the target', () => {
  const opened = readTarget(exercise('strength', timed));
  expect(buildTarget(opened)).toEqual({
    target: '45s, slowly',
    targetDetail: { time: 45, text: 'slowly', type: TIME_TYPE },
  });
  const emptied = typeTarget(opened, '', 'strength');
  expect(buildTarget(emptied)).toEqual({ target: '', targetDetail: { text: '', type: NONE_TYPE } });
  expect(buildTarget(typeTarget(emptied, '8 reps', 'strength'))).toEqual({
    target: '8 reps',
    targetDetail: { text: '8 reps', type: TEXT_TYPE },
  });
  expect(buildTarget(typeTarget(readTarget(exercise('general', timed)), '', 'general'))).toMatchObject({
    target: '45s',
    targetDetail: { type: NONE_TYPE },
  });
});

test("in an interval workout, an activity's time target gets a text, and no target gets none", () => {
  expect(buildIntervalTarget({ type: 2, time: 90 })).toMatchObject({
    target: '1m 30s',
    targetDetail: { type: 2, time: 90, text: '1m 30s' },
  });
  expect(buildIntervalTarget({ type: 0 })).toEqual({ target: '', targetDetail: { type: 0 } });
});
