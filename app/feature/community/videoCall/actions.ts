import { createAction } from '@/core/store/action';

/** Opens the video call of an appointment, and joins it. */
export const openVideoCall = createAction('OPEN_VIDEOCALL', (appointmentID: number) => ({
  payload: { appointmentID },
}));
