import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import type { Appointment } from '@/feature/schedule/appointments/types';
import type { Business, Seed } from '../business';
import { takePlace, wait } from '../classBooking';
import { emblem } from '../portrait';
import { eastPier, oldTown } from './clubAppointments';
import { fileAddress } from './files';

export type ClassType = {
  id: string;
  name: string;
  minutes: number;
  imageUrl?: string;
  terms?: string;
  /** The number of hours before the start until which members can cancel. Without it, they can cancel until the start. */
  cancelHours?: number;
};

export type Waitlist = {
  places: number;
  /** The number of waiting members without the app. */
  others: number;
  entries: { id: string; userID: number }[];
};

/** One date of a class. Its bookings are in the appointment that its members share. */
export type StoredClass = {
  externalID: string;
  externalApplicationID: string;
  name: string;
  type: ClassType;
  level?: { id: string; name: string };
  trainerID?: number;
  room?: string;
  /** The times are in UTC. */
  startDate: string;
  endDate: string;
  startBookingTimeDate: string;
  stopBookingTimeDate: string;
  places: number;
  /** The number of booked members without the app. */
  others: number;
  waitlist?: Waitlist;
  appointmentID?: number;
};

declare module '../business' {
  interface Business {
    /** The classes of all clubs, in the order of their start. */
    classes: StoredClass[];
  }
}

const [PAST, AHEAD] = [14, 35];

const everybody = { id: '3', name: 'All levels' };
const beginners = { id: '1', name: 'Beginners' };
const advanced = { id: '2', name: 'Advanced' };

const terms =
  'Please be there ten minutes before the start: your place goes to the waitlist when the class begins. Whoever misses three classes in a month without cancelling can’t book by app for a week. Bring a towel, and tell the instructor about injuries.';

const makeTypes = (business: Business) => {
  const draw = (thing: string, colors: number) =>
    fileAddress(
      business.files.push({
        type: 'image/png',
        get content() {
          return emblem(thing, colors);
        },
        modified: Date.now(),
        data: { attachTo: 20, attachType: 'eventType' },
      }),
    );
  return {
    yoga: { id: 'YOG', name: 'Yoga', minutes: 60, terms, imageUrl: draw('person-in-lotus-position-medium', 1) },
    cycling: { id: 'CYC', name: 'Indoor cycling', minutes: 45, terms, imageUrl: draw('person-biking-light', 0) },
    water: { id: 'AQU', name: 'Water', minutes: 45, imageUrl: draw('woman-swimming-medium', 5) },
    strength: { id: 'STR', name: 'Strength', minutes: 30, terms, cancelHours: 12 },
    boxing: { id: 'BOX', name: 'Boxing', minutes: 50, terms, imageUrl: draw('boxing-glove', 3) },
    dance: { id: 'DAN', name: 'Dance', minutes: 55, imageUrl: draw('woman-dancing-medium-dark', 2) },
    /** Not included in any membership: members pay for each class. */
    pilates: { id: 'PIL50', name: 'Reformer Pilates', minutes: 50, terms },
  } satisfies Record<string, ClassType>;
};

type Slot = {
  time: string;
  name: string;
  type: keyof ReturnType<typeof makeTypes>;
  trainerID?: number;
  places: number;
  others: number;
  level?: StoredClass['level'];
  room?: string;
  /** Weekdays, starting with 0 for Sunday. Without it, the class takes place every day. */
  on?: number[];
  /** The number of days before the start at which booking opens. */
  opens?: number;
  waitlist?: Omit<Waitlist, 'entries'>;
};

const [nora, ivo, ruth] = [900, 901, 902];
const short = { places: 10, others: 2 };

