import { getDateMoment } from '@/common/dates/dateHelpers';
import type { MessengerMessage, ReplyRequest } from '@/feature/community/messenger/types';

/** If no response to a new message arrives, the app searches for the message among this many of the thread's newest ones. */
export const NEWEST = 20;
/** The app's estimate of the server's time may be wrong by this many seconds. */
const CLOCKS = 60;

export const isSentSince = ({ sentTime }: MessengerMessage, time: string) =>
  getDateMoment(sentTime, true).diff(getDateMoment(time, true), 'second') >= -CLOCKS;

/**
 * True if a message on the server has the same content as the request. Then the request has succeeded, even if no response
 * arrived.
 */
export const isOfRequest = (
  sent: MessengerMessage,
  { body, workoutInfo, productInfo, appointmentInfo }: Omit<ReplyRequest, 'threadID'>,
) =>
  !sent.attachment &&
  (sent.body ?? '') === body &&
  sent.workoutInfo?.workoutID === workoutInfo?.workoutID &&
  sent.productInfo?.planID === productInfo?.planID &&
  sent.appointmentInfo?.appointmentTypeID === appointmentInfo?.appointmentTypeID;
