import { createAction } from '@/core/store/action';
import type { RoomState, VideoCallRating } from '@/feature/community/videoCall/types';

const aboutCall = (appointmentID: number) => ({ payload: { appointmentID } });

/** Opens the video call of an appointment, and joins it. */
export const openVideoCall = createAction('OPEN_VIDEOCALL', aboutCall);
/** Requests access to the room. For clients, the request is repeated until their trainer has joined. */
export const joinVideoCall = createAction('JOIN_VIDEOCALL', aboutCall);
export const ratingVideoCall = createAction(
  'RATING_VIDEO_CALL',
  ({ appointmentID, twilioRoom, rating, feedback }: VideoCallRating) => ({
    payload: { appointmentID, twilioRoom, rating, feedback },
  }),
);

export const setAppointmentID = createAction('VIDEO_CALL_SET_APPOINTMENT_ID', aboutCall);
export const setVideoRoomState = createAction('VIDEO_CALL_SET_ROOM_STATE', (roomState: RoomState) => ({
  payload: { roomState },
}));
export const setVideoRoomInfo = createAction('VIDEO_CALL_SET_ROOM_INFO', (token?: string, room?: string) => ({
  payload: { token, room },
}));
export const cleanUpVideoRoom = createAction('VIDEO_CALL_CLEAN_UP_ROOM');
