import { createAction } from '@/core/store/action';
import type { Appointment, AppointmentToOpen } from '@/feature/appointments/types';
import type { MoveItem } from '@/feature/calendar/types';

export const openAppointment = createAction<AppointmentToOpen>('OPEN_APPOINTMENT');
/** Opens the appointment of a calendar row. */
export const openCalendarAppointment = createAction('OPEN_CALENDAR_APPOINTMENT', (id: string, date: string) => ({
  payload: { id, date },
}));
/** Lets a basic member book an appointment on that day. */
export const openBasicMemberAppointment = createAction<string>('OPEN_BASIC_MEMBER_APPOINTMENT');

export const moveAppointment = createAction<MoveItem>('MOVE_APPOINTMENT');
type AppointmentToRemove = { id: number | string; restoreSessionCredits?: boolean };
export const removeAppointment = createAction<AppointmentToRemove>('REMOVE_APPOINTMENT');
/** Asks whether the clients get their session credits back, and then does what it was asked before. */
export const showRefundDialog = createAction<{ apptInfo: Appointment; actionType: 'remove' }>('SHOW_REFUND_DIALOG');

/** Keeps these appointments, each in the place of the older record of the same id. */
export const appointmentsData = createAction('APPOINTMENTS_DATA', (data: Record<number, Appointment>) => ({
  payload: { data },
}));
export const removeAppt = createAction('APPOINTMENT_REMOVE_ITEM', (ids: number[]) => ({ payload: { ids } }));
/** Finds out whether the trainer's personal calendar is connected. */
export const getGoogleCalendarConnection = createAction('GET_GOOGLE_CALENDAR_CONNECTION');
