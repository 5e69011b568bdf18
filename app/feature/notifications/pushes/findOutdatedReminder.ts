import type { RootState } from '@/core/store/state';
import { readRecord } from '@/feature/notifications/pushes/payloads';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { findRow } from '@/feature/schedule/calendar/seenOf';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const { APPOINTMENT_CANCELED, APPOINTMENT_CANCELED_BY_CLIENT, APPOINTMENT_RESCHEDULED } = PUSH_ACTIONS;

/**
 * Returns the id of an appointment whose reminder has to be removed, because a push says that the appointment was
 * cancelled or moved. A group appointment keeps its reminder if one client cancels, because it still takes place. An
 * appointment that isn't in the loaded calendar also keeps it, because it may be one for a group.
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
