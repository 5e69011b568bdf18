import {
  APPOINTMENT_AVAILABILITY_PICKER_MODE,
  type QMAvailabilityData,
  type Reschedule,
} from '@/feature/schedule/addMenu/types';
import type { LibraryView } from '@/feature/training/workoutLibrary/types';

const fieldOf = (data: object | undefined, name: string) => (data as Record<string, unknown> | undefined)?.[name];

type WorkoutData = { userProgramID: number | null };
export const isWorkoutDataType = (data?: object): data is WorkoutData => data !== undefined && 'userProgramID' in data;

type LibraryData = { workoutType: LibraryView };
export const isLibraryData = (data?: object): data is LibraryData => data !== undefined && 'workoutType' in data;

// Ids of appointment types are strings in the club system, and numbers in the business's own.
type AppointmentMenuData = { appointmentTypeID: string; forceClose?: boolean };
export const isAppointmentMenuData = (data?: object): data is AppointmentMenuData =>
  typeof fieldOf(data, 'appointmentTypeID') === 'string';

export type AvailabilityData = Reschedule & {
  appointmentTypeID: string;
  levelID: string;
  initTrainerID?: string;
  selfCancelHours?: number;
};
export const isAppointmentAvailabilityPickerData = (data?: object): data is AvailabilityData =>
  typeof fieldOf(data, 'appointmentTypeID') === 'string';

export const isQMAppointmentAvailabilityPickerData = (data?: object): data is QMAvailabilityData =>
  typeof fieldOf(data, 'appointmentTypeID') === 'number';

/** Tells whether the page moves an existing appointment. Such an appointment stays at its club. */
export const isRescheduling = (data?: object) =>
  fieldOf(data, 'mode') === APPOINTMENT_AVAILABILITY_PICKER_MODE.RESCHEDULE_EXISTING;

type TrainerPickerData = { appointmentTypeID: string; levelID: string };
export const isTrainerPickerDataType = (data?: object): data is TrainerPickerData =>
  data !== undefined && 'appointmentTypeID' in data && 'levelID' in data;

type SelfBookData = { trainerID: number; clientID: number; locationID: number | null; appointmentTypeID: number };
/**
 * Tells whether all data for the booking is known. `locationID` is `null` for a video call, and `undefined` if the place isn't
 * known.
 */
export const isValidSelfBookData = (
  data: {
    [Key in keyof SelfBookData]?: SelfBookData[Key] | null;
  },
): data is SelfBookData =>
  [data.trainerID, data.clientID, data.appointmentTypeID].every((id) => typeof id === 'number') &&
  (data.locationID === null || typeof data.locationID === 'number');
