import type { TimeOfDay } from '@/feature/schedule/classes/types';

type Named = { name: string; title: string };

/** The texts for each time of day. The server selects the matching classes, and may send values that aren't in this list. */
export const timesOfDay: Record<TimeOfDay, Named> = {
  morning: { name: 'Morning', title: 'Morning 1:00 AM - 10:59 AM' },
  midDay: { name: 'Mid-day', title: 'Mid-day 11:00 AM - 2:59 PM' },
  evening: { name: 'Evening', title: 'Evening 3:00 PM - 11:00 PM' },
};

export const timesOfDayReimagine: Record<TimeOfDay, Named> = {
  morning: { name: 'Morning', title: '1:00am - 10:59am' },
  midDay: { name: 'Afternoon', title: '11:00am - 2:59pm' },
  evening: { name: 'Evening', title: '3:00pm - 11:00pm' },
};
