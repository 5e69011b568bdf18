import type { RootState } from '@/core/store/state';
import { RoomState } from '@/feature/community/videoCall/types';
import { getApptById } from '@/feature/schedule/appointments/selectors';

export const getVideoCall = ({ videoCall }: RootState) => videoCall.data;
/** True if the call has ended or failed. Then the user can only rate it or join it again. */
export const isCallOver = (state: RootState) => {
  const { roomState } = getVideoCall(state);
  return roomState === RoomState.Disconnected || roomState === RoomState.Error;
};
/** The appointment of the call, once it is loaded. */
export const getVideoCallAppointment = (state: RootState) =>
  getApptById(state, getVideoCall(state).appointmentID) ?? null;