/** Each day has a class in each possible state. */
const timetable: Record<string, Slot[]> = {
  [eastPier]: [
    {
      time: '06:30',
      name: 'Sunrise Vinyasa',
      type: 'yoga',
      trainerID: nora,
      places: 20,
      others: 9,
      level: everybody,
      room: 'Studio 1',
    },
    // Mia and Paul come regularly, so this class is already in their calendars.
    {
      time: '08:15',
      name: 'Morning flow',
      type: 'yoga',
      trainerID: nora,
      places: 12,
      others: 2,
      level: everybody,
      room: 'Studio 1',
      on: [2, 5],
    },
    {
      time: '09:00',
      name: 'Aqua Fit',
      type: 'water',
      trainerID: ruth,
      places: 24,
      others: 11,
      level: beginners,
      room: 'Pool',
    },
    {
      time: '12:15',
      name: 'Express Strength',
      type: 'strength',
      trainerID: ivo,
      places: 12,
      others: 11,
      level: advanced,
      room: 'Gym floor',
      opens: 1,
    },
    {
      time: '17:30',
      name: 'Rhythm Ride',
      type: 'cycling',
      trainerID: ivo,
      places: 16,
      others: 16,
      level: everybody,
      room: 'Cycling room',
      waitlist: short,
    },
    {
      time: '18:00',
      name: 'Boxing Basics',
      type: 'boxing',
      trainerID: ruth,
      places: 10,
      others: 10,
      level: beginners,
      room: 'Studio 2',
    },
    {
      time: '18:45',
      name: 'Reformer Pilates',
      type: 'pilates',
      trainerID: nora,
      places: 8,
      others: 3,
      level: { id: '1', name: 'Small group' },
      room: 'Studio 3',
    },
    { time: '19:30', name: 'Latin Dance', type: 'dance', places: 25, others: 4, level: everybody, room: 'Studio 1' },
    {
      time: '20:00',
      name: 'Candlelight Yin',
      type: 'yoga',
      trainerID: nora,
      places: 14,
      others: 14,
      level: everybody,
      room: 'Studio 2',
      waitlist: { places: 6, others: 6 },
    },
    { time: '23:30', name: 'Midnight Stretch', type: 'yoga', trainerID: ivo, places: 20, others: 5, room: 'Studio 1' },
  ],
  [oldTown]: [
    {
      time: '07:00',
      name: 'Early Ride',
      type: 'cycling',
      trainerID: ruth,
      places: 14,
      others: 6,
      level: everybody,
      room: 'Cellar',
    },
    {
      time: '10:30',
      name: 'Gentle Yoga',
      type: 'yoga',
      trainerID: ruth,
      places: 16,
      others: 8,
      level: beginners,
      room: 'Hall',
    },
    // This class has no level, so the app can't offer a service to pay for it.
    { time: '13:00', name: 'Reformer Taster', type: 'pilates', trainerID: ivo, places: 6, others: 1, room: 'Loft' },
    {
      time: '18:30',
      name: 'Boxing Circuit',
      type: 'boxing',
      trainerID: ivo,
      places: 12,
      others: 7,
      level: advanced,
      room: 'Hall',
      waitlist: short,
    },
  ],
};
/** The timetable of the smaller clubs. */
const elsewhere: Slot[] = [
  {
    time: '08:00',
    name: 'Wake-up Yoga',
    type: 'yoga',
    trainerID: ruth,
    places: 15,
    others: 5,
    level: everybody,
    on: [1, 3, 5, 6],
  },
  {
    time: '18:00',
    name: 'After-work Ride',
    type: 'cycling',
    trainerID: ivo,
    places: 15,
    others: 9,
    level: everybody,
    on: [1, 2, 4],
  },
];

const { clubClient, prospect } = people;
const MORNING_FLOW = 5;

/** Formats a time in UTC. Each test generates hundreds of classes, and dayjs would be too slow. */
const toUtc = (time: Date, minutes = 0) =>
  new Date(time.getTime() + minutes * 60_000).toISOString().slice(0, 19).replace('T', ' ');

/** Returns the class with this name that takes place in the given number of days. */
export const findClass = ({ classes }: Business, name: string, days: number) => {
  const day = dayjs().add(days, 'day');
  const found = classes.find((one) => one.name === name && dayjs.utc(one.startDate).local().isSame(day, 'day'));
  if (!found) throw new Error(`There is no ${name} in ${days} days`);
  return found;
};

export const seedClasses: Seed = (business) => {
  const types = makeTypes(business);
  const today = new Date();
  business.classes = [];
  const regular = new Map<string, Appointment>(
    business.appointments
      .filter(({ appointmentType }) => appointmentType?.appointmentTypeID === MORNING_FLOW)
      .map((one) => [one.startDate, one]),
  );
  for (let offset = -PAST; offset <= AHEAD; offset += 1) {
    const date = today.getDate() + offset;
    const weekday = new Date(today.getFullYear(), today.getMonth(), date).getDay();
    for (const { externalApplicationID } of business.connectedLocations) {
      for (const slot of timetable[externalApplicationID] ?? elsewhere) {
        const { time, type: key, on, opens = 14, waitlist, ...rest } = slot;
        if (on && !on.includes(weekday)) continue;
        const [hour, minute] = time.split(':').map(Number);
        const start = new Date(today.getFullYear(), today.getMonth(), date, hour, minute);
        const type: ClassType = types[key];
        const startDate = toUtc(start);
        const appointment = slot.name === 'Morning flow' ? regular.get(startDate) : undefined;
        business.classes.push({
          ...rest,
          externalID: String(440_001 + business.classes.length),
          externalApplicationID,
          type,
          startDate,
          endDate: appointment?.endDate ?? toUtc(start, type.minutes),
          startBookingTimeDate: toUtc(start, -opens * 24 * 60),
          stopBookingTimeDate: startDate,
          waitlist: waitlist && { ...waitlist, entries: [] },
          appointmentID: appointment?.id,
        });
      }
    }
  }
  business.classes.sort((one, other) => (one.startDate < other.startDate ? -1 : 1));

  const [mia, paul] = [clubClient.profile.id, prospect.profile.id];
  // Paul has the last place in tomorrow's class. If he cancels, Mia is notified.
  const ride = findClass(business, 'Rhythm Ride', 1);
  ride.others -= 1;
  takePlace(business, ride, paul);
  wait(ride, mia);
  // A place has become free for Mia, although the waiting list is full for others.
  const yin = findClass(business, 'Candlelight Yin', 2);
  yin.others -= 1;
  if (yin.waitlist) yin.waitlist.others -= 1;
  wait(yin, mia);
};
