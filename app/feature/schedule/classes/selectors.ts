import * as Group from '@/common/group/selectors';
import { AppointmentSource } from '@/common/group/types';
import type { RootState } from '@/core/store/state';

export const connectedLocations = ({ classes }: RootState) => classes.locations;
export const getSelectedLocation = ({ classes }: RootState) => classes.selectedLocation ?? classes.locations.at(0);
export const getExternalApplicationID = (state: RootState) => getSelectedLocation(state)?.externalApplicationID;

/** Can clients book classes with their trainers? */
export const showClassOffering = (state: RootState) =>
  Group.isAppointmentEnabled(state) &&
  Group.getAppointmentSource(state) === AppointmentSource.quillmoor &&
  Group.allowClientClassSelfBooking(state) &&
  Group.isAllowManageAppointment(state);
