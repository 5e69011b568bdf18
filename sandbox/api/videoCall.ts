/*
 * Decides whether an account can enter the video call of an appointment. The first check that
 * fails determines the answer: taking part, the time, the credits, and finally whether the room is
 * open. The first three throw, while a client who is merely too early for the host gets an empty
 * object.
 */
import { dayjs } from '@/common/dates/dayjs';
import { RefusalCode } from '@/core/server/refusalCodes';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import { type Api, type Call, Refusal } from '../api';

/**
 * Minutes of tolerance on both sides: a call from 10:00 to 10:30 can be joined from 9:55 to 10:35.
 */
const MARGIN = 5;

export const videoCallApi: Api = {
  /** Returns a token for a video call. Clients can join only after the trainer has. */
  [appointmentPaths.getVideoCallToken]: ({ business, account, body }: Call<{ appointmentID: number }>) => {
    const appointment = business.appointments.find(({ id }) => id === body.appointmentID);
    const isHost = appointment?.userID === account.id;
    if (!appointment || !(isHost || appointment.attendents?.some(({ userID }) => userID === account.id))) {
      throw new Refusal(403, 'This call is for others', 403);
    }
    const start = dayjs.utc(appointment.startDate);
    const end = dayjs.utc(appointment.endDate);
    if (dayjs().isBefore(start.subtract(MARGIN, 'minute'))) {
      throw new Refusal(406, 'This call has not started yet', RefusalCode.callNotStarted);
    }
    if (dayjs().isAfter(end.add(MARGIN, 'minute'))) throw new Refusal(406, 'This call is over', RefusalCode.callIsOver);
    // Compares with the full planned length, even if someone joins near the end.
    if (business.videoMinutes.videoCall < end.diff(start, 'minute')) {
      throw new Refusal(406, 'Not enough video credits', RefusalCode.noVideoCredit);
    }
    const room = `appointment-${appointment.id}`;
    if (!isHost && !business.videoRooms.hasOpened(room)) return {};
    return { token: business.videoRooms.issue(room, account.id), room };
  },
};
