import type { RootState } from '@/core/store/state';
import { readRecord } from '@/feature/notifications/pushes/payloads';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { findRow } from '@/feature/schedule/calendar/seenOf';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const { APPOINTMENT_CANCELED, APPOINTMENT_CANCELED_BY_CLIENT, APPOINTMENT_RESCHEDULED } = PUSH_ACTIONS;

/**
 * Returns the id of an appointment that a push has cancelled or moved, so that its reminder can be removed. The push doesn't
 * contain the new time. A group appointment still takes place if one client cancels. If the appointment isn't in the loaded
 * calendar, it may be a group appointment, so its reminder stays.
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
