/*
 * Checks the rules around a day's workout: who may delete or edit it, the title of its screen,
 * what marking it as completed changes, and which mode it is in. The permission tests use app
 * states of a client and of a trainer in a client's session. The tests for completion and mode
 * start from the shared `workout` and vary it.
 */
import { inSessionOf, stateOf } from '@/common/testing/people';
import { currentWorkoutMode, getWorkoutTitle, markAsComplete } from '@/common/workouts/dailyWorkouts';
import { allowDeleteWorkout, buildPermissions, getPermissions } from '@/common/workouts/permissions';
import type { DailyWorkout } from '@/common/workouts/types';

/**
 * The type and the status matter to the tests: `markAsComplete` keeps `intervalProgress` only for
 * an interval workout, and only a scheduled workout can be in tracking mode.
 */
const workout: DailyWorkout = {
  id: 1,
  workoutID: 2,
  userID: 11,
  name: 'Intervals',
  type: 'workoutInterval',
  date: '2025-05-02',
  status: 'scheduled',
  startTime: '2025-05-02 10:00:00',
};

test('clients can delete workouts that they scheduled, and others only if the business allows it', () => {
  const client = stateOf('fullClient');
  const own = { createdBy: { id: client.user.userid as number } };
  const byTrainer = { createdBy: { id: 5 } };
  // The empty item has no creator, so it doesn't count as the client's own.
  expect([own, byTrainer, {}].map((item) => allowDeleteWorkout(client, item))).toEqual([true, false, false]);
  const trainer = inSessionOf(stateOf('trainer'), 'fullClient');
  expect([own, byTrainer, {}].map((item) => allowDeleteWorkout(trainer, item))).toEqual([true, true, true]);
  expect(buildPermissions(false, false, true, true).remove.COMPLETE.ENABLE).toBe(true);
});

test('a trainer can also change the training plan, unless the workout is from a master program', () => {
  // The last two arguments stay fixed, so the differences below come from the role and the master
  // program alone.
  const edit = (isTrainer: boolean, fromProgram: boolean) => buildPermissions(isTrainer, fromProgram, true, false).edit;
  expect(edit(true, false).SCHEDULED).toEqual({ ENABLE: false, CURRENT_DAY_MODE: true, TRAINING_PLAN_MODE: true });
  expect(edit(true, true).SCHEDULED).toMatchObject({ ENABLE: true, TRAINING_PLAN_MODE: false });
  expect(edit(false, true).SCHEDULED).toMatchObject({ ENABLE: false, CURRENT_DAY_MODE: false });
  expect(edit(false, true).TRACKING.ENABLE).toBe(true);
  const client = stateOf('fullClient');
  // `toBe` compares identity, so a copy of the workout must lead to the very same permissions
  // object, not just to an equal one.
  expect(getPermissions(client, workout)).toBe(getPermissions(client, { ...workout }));
});

test("the title of a workout's screen depends on its day", () => {
  // Month 2 is March. At 23:30 the next day is only half an hour away, so "Tomorrow" is right only
  // if calendar days are counted and not full periods of 24 hours.
  jest.useFakeTimers({ now: new Date(2025, 2, 5, 23, 30) });
  const days = [undefined, '2025-03-04', '2025-03-05', '2025-03-06', '2025-03-07'];
  expect(days.map((day) => getWorkoutTitle(day))).toEqual(['Workout', 'Yesterday', 'Today', 'Tomorrow', '7 Mar 2025']);
  jest.useRealTimers();
});

test('marking a workout as completed keeps its times, unless there are new ones', () => {
  // Without a third argument, the times come from the workout itself. It has no `endTime` or
  // `workDuration`, and `toEqual` ignores keys that are `undefined`.
  expect(markAsComplete(workout, 300)).toEqual({ ...workout, markAsComplete: true, intervalProgress: 300 });
  const worked = { startTime: '2025-05-02 11:00:00', endTime: '2025-05-02 11:30:00', workDuration: 1800 };
  // The 300 is dropped, since this is no longer an interval workout.
  const regular = markAsComplete({ ...workout, type: 'workoutRegular' }, 300, { ...worked });
  expect(regular).toEqual({ ...workout, type: 'workoutRegular', markAsComplete: true, ...worked });
});

test('a workout is scheduled, being tracked or completed', () => {
  // The edit mode matters only for a scheduled workout. Another status gives COMPLETE and a
  // missing one gives SCHEDULED, whatever the mode.
  expect([
    currentWorkoutMode(workout, 'preview'),
    currentWorkoutMode(workout, 'edit'),
    currentWorkoutMode({ status: 'checkedIn' }, 'edit'),
    currentWorkoutMode({}, 'edit'),
  ]).toEqual(['SCHEDULED', 'TRACKING', 'COMPLETE', 'SCHEDULED']);
});
