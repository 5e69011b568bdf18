import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { AppointmentSource } from '@/common/group/types';
import { people } from '@/common/testing/people';
import { type AppointmentType, EVENT_CATEGORY } from '@/feature/schedule/appointments/types';
import type { Seed } from '../business';
import { emblem } from '../portrait';
import { attendeeOf } from './appointments';
import { fileAddress } from './files';
import { addCredit } from './sessionCredits';

declare module '../business' {
  interface Business {
    /** The addresses of the images, by appointment type. */
    classPictures: Record<string, string>;
  }
}

const AHEAD = 70;

const makeType = (appointmentTypeID: number, name: string, duration: number, more: Partial<AppointmentType>) => ({
  appointmentTypeID,
  name,
  duration,
  isActive: true,
  isGroupAppointment: true,
  eventCategory: EVENT_CATEGORY.CLASS,
  appointmentSource: AppointmentSource.quillmoor,
  selfCancelHours: 2,
  ...more,
});
const strength = 4;
const mobility = makeType(9, 'Live mobility', 40, { numberOfAttendees: 20, actionInfo: { isVideoCall: true } });
const boxing = makeType(10, 'Boxing circuit', 50, { numberOfAttendees: 8, isPaidSession: true });
const bootCamp = makeType(11, 'Boot camp', 60, { numberOfAttendees: 5 });

const { sharedTrainer, groupInstructor, fullClient } = people;
const [sam, gina] = [sharedTrainer.profile.id, groupInstructor.profile.id];

/** Weekly classes. Weekdays start with 0 for Sunday. */
const weekly: {
  type: AppointmentType;
  trainerID: number;
  days: number[];
  time: [number, number];
  clients: number[];
}[] = [
  { type: mobility, trainerID: sam, days: [1, 3, 5], time: [19, 0], clients: [105, 108] },
  // On Thursdays, Clara has an appointment with her trainer until then.
  { type: mobility, trainerID: sam, days: [4], time: [18, 0], clients: [110] },
  { type: boxing, trainerID: gina, days: [2, 4], time: [12, 15], clients: [107, 113, 120] },
  { type: bootCamp, trainerID: gina, days: [6], time: [8, 0], clients: [102, 106, 111, 119, 126] },
];

export const seedClassOfferings: Seed = (business) => {
  const draw = (thing: string, colors: number) =>
    fileAddress(
      business.files.push({
        type: 'image/png',
        get content() {
          return emblem(thing, colors);
        },
        modified: Date.now(),
        data: { attachTo: 10, attachType: 'appointmentType' },
      }),
    );
  business.classPictures = {
    [strength]: draw('woman-lifting-weights-medium', 4),
    [mobility.appointmentTypeID]: draw('woman-in-lotus-position-light', 1),
    [boxing.appointmentTypeID]: draw('boxing-glove', 0),
  };
  business.appointmentTypes.push(mobility, boxing, bootCamp);
  addCredit(business, fullClient.profile.id, [Number(boxing.appointmentTypeID), 2]);

  let id = Math.max(...business.appointments.map((one) => one.id));
  const today = dayjs().startOf('day');
  for (let offset = 0; offset <= AHEAD; offset += 1) {
    const day = today.add(offset, 'day');
    for (const { type, trainerID, days, time, clients } of weekly) {
      if (!days.includes(day.day())) continue;
      const start = day.hour(time[0]).minute(time[1]);
      id += 1;
      business.appointments.push({
        id,
        userID: trainerID,
        startDate: convertToUtc(start),
        endDate: convertToUtc(start.add(type.duration, 'minute')),
        appointmentType: type,
        appointmentSource: AppointmentSource.quillmoor,
        eventCategory: type.eventCategory,
        attendents: clients.map((client) => attendeeOf(business, client)),
        actionInfo: type.actionInfo,
        locationID: type.actionInfo?.isVideoCall ? null : 1,
        notes: 'Bring water and a towel. Beginners are welcome: every exercise comes in an easier form.',
      });
    }
  }
};
