import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';
import * as Group from '@/common/group/selectors';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { RefusalCode } from '@/core/server/refusalCodes';
import { useAppSelector } from '@/core/store/select';
import { getAppointmentAvailableTime } from '@/feature/schedule/appointments/actions';
import { NOT_CONFIRMED } from '@/feature/schedule/appointments/availability';
import { getBookingWindow } from '@/feature/schedule/appointments/dates';
import {
  getQMAvailabilityStatus,
  getQMAvailableTimesByLocalDate,
  getQmAvailableDates,
} from '@/feature/schedule/appointments/selectors';
import type { AvailabilityKey } from '@/feature/schedule/appointments/types';
import { appState } from '@/platform/appState/appState';

/** Returns a trainer's free times on a day, and all days with free times on which clients may book. */
export const useFreeTimes = (
  { trainerID, locationID, appointmentTypeID }: Partial<AvailabilityKey> & Pick<AvailabilityKey, 'appointmentTypeID'>,
  date: string,
) => {
  const dispatch = useDispatch();
  const clientID = useAppSelector(User.id);
  const maxDays = useAppSelector((state) => Group.settings(state)?.settings?.selfBookingWindowMaxDays ?? 0);
  const { status, errorCode = 0 } = useAppSelector(getQMAvailabilityStatus);
  const canAsk = trainerID !== undefined && locationID !== undefined;
  return {
    ...useAppSelector(getQMAvailableTimesByLocalDate(trainerID, locationID, appointmentTypeID, date)),
    dates: useAppSelector(getQmAvailableDates(trainerID, locationID, appointmentTypeID)),
    isLoading: canAsk && status === Status.Loading,
    /** The code of the last request's error. 0 if there was no response. */
    errorCode: status === Status.Error ? errorCode : undefined,
    load: () => {
      if (!canAsk) return;
      const request = { trainerID, clientID, locationID, appointmentTypeID, ...getBookingWindow(maxDays) };
      dispatch(getAppointmentAvailableTime(request));
    },
  };
};

const { clientOverlap, outsideBookingWindow, personalEventOverlap, trainerOverlap } = RefusalCode;
const taken: (number | undefined)[] = [
  clientOverlap,
  outsideBookingWindow,
  personalEventOverlap,
  trainerOverlap,
  NOT_CONFIRMED,
];

/**
 * Loads the free times when the screen opens or comes to the front, at midnight, and when the user returns to the
 * app. Also loads them if a booking has failed because its time may be taken, and returns true in this case.
 */
export const useLoadedTimes = (load: () => void, errorCode?: number, inFront = true) => {
  const today = useAppSelector(getToday);
  const isTaken = taken.includes(errorCode);
  const loadTimes = useEffectEvent(load);
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads again at midnight, because clients can book from today on.
  useEffect(() => {
    if (!inFront) return;
    loadTimes();
    return appState.listen((state) => {
      if (state === 'active') loadTimes();
    });
  }, [today, inFront]);
  useEffect(() => {
    if (isTaken) loadTimes();
  }, [isTaken]);
  return isTaken;
};
