import { type CalendarItem, CalendarItemType } from '@/feature/calendar/types';

export const isAppointment = (item: CalendarItem): item is CalendarItem<'appointment' | 'appointmentV2'> =>
  item.type === CalendarItemType.Appointment || item.type === CalendarItemType.AppointmentV2;
