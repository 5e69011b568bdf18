import { allowDeleteAppointment } from '@/feature/appointments/calendarRow';
import type { CalendarRow, ItemRow, RowOption } from '@/feature/calendar/rows/types';
import { CalendarItemType } from '@/feature/calendar/types';

/** Adds to a row whether it can be deleted. */
export const prepareDeleteOptions = (
  allowClientDeleteScheduled: boolean,
  allowManageAppointment: boolean,
  isTrainer: boolean,
  currentUserID: number,
  hasPrivilegeManager: boolean,
) => {
  const getOptions = (row: ItemRow): RowOption => {
    switch (row.type) {
      case CalendarItemType.WorkoutRegular:
      case CalendarItemType.WorkoutInterval:
      case CalendarItemType.WorkoutCircuit:
      case CalendarItemType.WorkoutVideo:
      case CalendarItemType.Cardio:
        return { disabled: !(row.createdBy?.id === currentUserID || isTrainer || allowClientDeleteScheduled) };
      case CalendarItemType.Appointment: {
        const rights = { allowManageAppointment, isTrainer, hasPrivilegeManager, currentUserID };
        return { visible: allowDeleteAppointment({ ...rights, item: row }) };
      }
      case CalendarItemType.Habit:
        return { visible: !row.fromProgram };
      case CalendarItemType.CustomForm:
        return { visible: isTrainer };
      // It is the sum of the day's meals, which are deleted one by one.
      case CalendarItemType.Nutrition:
        return { visible: false };
      default:
        return { disabled: false };
    }
  };
  return (row: CalendarRow): CalendarRow => (row.type === 'header' ? row : { ...row, deleteOptions: getOptions(row) });
};
