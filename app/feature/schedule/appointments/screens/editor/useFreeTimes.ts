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
  /** Nothing while a place is still to be chosen, `null` where none is needed. */
  locationID?: number | null;
  startTime: string;
};

const { available, personalEvent } = AvailabilityStatus;
const shown: string[] = [available, personalEvent];

/**
 * The times of the day at which the appointment could begin, those included at which the trainer's personal calendar has
 * something else. They are known only for trainers who have connected theirs.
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
  // The add menu takes them along when it closes, which may be after the form has opened.
  const isGone = useAppSelector((state) => !getQmAvailableTimes(trainerID, place, typeID)(state));
  const { timeslots } = useAppSelector(getQMAvailableTimesByLocalDate(trainerID, place, typeID, startTime));

  const findConnection = useEffectEvent(() => {
    if (!isConnected && syncStatus === Status.Loading) dispatch(getGoogleCalendarConnection());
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: what is gone is loaded again
  useEffect(() => {
    if (isWanted) load(key);
  }, [isWanted, key, isGone]);

  return isWanted ? timeslots.filter(({ availabilityStatus }) => shown.includes(availabilityStatus)) : [];
};
