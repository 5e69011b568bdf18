/*
 * Describes the pictures of the appointment screens and their reimagined variant. Plain entries
 * give a glyph with its size and colours, backdrop supplies the two wide images, and draw turns
 * Phosphor icon names into pictures. The results of draw are spread into the same table, so a name
 * repeated further down would silently replace the earlier entry.
 */
import { draw } from '../phosphor';
import { backdrop } from '../scene';
import type { PictureTable } from '../types';

/**
 * Small grey glyph for the day, time and place of a booking.
 */
const detail = (glyph: string) => ({ glyph, size: 18, color: '#636B74', fill: 1 });

/** Fills the top of an appointment's screen. */
const kind = (glyph: string, color: string) => ({
  glyph,
  size: 120,
  color: '#FFFFFF',
  on: { shape: 'circle' as const, color },
  fill: 0.45,
});

/**
 * The icon addClient has a draw call of its own because it passes 95 as a second argument, which
 * the longer lists leave out. The literal 'circle' in booked needs no const assertion, since
 * satisfies gives it a type to match, whereas kind has no such context and would widen shape to
 * string.
 */
export default {
  appointments: {
    backdrop: backdrop('person-lifting-weights'),
    classBackdrop: backdrop('person-in-lotus-position'),
    booked: {
      glyph: 'solid/calendar-check',
      size: 72,
      color: '#FFFFFF',
      on: { shape: 'circle', color: '#1E9E6A' },
      fill: 0.45,
    },
    bookedDay: detail('regular/calendar'),
    bookedTime: detail('regular/clock'),
    bookedPlace: detail('solid/location-dot'),
    'scheduled-apptSession': kind('solid/calendar-day', '#B5530A'),
    'scheduled-classSession': kind('solid/people-group', '#357BCE'),
    externalEvent: kind('solid/calendar-plus', '#6B4FA0'),
    icDayscheckmark: { glyph: 'solid/check', size: 18 },
    icCheckedIn: {
      glyph: 'solid/check',
      size: 20,
      color: '#FFFFFF',
      on: { shape: 'circle', color: '#1E9E6A' },
      fill: 0.6,
    },
    ...draw({ addClient: 'user-plus' }, 95),
    ...draw({
      outlinedVideoCall: 'video-camera',
      inPerson: 'handshake',
      phone: 'phone',
      virtual: 'video-camera-fill',
      paidSession: 'coins-fill',
      selfBooking: 'hand-tap-fill',
      time: 'clock',
      sessionBalance: 'ticket',
    }),
  },
  appointmentsReimagine: draw({
    down_arrow: 'caret-down-bold',
    right_arrow: 'caret-right-bold',
    calendar: 'calendar-dots-fill',
    calendar_outlined: 'calendar-dots',
    close: 'x-bold',
    closeButton: 'x-circle-fill',
    location: 'map-pin',
    trainer: 'user-circle-gear',
    timeSlot: 'clock-countdown',
    icProfile: 'user-circle-fill',
  }),
} satisfies PictureTable;
