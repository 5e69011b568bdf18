import { getDateMoment } from '@/common/dates/dateHelpers';
import type { MessengerMessage, ReplyRequest } from '@/feature/community/messenger/types';

/** How many of a thread's messages are searched for one that was just sent. */
export const NEWEST = 20;
/** What the phone knows of the server's time may be off by so many seconds. */
const CLOCKS = 60;

export const isSentSince = ({ sentTime }: MessengerMessage, time: string) =>
  getDateMoment(sentTime, true).diff(getDateMoment(time, true), 'second') >= -CLOCKS;

/** Has the server made this message of that request? */
export const isOfRequest = (
  sent: MessengerMessage,
  { body, workoutInfo, productInfo, appointmentInfo }: Omit<ReplyRequest, 'threadID'>,
) =>
  !sent.attachment &&
  (sent.body ?? '') === body &&
  sent.workoutInfo?.workoutID === workoutInfo?.workoutID &&
  sent.productInfo?.planID === productInfo?.planID &&
  sent.appointmentInfo?.appointmentTypeID === appointmentInfo?.appointmentTypeID;
