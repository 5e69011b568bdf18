import type { RootState } from '@/core/store/state';
import { readRecord } from '@/feature/notifications/pushes/payloads';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { findRow } from '@/feature/schedule/calendar/seenOf';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const { APPOINTMENT_CANCELED, APPOINTMENT_CANCELED_BY_CLIENT, APPOINTMENT_RESCHEDULED } = PUSH_ACTIONS;

/**
 * The appointment that a push says is off, or at another time, which the push doesn't name: the phone can't remind of that
 * before the calendar is loaded. A group's isn't off because one of its clients stays away. Of one that isn't in the calendar, such
 * as the trainer's own while they are in a client's account, nobody knows whether it is a group's.
 */
export const findOutdatedReminder = (data: Record<string, unknown>, state: RootState) => {
  try {
    const { type, appointmentID = 0 } = readRecord(data);
    if (type === APPOINTMENT_CANCELED || type === APPOINTMENT_RESCHEDULED) return appointmentID;
    const row = findRow(state, { id: appointmentID, type: CalendarItemType.Appointment });
    const isAlone = row?.type === CalendarItemType.Appointment && !row.detail.isGroupAppointment;
    return type === APPOINTMENT_CANCELED_BY_CLIENT && isAlone ? appointmentID : undefined;
  } catch {
    return undefined;
  }
};
