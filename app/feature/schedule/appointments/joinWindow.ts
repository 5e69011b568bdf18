import { dayjs } from '@/common/dates/dayjs';
import { getServerTime } from '@/core/server/serverClock';
import { strings } from '@/core/strings/strings';
import { getEventCategory, getInternalEventCategory } from '@/feature/schedule/appointments/rules';
import type { Appointment } from '@/feature/schedule/appointments/types';

/** How many minutes before the start and after the end the video call is open. */
const MARGIN = 5;
const DEFAULT_LENGTH = 60;

type Viewer = { isVideoCallEnabled: boolean; isTrainer: boolean; isOwner: boolean; userID: number };

/** Tells whether the user can join the video call now. If not, the message explains why. */
export const getJoinButtonStatus = (
  appointment: Appointment,
  { isVideoCallEnabled, isTrainer, isOwner, userID }: Viewer,
) => {
  const { startDate, endDate, organizer, attendentsCount, notEnoughCredit } = appointment;
  const texts = strings.appt;
  const category = getInternalEventCategory(getEventCategory(appointment));
  const start = dayjs(startDate);
  const length = endDate ? dayjs(endDate).diff(start, 'minute') : DEFAULT_LENGTH;
  const now = dayjs(getServerTime());

  const findObstacle = () => {
    if (isTrainer && organizer?.userID !== userID) return texts.errorOnlyAttendant[category];
    if (isTrainer && attendentsCount === 0) return texts.errorNoAttendee[category];
    if (!isVideoCallEnabled) return texts.errorVideoCallFlagOff;
    if (now.isBefore(start.subtract(MARGIN, 'minute'))) return texts.errorCallNotStarted;
    if (now.isAfter(start.add(length + MARGIN, 'minute'))) return texts.errorCallExpired[category];
    if (!notEnoughCredit) return '';
    if (!isTrainer) return texts.errorNoCreditClient;
    return isOwner ? texts.errorNoCreditOwner : texts.errorNoCreditTrainer;
  };
  const disableMessage = findObstacle();
  return { disableMessage, isVideoCallDisabled: disableMessage !== '' };
};
