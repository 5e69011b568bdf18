import { lruMemoize } from 'reselect';
import * as User from '@/common/user/selectors';
import type { DailyWorkout, WorkoutMode } from '@/common/workouts/types';
import type { RootState } from '@/core/store/state';

type Permission = {
  /**
   * True if the user may change, move or delete the workout without being asked whether to change the training plan,
   * too. Only this day's workout is affected then.
   */
  ENABLE: boolean;
};
type EditPermission = Permission & {
  /** Only used if `ENABLE` is false. True if the user, when asked, can choose to change this day only. */
  CURRENT_DAY_MODE: boolean;
  /** Only used if `ENABLE` is false. True if the user, when asked, can choose to change the training plan as well. */
  TRAINING_PLAN_MODE: boolean;
};

/** What a user may do with a daily workout, depending on its state. */
type WorkoutPermissions = {
  edit: Record<WorkoutMode, EditPermission>;
  remove: Record<WorkoutMode, Permission>;
  move: Record<WorkoutMode, Permission>;
};

const DAY_ALONE: EditPermission = { ENABLE: true, CURRENT_DAY_MODE: true, TRAINING_PLAN_MODE: false };
const ASK: EditPermission = { ENABLE: false, CURRENT_DAY_MODE: true, TRAINING_PLAN_MODE: true };
const NOTHING: EditPermission = { ENABLE: false, CURRENT_DAY_MODE: false, TRAINING_PLAN_MODE: false };

const getEdit = (isTrainer: boolean, fromMasterProgram: boolean, createdByTrainer: boolean) => {
  // A master program is used by many clients, so it can't be changed from a single client's calendar.
  if (isTrainer && !fromMasterProgram) return { SCHEDULED: ASK, TRACKING: ASK, COMPLETE: DAY_ALONE };
  // Clients can't edit a scheduled workout that a trainer has added from a program. But they can always change the results of a
  // workout that they are doing or have done.
  const isFixed = !isTrainer && fromMasterProgram && createdByTrainer;
  return { SCHEDULED: isFixed ? NOTHING : DAY_ALONE, TRACKING: DAY_ALONE, COMPLETE: DAY_ALONE };
};

const always = (ENABLE: boolean) => ({ SCHEDULED: { ENABLE }, TRACKING: { ENABLE }, COMPLETE: { ENABLE } });

/**
 * Returns what the user may do with a workout. Memoized: the same arguments return the same object. `loose` lets
 * clients delete workouts that others have scheduled for them.
 */
export const buildPermissions = lruMemoize(
  (isTrainer: boolean, fromMasterProgram: boolean, createdByTrainer: boolean, loose: boolean): WorkoutPermissions => ({
    edit: getEdit(isTrainer, fromMasterProgram, createdByTrainer),
    remove: always(isTrainer || !createdByTrainer || loose),
    move: always(true),
  }),
  { maxSize: 16 },
);

type Item = Partial<Pick<DailyWorkout, 'createdBy' | 'fromProgram'>>;

export const getPermissions = (state: RootState, { createdBy, fromProgram = false }: Item) =>
  // If the current user hasn't created the workout, a trainer has: clients can't schedule workouts for others.
  buildPermissions(
    User.isTrainer(state),
    fromProgram,
    createdBy?.id !== User.id(state, true),
    User.allowClientDeleteScheduled(state),
  );

/** True if the current user may delete the workout or cardio activity, whether or not it is completed. */
export const allowDeleteWorkout = (state: RootState, item: Item) => getPermissions(state, item).remove.SCHEDULED.ENABLE;
