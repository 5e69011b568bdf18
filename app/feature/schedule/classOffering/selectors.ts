import { createSelector } from 'reselect';
import * as Group from '@/common/group/selectors';
import { AppointmentSource } from '@/common/group/types';
import { defaultFetchStatus } from '@/core/requests/fetchStatus';
import type { RootState } from '@/core/store/state';
import type { BookingWindow } from '@/feature/schedule/classOffering/rules';
import type { ClassOffering, ClassOfferingDataset } from '@/feature/schedule/classOffering/types';

/** Tells whether clients can book classes with their trainers. */
export const showClassOffering = (state: RootState) =>
  Group.isAppointmentEnabled(state) &&
  Group.getAppointmentSource(state) === AppointmentSource.quillmoor &&
  Group.allowClientClassSelfBooking(state) &&
  Group.isAllowManageAppointment(state);

export const getFetchStatus = (dataset: ClassOfferingDataset) => (state: RootState) =>
  state.classOffering[dataset].fetchStatus.status;
/** The status of the last request for this class. `loading` if there was none. */
export const getSelfBookStatus = (id: number) => (state: RootState) =>
  state.classOffering.selfBook[id] ?? defaultFetchStatus;
export const getSeeAll = (state: RootState) => state.classOffering.seeAll;
export const getClassDetailByID = (id: number) => (state: RootState) =>
  state.classOffering.classDetails[id] as ClassOffering | undefined;
export const getClassDetails = (state: RootState) => state.classOffering.classDetails;

const settingsOf = (state: RootState) => Group.settings(state)?.settings;
/** Returns how long before its start a class can be booked. */
export const getBookingWindow = createSelector(
  (state: RootState) => settingsOf(state)?.selfBookingWindowMaxDays ?? 0,
  (state: RootState) => settingsOf(state)?.selfBookingWindowMinHours ?? 0,
  (maxDays, minHours): BookingWindow => ({ maxDays, minHours }),
);
