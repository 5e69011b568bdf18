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
  /** How many hours before the start members may still cancel by themselves. Without them, until the start. */
  cancelHours?: number;
};

export type Waitlist = {
  places: number;
  /** Members without the app. */
  others: number;
  entries: { id: string; userID: number }[];
};

/** One date of a class. Who has booked it stands in its appointment, which the calendars of the members share. */
export type StoredClass = {
  externalID: string;
  externalApplicationID: string;
  name: string;
  type: ClassType;
  level?: { id: string; name: string };
  trainerID?: number;
  room?: string;
  /** In UTC. */
  startDate: string;
  endDate: string;
  startBookingTimeDate: string;
  stopBookingTimeDate: string;
  places: number;
  /** How many are booked who don't have the app. */
  others: number;
  waitlist?: Waitlist;
  appointmentID?: number;
};

declare module '../business' {
  interface Business {
    /** Of all clubs, in the order of their starts. */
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
    /** No membership includes it: members pay by the class. */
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
  /** Weekdays, from Sunday; every day without them. */
  on?: number[];
  /** How many days before its start it can be booked. */
  opens?: number;
  waitlist?: Omit<Waitlist, 'entries'>;
};

const [nora, ivo, ruth] = [900, 901, 902];
const short = { places: 10, others: 2 };

/** Every state of a class is there on every day. */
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
    // Mia and Paul come to this one regularly: their calendars have had it all along.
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
    // Whoever can't pay for it in the app is told so without being led to a service: it has no level.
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
/** The smaller clubs share a timetable. */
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

/** There are hundreds of classes, and each test begins with all of them: the date library would take longer than the rest. */
const toUtc = (time: Date, minutes = 0) =>
  new Date(time.getTime() + minutes * 60_000).toISOString().slice(0, 19).replace('T', ' ');

/** The class of this name that takes place so many days from today. */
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
  // Tomorrow's is full with Paul, and Mia is told as soon as he cancels.
  const ride = findClass(business, 'Rhythm Ride', 1);
  ride.others -= 1;
  takePlace(business, ride, paul);
  wait(ride, mia);
  // Here a place has become free for her, though nobody else can wait for one.
  const yin = findClass(business, 'Candlelight Yin', 2);
  yin.others -= 1;
  if (yin.waitlist) yin.waitlist.others -= 1;
  wait(yin, mia);
};
