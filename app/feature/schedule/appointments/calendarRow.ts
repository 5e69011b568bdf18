import { strings } from '@/core/strings/strings';
import { getAppointmentTypeText } from '@/feature/schedule/appointments/dates';
import {
  type AppointmentAttendee,
  type AppointmentCalendarDetail,
  EVENT_CATEGORY,
  type EventCategory,
} from '@/feature/schedule/appointments/types';
import { calendarImages } from '@/feature/schedule/calendar/images';
import { getLabel } from '@/feature/schedule/calendar/rows/texts';
import type { CalendarRow, ItemRow } from '@/feature/schedule/calendar/rows/types';
import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';
import { prepareSource } from '@/ui/images/prepareSource';

type PictureRule = (category?: EventCategory) => number;
const { appointment, groupClass, externalBooking, appointmentRedesign, classRedesign } = calendarImages;

export const getImageSource: PictureRule = (category) => {
  if (category === EVENT_CATEGORY.CLASS) return groupClass.icon;
  return category === EVENT_CATEGORY.EXTERNAL_BOOKING ? externalBooking.icon : appointment.icon;
};
export const getNewImageSourceForTotal: PictureRule = (category) => {
  if (category === EVENT_CATEGORY.CLASS) return classRedesign.icon;
  return category === EVENT_CATEGORY.EXTERNAL_BOOKING ? externalBooking.icon : appointmentRedesign.icon;
};

const shortName = ({ firstName = '', lastName = '' }: AppointmentAttendee) => `${firstName} ${lastName[0] ?? ''}`;

/** Returns the names of the trainer or the attendees. */
const getPeople = ({ trainerName, attendents, isGroupAppointment }: AppointmentCalendarDetail) => {
  if (trainerName) return trainerName;
  const names = attendents.map(shortName);
  if (!names.length && !isGroupAppointment) return strings.appt.errorMissingClient;
  if (names.length > 2) return strings.calendar.attendees(names[0], names.length - 1);
  return names
    .map((name) => ` ${name}. `)
    .join('')
    .trim();
};

/**
 * Functions that build the texts of an appointment for rows and cards: its type and title, and the trainer or the attendees.
 */
export const appointmentTextBuilders = {
  title: ({ title, detail }: Pick<CalendarItem<'appointment'>, 'title' | 'detail'>) =>
    `${getAppointmentTypeText(detail, true)} ${title || '-'}`,
  subtitle: getPeople,
};

/** Adds an appointment's texts and icons to its calendar row. Returns other rows unchanged. */
export const prepareAppointmentTitle = (row: CalendarRow, getPicture: PictureRule, targetIcon?: number): CalendarRow =>
  row.type === CalendarItemType.Appointment
    ? {
        ...(row as ItemRow<'appointment'>),
        title: appointmentTextBuilders.title(row),
        subtitle: [appointmentTextBuilders.subtitle(row.detail)],
        icon: prepareSource({ source: getPicture(row.detail.eventCategory), resizeMode: 'contain' }),
        targetIcon: targetIcon === undefined ? undefined : prepareSource({ source: targetIcon, resizeMode: 'contain' }),
        label: getLabel(row),
      }
    : row;
