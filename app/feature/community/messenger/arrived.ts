import { getDateMoment } from '@/common/dates/dateHelpers';
import type { MessengerMessage, ReplyRequest } from '@/feature/community/messenger/types';

/** How many of a thread's newest messages are searched for a message that was just sent. */
export const NEWEST = 20;
/** In seconds. The app's estimate of the server's time may be wrong by this much. */
const CLOCKS = 60;

export const isSentSince = ({ sentTime }: MessengerMessage, time: string) =>
  getDateMoment(sentTime, true).diff(getDateMoment(time, true), 'second') >= -CLOCKS;

/** True if this message on the server was created by this request. */
export const isOfRequest = (
  sent: MessengerMessage,
  { body, workoutInfo, productInfo, appointmentInfo }: Omit<ReplyRequest, 'threadID'>,
) =>
  !sent.attachment &&
  (sent.body ?? '') === body &&
  sent.workoutInfo?.workoutID === workoutInfo?.workoutID &&
  sent.productInfo?.planID === productInfo?.planID &&
  sent.appointmentInfo?.appointmentTypeID === appointmentInfo?.appointmentTypeID;
