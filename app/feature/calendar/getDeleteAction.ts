import * as User from '@/common/user/selectors';
import { NO_OP } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { removeAppointment, showRefundDialog } from '@/feature/appointments/actions';
import { deleteBodyStats } from '@/feature/bodyStats/actions';
import {
  type CalendarItem,
  type CalendarItemSource,
  CalendarItemSources,
  CalendarItemType,
  WORKOUT_KINDS,
} from '@/feature/calendar/types';
import { deleteCardio } from '@/feature/cardio/actions';
import { deleteDailyCustomForm } from '@/feature/customForm/actions';
import { CustomFormSources } from '@/feature/customForm/types';
import { deleteFMS } from '@/feature/fms/actions';
import { deleteDailyHabitItem } from '@/feature/habits/actions';
import { deletePhoto, deleteTrackedPhotoCalendar } from '@/feature/photos/actions';
import { deleteDailyWorkoutCalendar } from '@/feature/workoutTracker/actions';

const TRAINING: readonly string[] = [...WORKOUT_KINDS, CalendarItemType.Cardio];

/** Clients delete the training that others have planned for them only where the business lets them. */
export const deletePermission = (state: RootState, { type, createdBy }: Pick<CalendarItem, 'type' | 'createdBy'>) =>
  !TRAINING.includes(type) ||
  createdBy?.id === User.id(state, true) ||
  User.isTrainer(state) ||
  User.allowClientDeleteScheduled(state);

/** The trainer decides what becomes of the credits that the clients have paid with. */
const deleteAppointment = ({ appointments }: RootState, id: number | string) => {
  const appointment = appointments.appointmentsReducer.data[Number(id)];
  return appointment?.appointmentType?.isPaidSession && appointment.attendents?.length
    ? showRefundDialog({ apptInfo: appointment, actionType: 'remove' })
    : removeAppointment({ id, restoreSessionCredits: false });
};

/** Asks the feature that an item belongs to for its deletion. */
export const getDeleteAction = (
  type: string,
  id: number | string,
  date: string,
  state: RootState,
  removeFrom: CalendarItemSource,
): Action => {
  switch (type) {
    case CalendarItemType.BodyStat:
      return deleteBodyStats(id, date);
    case CalendarItemType.Fms:
      return deleteFMS(id);
    case CalendarItemType.WorkoutRegular:
    case CalendarItemType.WorkoutCircuit:
    case CalendarItemType.WorkoutInterval:
    case CalendarItemType.WorkoutVideo:
      return deleteDailyWorkoutCalendar(id);
    case CalendarItemType.Cardio:
      return deleteCardio(id);
    case CalendarItemType.Appointment:
      return deleteAppointment(state, id);
    case CalendarItemType.Photo:
      return deleteTrackedPhotoCalendar(id);
    case CalendarItemType.ReminderPhoto:
      return deletePhoto(id, type);
    case CalendarItemType.Habit:
      return deleteDailyHabitItem(id);
    case CalendarItemType.CustomForm: {
      const { ClientCalendar, ClientThingsTodo } = CustomFormSources;
      return deleteDailyCustomForm(
        id,
        removeFrom === CalendarItemSources.CLIENT_CALENDAR ? ClientCalendar : ClientThingsTodo,
      );
    }
    default:
      return { ...NO_OP, meta: { type, id, date, message: `No delete handler for ${type} in calendar` } };
  }
};
