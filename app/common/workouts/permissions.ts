import { lruMemoize } from 'reselect';
import * as User from '@/common/user/selectors';
import type { DailyWorkout, WorkoutMode } from '@/common/workouts/types';
import type { RootState } from '@/core/store/state';

type Permission = {
  /** At once, and for the day alone. */
  ENABLE: boolean;
};
type EditPermission = Permission & {
  /** Where it isn't enabled, the user is asked what to change: the day alone, */
  CURRENT_DAY_MODE: boolean;
  /** or the training plan that the workout comes from as well. */
  TRAINING_PLAN_MODE: boolean;
};

/** What a user may do with a daily workout, by how far it has come. */
type WorkoutPermissions = {
  edit: Record<WorkoutMode, EditPermission>;
  remove: Record<WorkoutMode, Permission>;
  move: Record<WorkoutMode, Permission>;
};

const DAY_ALONE: EditPermission = { ENABLE: true, CURRENT_DAY_MODE: true, TRAINING_PLAN_MODE: false };
const ASK: EditPermission = { ENABLE: false, CURRENT_DAY_MODE: true, TRAINING_PLAN_MODE: true };
const NOTHING: EditPermission = { ENABLE: false, CURRENT_DAY_MODE: false, TRAINING_PLAN_MODE: false };

const getEdit = (isTrainer: boolean, fromMasterProgram: boolean, createdByTrainer: boolean) => {
  // A master program belongs to many clients, so no one changes it from a client's day.
  if (isTrainer && !fromMasterProgram) return { SCHEDULED: ASK, TRACKING: ASK, COMPLETE: DAY_ALONE };
  // What the client does in the end is the client's own, whatever was planned.
  const isFixed = !isTrainer && fromMasterProgram && createdByTrainer;
  return { SCHEDULED: isFixed ? NOTHING : DAY_ALONE, TRACKING: DAY_ALONE, COMPLETE: DAY_ALONE };
};

const always = (ENABLE: boolean) => ({ SCHEDULED: { ENABLE }, TRACKING: { ENABLE }, COMPLETE: { ENABLE } });

/** `loose` lets clients delete what others have planned for them. Equal arguments give the identical record. */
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
  // Only trainers plan for others.
  buildPermissions(
    User.isTrainer(state),
    fromProgram,
    createdBy?.id !== User.id(state, true),
    User.allowClientDeleteScheduled(state),
  );

/** For workouts and cardio activities, planned or done. */
export const allowDeleteWorkout = (state: RootState, item: Item) => getPermissions(state, item).remove.SCHEDULED.ENABLE;
