import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { getAppointmentAvailableTime, getGoogleCalendarConnection } from '@/feature/schedule/appointments/actions';
import { getStartOfDayUTC, getStartOfNextDayUTC } from '@/feature/schedule/appointments/dates';
import {
  getCalendarSyncConnection,
  getCalendarSyncStatus,
  getQMAvailableTimesByLocalDate,
  getQmAvailableTimes,
} from '@/feature/schedule/appointments/selectors';
import { AvailabilityStatus } from '@/feature/schedule/appointments/types';

type Wanted = {
  trainerID: number;
  appointmentTypeID?: number | string;
  /** `undefined` until a location is selected. `null` if the appointment needs no location. */
  locationID?: number | null;
  startTime: string;
};

const { available, personalEvent } = AvailabilityStatus;
const shown: string[] = [available, personalEvent];

/**
 * Returns the possible start times of the day. They include times at which the trainer's personal calendar has an event,
 * because the trainer can still choose these. The list is empty for trainers who haven't connected a calendar.
 */
export const useFreeTimes = ({ trainerID, appointmentTypeID, locationID, startTime }: Wanted) => {
  const dispatch = useDispatch();
  const ownID = useAppSelector((state) => User.id(state, true));
  const isConnected = useAppSelector(getCalendarSyncConnection);
  const syncStatus = useAppSelector(getCalendarSyncStatus);
  const typeID = Number(appointmentTypeID);
  const isWanted = isConnected && trainerID === ownID && Boolean(typeID) && locationID !== undefined;
  const place = locationID ?? null;
  const day = getStartOfDayUTC(startTime);
  // Closing the add menu clears the free times, sometimes after this form has opened. The form then loads them again.
  const isGone = useAppSelector((state) => !getQmAvailableTimes(trainerID, place, typeID)(state));
  const { timeslots } = useAppSelector(getQMAvailableTimesByLocalDate(trainerID, place, typeID, startTime));

  const findConnection = useEffectEvent(() => {
    if (!isConnected && syncStatus !== Status.Success) dispatch(getGoogleCalendarConnection());
  });
  useEffect(() => findConnection(), []);

  const asked = useRef('');
  const load = useEffectEvent((key: string) => {
    if (key === asked.current && !isGone) return;
    asked.current = key;
    const endTime = getStartOfNextDayUTC(startTime);
    const request = { trainerID, locationID: place, appointmentTypeID: typeID, startTime: day, endTime };
    dispatch(getAppointmentAvailableTime(request));
  });
  const key = [place, typeID, day].join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads cleared free times again
  useEffect(() => {
    if (isWanted) load(key);
  }, [isWanted, key, isGone]);

  return isWanted ? timeslots.filter(({ availabilityStatus }) => shown.includes(availabilityStatus)) : [];
};
