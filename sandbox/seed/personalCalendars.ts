import { people } from '@/common/testing/people';
import type { Business, Seed } from '../business';

/** Local hours on a weekday. 0 is Sunday. */
type Event = { day: number; from: number; to: number };

declare module '../business' {
  interface Business {
    /** The connected calendars of trainers, with weekly events during which they aren't available. */
    personalCalendars: Record<number, { id: string; events: Event[] } | undefined>;
  }
}

export const seedPersonalCalendars: Seed = (business: Business) => {
  business.personalCalendars = {
    [people.trainer.profile.id]: {
      id: 'PC-5',
      events: [
        { day: 2, from: 10, to: 11 },
        { day: 4, from: 15, to: 16 },
      ],
    },
  };
};
