import { dayjs } from '@/common/dates/dayjs';
import type { ScreenParams } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import {
  buildXolCancelString,
  formatCancelPolicy,
} from '@/feature/schedule/appointments/components/booking/cancelPolicy';
import { buildTrainerKey, findTrainer } from '@/feature/schedule/appointments/components/booking/clubTrainer';
import { getUserFullName } from '@/feature/schedule/appointments/rules';
import { getAppointment, getAssociatedAppointment } from '@/feature/schedule/appointments/selectors';
import type { Appointment, AssociatedAppointment, ClubTrainer } from '@/feature/schedule/appointments/types';
import { getSelectedLocation } from '@/feature/schedule/classes/selectors';

/** The appointment type to book, with its trainer and club. */
export type WantedOfClub = {
  name: string;
  /** In minutes. */
  duration: number;
  level?: string;
  externalApplicationID: string;
  locationName: string;
  trainer?: ClubTrainer;
  cancelPolicy: string;
  /**
   * The appointment type as the club offers it, with its trainers and its terms. Missing if an existing appointment is moved.
   */
  offer?: AssociatedAppointment;
};

const getTrainer = ({ userID, organizer }: Appointment): ClubTrainer | undefined =>
  organizer?.externalID
    ? {
        trainerID: userID,
        externalTrainerID: organizer.externalID,
        name: getUserFullName(organizer),
        profileIconUrl: organizer.profileIconUrl,
      }
    : undefined;

const formatOfferPolicy = (offer: AssociatedAppointment) => {
  const { timeBeforeEventToAllowCancelationValue: value, timeBeforeEventToAllowCancelationUnit: unit } = offer;
  return value && unit ? buildXolCancelString(value, unit) : formatCancelPolicy();
};

/**
 * Returns the details of the booking, or `undefined` until the club's appointment types are loaded. If an existing appointment
 * is moved, its trainer and its club stay the same.
 */
export const useWantedOfClub = (slots: ScreenParams['SelectSlotScreen']): WantedOfClub | undefined => {
  const { externalAppointmentTypeID, eventLevelID, editAppointmentID } = slots;
  const booked = useAppSelector(getAppointment(editAppointmentID));
  const offer = useAppSelector(getAssociatedAppointment(externalAppointmentTypeID, eventLevelID));
  const club = useAppSelector(getSelectedLocation);
  const chosen = useAppSelector(
    ({ appointments }) => appointments.associatedAppointmentReducer.selectedTrainerForAppointment,
  );
  if (editAppointmentID) {
    const { appointmentType, startDate, endDate, locationName = '' } = booked ?? {};
    const externalApplicationID = appointmentType?.externalApplicationID ?? club?.externalApplicationID;
    if (!booked || !externalApplicationID) return undefined;
    return {
      name: appointmentType?.name ?? '',
      duration: dayjs(endDate).diff(startDate, 'minute'),
      externalApplicationID,
      locationName,
      trainer: getTrainer(booked),
      cancelPolicy: formatCancelPolicy(appointmentType?.selfCancelHours),
    };
  }
  if (!offer || !club) return undefined;
  const key = buildTrainerKey(club.externalApplicationID, externalAppointmentTypeID, eventLevelID);
  return {
    name: offer.name,
    duration: offer.duration,
    level: offer.eventLevelName,
    externalApplicationID: club.externalApplicationID,
    locationName: club.locationName,
    trainer: findTrainer(offer, chosen, key),
    cancelPolicy: formatOfferPolicy(offer),
    offer,
  };
};
