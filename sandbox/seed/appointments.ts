import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { AppointmentSource } from '@/common/group/types';
import { people } from '@/common/testing/people';
import { type Appointment, type AppointmentType, EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import type { Business, Seed } from '../business';

/** Appointments of the same series share `seriesID`. */
export type StoredAppointment = Appointment & { seriesID?: number };

declare module '../business' {
  interface Business {
    /** The appointments of all users. Times are in UTC. */
    appointments: StoredAppointment[];
    appointmentTypes: AppointmentType[];
    /** The times and locations at which each trainer works. */
    workingHours: Record<number, WorkingWeek>;
  }
}

/** Working hours in local time, by weekday, starting with Sunday. */
export type WorkingWeek = { locationID: number; from: number; to: number }[][];

/** The number of days with appointments in the past and in the future. */
const REACH = 370;

const makeType = (
  appointmentTypeID: number,
  name: string,
  duration: number,
  more: Partial<AppointmentType> = {},
): AppointmentType => ({
  appointmentTypeID,
  name,
  duration,
  isActive: true,
  isGroupAppointment: false,
  numberOfAttendees: 1,
  eventCategory: EVENT_CATEGORY.APPOINTMENT,
  appointmentSource: AppointmentSource.quillmoor,
  ...more,
});
const inGroup = { isGroupAppointment: true, numberOfAttendees: 12, eventCategory: EVENT_CATEGORY.CLASS };

const [training, checkIn, consultation, openGym, morningFlow] = [
  makeType(1, 'Personal training', 60, { isPaidSession: true, selfCancelHours: 24 }),
  makeType(2, 'Video check-in', 30, { actionInfo: { isVideoCall: true }, selfCancelHours: 1 }),
  makeType(3, 'Consultation', 45),
  makeType(4, 'Small group strength', 60, inGroup),
  makeType(5, 'Morning flow', 50, { ...inGroup, appointmentSource: AppointmentSource.xol }),
];
const phoneCall = makeType(6, 'Phone consultation', 15, { isPrivate: true, actionInfo: { isPhoneCall: true } });
const deletedType = makeType(7, 'Posture analysis', 30, { isActive: false });
const introduction = makeType(8, 'Introduction', 30, { eventCategory: EVENT_CATEGORY.EXTERNAL_BOOKING });

type Slot = [time: string, type: AppointmentType, attendees: number[]];
const {
  owner,
  administrator,
  manager,
  sharedTrainer,
  trainer,
  groupInstructor,
  fullClient,
  basicClient,
  clubClient,
  prospect,
} = people;
const [clara, ben, mia, paul] = [fullClient, basicClient, clubClient, prospect].map(({ profile }) => profile.id);

/** Appointments by weekday, starting with Sunday. */
const weeks: { trainerID: number; days: Slot[][] }[] = [
  {
    trainerID: trainer.profile.id,
    days: [
      [],
      [
        ['07:30', training, [102]],
        ['12:00', checkIn, [105]],
        ['17:00', training, [106]],
      ],
      [
        ['09:00', consultation, [103]],
        ['18:00', openGym, [102, 103, 106, 111, 113]],
      ],
      [
        ['07:30', training, [111]],
        ['16:30', training, [119]],
      ],
      [
        ['08:00', training, [113]],
        ['17:30', training, [clara]],
      ],
      [
        ['10:00', checkIn, [108]],
        ['13:00', consultation, [ben]],
      ],
      [['09:30', openGym, [clara, ben, 105, 108, 119]]],
    ],
  },
  {
    trainerID: sharedTrainer.profile.id,
    days: [[], [['08:00', training, [107]]], [], [['11:00', training, [110]]], [], [['15:00', checkIn, [120]]], []],
  },
  {
    trainerID: owner.profile.id,
    days: [
      [],
      [],
      [['10:00', training, [117]]],
      [],
      [['10:00', training, [122]]],
      [['09:00', consultation, [117]]],
      [],
    ],
  },
  {
    trainerID: administrator.profile.id,
    days: [[], [['18:00', training, [123]]], [], [], [['12:30', checkIn, [123]]], [], []],
  },
  {
    trainerID: manager.profile.id,
    days: [[], [], [['09:30', training, [125]]], [['16:00', training, [114]]], [], [['11:30', checkIn, [125]]], []],
  },
  {
    trainerID: groupInstructor.profile.id,
    days: [
      [],
      [['06:30', openGym, [105, 110, 113, 120]]],
      [],
      [['18:30', openGym, [107, 114, 123, 125, 128]]],
      [],
      [['06:30', openGym, [105, 113, 115, 126]]],
      [],
    ],
  },
  /** An instructor of the club, who has no account in the app. */
  {
    trainerID: 900,
    days: [[], [], [['08:15', morningFlow, [mia, paul]]], [], [], [['08:15', morningFlow, [mia]]], []],
  },
];

const day = (locationID: number, ...hours: [from: number, to: number][]) =>
  hours.map(([from, to]) => ({ locationID, from, to }));
const [elmStreet, riverside] = [1, 4];
const usualWeek: WorkingWeek = [
  [],
  ...Array.from({ length: 5 }, () => day(elmStreet, [9, 13], [14, 18])),
  day(elmStreet, [10, 13]),
];
/** On Wednesdays and Fridays, Tara starts at the riverside. */
const taraWeek: WorkingWeek = [
  [],
  day(elmStreet, [7, 12], [15, 19]),
  day(elmStreet, [8, 12], [13, 17]),
  [...day(riverside, [7, 12]), ...day(elmStreet, [14, 18])],
  day(elmStreet, [8, 13], [15, 19.5]),
  [...day(riverside, [8, 11]), ...day(elmStreet, [12, 17])],
  day(elmStreet, [9, 13]),
];

export const attendeeOf = (business: Business, userID: number) => {
  const { firstName, lastName, profileIconUrl } = business.profiles[userID] ?? {};
  return { userID, firstName, lastName, profileIconUrl };
};

const isClientOn = (business: Business, userID: number, day: string) =>
  (business.profiles[userID]?.setup?.joinedDate ?? '') <= day;

export const seedAppointments: Seed = (business) => {
  business.appointmentTypes = [
    training,
    checkIn,
    consultation,
    openGym,
    morningFlow,
    phoneCall,
    deletedType,
    introduction,
  ];
  business.workingHours = Object.fromEntries(
    Object.values(business.profiles)
      .filter(({ type }) => type === 'trainer')
      .map(({ id }) => [id, structuredClone(id === trainer.profile.id ? taraWeek : usualWeek)]),
  );
  business.appointments = [];
  const today = dayjs().startOf('day');
  for (let offset = -REACH; offset <= REACH; offset += 1) {
    const date = today.add(offset, 'day');
    for (const { trainerID, days } of weeks) {
      for (const [time, appointmentType, attendees] of days[date.day()]) {
        const [hour, minute] = time.split(':').map(Number);
        const start = date.hour(hour).minute(minute);
        const startDate = convertToUtc(start);
        const present = attendees.filter((userID) => isClientOn(business, userID, startDate));
        if (!present.length) continue;
        business.appointments.push({
          id: 7001 + business.appointments.length,
          userID: trainerID,
          startDate,
          endDate: convertToUtc(start.add(appointmentType.duration, 'minute')),
          appointmentType,
          appointmentSource: appointmentType.appointmentSource ?? AppointmentSource.quillmoor,
          eventCategory: appointmentType.eventCategory,
          attendents: present.map((userID) => attendeeOf(business, userID)),
          actionInfo: appointmentType.actionInfo,
          locationID: appointmentType.actionInfo?.isVideoCall ? null : 1,
          ...(appointmentType === openGym && { isRecurring: true, seriesID: trainerID * 10 + date.day() }),
        });
      }
    }
  }
  // An appointment that was booked on the business's web site, by a client without an account in the app.
  const tuesday = today.day(2).hour(15);
  for (let week = 1; week <= 6; week += 1) {
    const start = tuesday.add(week, 'week');
    business.appointments.push({
      id: 7001 + business.appointments.length,
      userID: trainer.profile.id,
      startDate: convertToUtc(start),
      endDate: convertToUtc(start.add(introduction.duration, 'minute')),
      appointmentType: introduction,
      appointmentSource: AppointmentSource.quillmoor,
      eventCategory: introduction.eventCategory,
      attendents: [{ externalID: `W${week}`, firstName: 'Lena', lastName: 'Marsh' }],
      locationID: 1,
    });
  }
};
