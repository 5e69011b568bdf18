import * as User from '@/common/user/selectors';
import { currentWorkoutMode } from '@/common/workouts/dailyWorkouts';
import { buildPermissions } from '@/common/workouts/permissions';
import { trackerMode } from '@/common/workouts/types';
import type { RootState } from '@/core/store/state';
import type { ItemRights, RowOption } from '@/feature/schedule/calendar/rows/types';
import type { CalendarItem } from '@/feature/schedule/calendar/types';

export const selectRights = (state: RootState): ItemRights => ({
  isTrainer: User.isTrainer(state),
  currentUserID: User.id(state, true),
  hasPrivilegeManager: User.hasPrivilegeManager(state, true),
  allowClientDeleteScheduled: User.allowClientDeleteScheduled(state),
  allowManageAppointment: User.allowManageAppointment(state),
});

type Training = Pick<CalendarItem, 'status' | 'createdBy' | 'fromProgram'>;

/**
 * Returns whether the user can delete a workout or a cardio activity. Clients can delete items that others have planned only if
 * the business allows it.
 */
export const getTrainingDeleteOptions = (
  { status, createdBy, fromProgram }: Training,
  { isTrainer, currentUserID, allowClientDeleteScheduled }: ItemRights,
): RowOption => {
  const isOthers = createdBy?.id !== currentUserID;
  const { remove } = buildPermissions(isTrainer, fromProgram, isOthers, allowClientDeleteScheduled);
  return { disabled: !remove[currentWorkoutMode({ status }, trackerMode.TRACKER_MODE_PREVIEW)].ENABLE };
};
