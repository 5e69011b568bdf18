import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';

export const isAppointment = (item: CalendarItem): item is CalendarItem<'appointment' | 'appointmentV2'> =>
  item.type === CalendarItemType.Appointment || item.type === CalendarItemType.AppointmentV2;
