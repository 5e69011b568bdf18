import type { RootState } from '@/core/store/state';
import { readRecord } from '@/feature/notifications/pushes/payloads';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { findRow } from '@/feature/schedule/calendar/seenOf';
import { CalendarItemType } from '@/feature/schedule/calendar/types';

const { APPOINTMENT_CANCELED, APPOINTMENT_CANCELED_BY_CLIENT } = PUSH_ACTIONS;

/** The appointment that a push says is off. A group's isn't because one of its clients stays away. */
export const findCanceled = (data: Record<string, unknown>, state: RootState) => {
  try {
    const { type, appointmentID = 0 } = readRecord(data);
    if (type === APPOINTMENT_CANCELED) return appointmentID;
    const row = findRow(state, { id: appointmentID, type: CalendarItemType.Appointment });
    const isGroup = row?.type === CalendarItemType.Appointment && row.detail.isGroupAppointment;
    return type === APPOINTMENT_CANCELED_BY_CLIENT && !isGroup ? appointmentID : undefined;
  } catch {
    return undefined;
  }
};
