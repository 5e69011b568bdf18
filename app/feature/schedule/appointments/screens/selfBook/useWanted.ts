import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { getUserFullName, isVirtualAppointment } from '@/feature/schedule/appointments/rules';
import { findAppointmentType, getAppointment } from '@/feature/schedule/appointments/selectors';

/**
 * Returns the type, trainer and place of the booking. If an existing appointment is moved, its trainer and place stay the same.
 */
export const useWanted = (appointmentTypeID: number, editAppointmentID?: number) => {
  const profile = useAppSelector(User.profile);
  const booked = useAppSelector(getAppointment(editAppointmentID));
  const offered = useAppSelector(findAppointmentType(appointmentTypeID));
  const type = offered ?? booked?.appointmentType;
  const trainerID = booked?.userID ?? profile.trainerID;
  const knownIconUrl = useAppSelector((state) => (trainerID ? User.profileIconUrl(state, trainerID) : undefined));
  const place = booked ? booked.locationID : profile.locationID;
  return {
    type,
    trainerID,
    trainerName: booked?.organizer ? getUserFullName(booked.organizer) : profile.trainerName,
    trainerIconUrl: booked?.organizer?.profileIconUrl ?? knownIconUrl,
    locationID: type && isVirtualAppointment(type) ? null : (place ?? null),
  };
};
