import type { RootState } from '@/core/store/state';
import { getApptById } from '@/feature/schedule/appointments/selectors';

export const getVideoCall = ({ videoCall }: RootState) => videoCall.data;
/** The appointment of the call, once it is loaded. */
export const getVideoCallAppointment = (state: RootState) =>
  getApptById(state, getVideoCall(state).appointmentID) ?? null;
