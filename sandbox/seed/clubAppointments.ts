/*
 * Sets up the clubs' side of the schedule: the connected locations, their trainers with working
 * hours, and the types of appointments that members can book. The trainers are built first,
 * because the appointment types refer to them, and their pictures go into the shared list of
 * files. The locations and the list of files must exist beforehand. The seed of the classes loops
 * over the connected locations, so it has to run after this one.
 */
import { AppointmentSource } from '@/common/group/types';
import { people } from '@/common/testing/people';
import {
  type Appointment,
  type AppointmentAttendee,
  type AssociatedAppointment,
  type ClubTrainer,
  EVENT_CATEGORY,
} from '@/feature/schedule/appointments/types';
import type { ConnectedLocation } from '@/feature/schedule/classes/types';
import type { Seed } from '../business';
import { emblem, portrait } from '../portrait';
import { fileAddress } from './files';

/** Working hours in one club. Weekdays start with 0 for Sunday. */
type Shift = { club: string; days: number[]; from: number; to: number };

declare module '../business' {
  interface Business {
    connectedLocations: ConnectedLocation[];
    clubTrainers: (ClubTrainer & { shifts: Shift[] })[];
    /** The appointment types that members can book in the clubs. `sessions` contains the paid sessions by user id. */
    clubAppointmentTypes: (AssociatedAppointment & { clubs: string[]; sessions: Record<number, number> })[];
  }
}

/**
 * These ids must equal `HC-` plus the number of the club, as built in the seed below. The
 * timetable of the classes uses them as keys, and a club without a matching key gets the timetable
 * of the smaller clubs.
 */
export const [eastPier, oldTown] = ['HC-771', 'HC-772'];

/**
 * The position determines the id: Nora is 900, Ivo 901 and Ruth 902. The classes refer to these
 * numbers, so a new trainer belongs at the end.
 */
const trainers: [name: string, face: string, shifts: Shift[]][] = [
  ['Nora Vale', 'woman-curly-hair-light', [{ club: eastPier, days: [1, 2, 3, 4, 5], from: 9, to: 14 }]],
  [
    'Ivo Castell',
    'man-beard-medium',
    [
      { club: eastPier, days: [1, 3, 5, 6], from: 12, to: 20 },
      { club: oldTown, days: [2, 4], from: 8, to: 16 },
    ],
  ],
  ['Ruth Amberly', 'woman-white-hair-light', [{ club: oldTown, days: [1, 2, 3, 4, 5, 6], from: 7, to: 13 }]],
];

const terms =
  'Please arrive ten minutes early, in sports clothes. Sessions that are cancelled too late, or missed, count as taken. Tell your trainer before the start about injuries and about medicines that you take.';

/** Members without the app, who are known only in the club's own system. They attend all its classes. */
const strangers: AppointmentAttendee[] = [
  { externalID: 'M4410', firstName: 'Otto', lastName: 'Lindqvist' },
  { externalID: 'M4527', firstName: 'Priya', lastName: 'Raman' },
];
/**
 * Both conditions must hold, so appointments from other sources and club appointments that aren't
 * classes give an empty list. The classes share one array, so callers mustn't change it.
 */
export const unsyncedOf = ({ appointmentSource, eventCategory }: Appointment) =>
  appointmentSource === AppointmentSource.xol && eventCategory === EVENT_CATEGORY.CLASS ? strangers : [];

export const seedClubAppointments: Seed = (business) => {
  business.connectedLocations = business.locations
    .filter(({ clubNo }) => clubNo && clubNo < 800)
    .map(({ id, name, clubNo }) => ({ externalApplicationID: `HC-${clubNo}`, locationID: id, locationName: name }));
  business.clubTrainers = trainers.map(([name, face, shifts], index) => {
    const trainerID = 900 + index;
    business.files.push({
      type: 'image/png',
      // As a getter, this draws the portrait when the content is read, not during seeding. Copying
      // the object with a spread would read it at once.
      get content() {
        return portrait(face, trainerID);
      },
      modified: Date.now(),
      data: { attachTo: trainerID, attachType: 'profileIcon' },
    });
    // The address takes the position counted from 1, which is the length right after the push.
    // Adding another file in between would give the trainer the wrong picture.
    const profileIconUrl = fileAddress(business.files.length);
    return { trainerID, externalTrainerID: `T${trainerID}`, name, profileIconUrl, shifts };
  });
  // The shifts are left out here, so the appointment types list the trainers without their working
  // hours. The names rely on the order of the table above.
  const [nora, ivo, ruth] = business.clubTrainers.map(({ shifts: _, ...trainer }) => trainer);
  const member = people.clubClient.profile.id;
  // The id of a type together with its level identifies what a purchase pays for: 'PT60' with
  // level '2' is the same pair that the clubs' services and plans use. A changed id must be
  // changed there too.
  business.clubAppointmentTypes = [
    {
      externalAppointmentTypeID: 'PT60',
      eventLevelID: '2',
      eventLevelName: 'Master trainer',
      name: 'Personal training',
      duration: 60,
      imageUrl: fileAddress(
        business.files.push({
          type: 'image/png',
          get content() {
            return emblem('person-lifting-weights-medium', 1);
          },
          modified: Date.now(),
          data: { attachTo: 20, attachType: 'appointmentType' },
        }),
      ),
      termsAndConditions: terms,
      timeBeforeEventToAllowCancelationValue: 1,
      timeBeforeEventToAllowCancelationUnit: 'days',
      trainers: [nora, ivo, ruth],
      customCategories: [{ categoryId: 1 }],
      clubs: [eastPier, oldTown],
      sessions: { [member]: 3 },
    },
    {
      externalAppointmentTypeID: 'FIT30',
      eventLevelID: '1',
      eventLevelName: 'Trainer',
      name: 'Fitness check',
      duration: 30,
      isFree: true,
      timeBeforeEventToAllowCancelationValue: 2,
      timeBeforeEventToAllowCancelationUnit: 'hours',
      trainers: [nora],
      clubs: [eastPier],
      sessions: {},
    },
    {
      externalAppointmentTypeID: 'MAS45',
      eventLevelID: '1',
      eventLevelName: 'Therapist',
      name: 'Sports massage',
      duration: 45,
      termsAndConditions: terms,
      trainers: [ivo, ruth],
      customCategories: [{ categoryId: 2 }],
      clubs: [eastPier, oldTown],
      sessions: {},
    },
  ];
};
