import type { RootState } from '@/core/store/state';
import { RoomState } from '@/feature/community/videoCall/types';
import { getApptById } from '@/feature/schedule/appointments/selectors';

export const getVideoCall = ({ videoCall }: RootState) => videoCall.data;
/** Nobody is on the line any more: the call can only be rated, or joined again. */
export const isCallOver = (state: RootState) => {
  const { roomState } = getVideoCall(state);
  return roomState === RoomState.Disconnected || roomState === RoomState.Error;
};
/** The appointment of the call, once it is loaded. */
export const getVideoCallAppointment = (state: RootState) =>
  getApptById(state, getVideoCall(state).appointmentID) ?? null;
