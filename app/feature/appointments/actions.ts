import { createAction } from '@/core/store/action';
import type { AppointmentToOpen } from '@/feature/appointments/types';

export const openAppointment = createAction<AppointmentToOpen>('OPEN_APPOINTMENT');
/** Opens the appointment of a calendar row. */
export const openCalendarAppointment = createAction('OPEN_CALENDAR_APPOINTMENT', (id: string, date: string) => ({
  payload: { id, date },
}));
/** Lets a basic member book an appointment on that day. */
export const openBasicMemberAppointment = createAction<string>('OPEN_BASIC_MEMBER_APPOINTMENT');
