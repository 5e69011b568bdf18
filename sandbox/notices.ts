import { convertToUtc } from '@/common/dates/dateHelpers';
import { EVENT_TYPES } from '@/core/socket/types';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import type { Appointment } from '@/feature/schedule/appointments/types';
import type { Call } from './api';
import type { Notice } from './pushes';
import { notificationsOf } from './seed/notificationCenter';

/**
 * Notifies a client's phone that their calendar has changed. The user doesn't see this push, because a trainer may plan many
 * days at once.
 */
export const notifyOfCalendarChange = ({ account, push, headers }: Call, userID: number) => {
  const action = account.id === userID ? PUSH_ACTIONS.REFRESH_CAL : PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR;
  push([userID], { action: { action } }, headers.authorization);
};

/** Sends a push, and adds it to the notification centre. */
const notify = ({ business, push, send }: Call, userIDs: number[], { body = '', action }: Notice) => {
  for (const userID of userIDs) {
    const settings = business.userSettings[userID];
    // An instructor of a club may have no account in the app.
    if (!settings || !business.businessOf[userID]) continue;
    settings.hasNewNotification = true;
    business.nextNotificationID += 1;
    notificationsOf(business, userID).unshift({
      id: business.nextNotificationID,
      date: convertToUtc(Date.now()),
      message: body,
      status: 'unread',
      data: action,
    });
  }
  push(userIDs, { body, action });
  send(userIDs, { type: EVENT_TYPES.NOT_NEW });
};

/** Notifies a client that another user has changed their training plan. */
export const notifyOfProgramChange = (call: Call, userID: number) => {
  if (call.account.id === userID) return;
  notify(call, [userID], {
    body: 'Your training plan has been updated.',
    action: { action: PUSH_ACTIONS.TRAINER_UPDATE_TRAINIG_PLAN },
  });
};

const happened = {
  [PUSH_ACTIONS.APPOINTMENT_SCHEDULED]: 'has been booked',
  [PUSH_ACTIONS.APPOINTMENT_RESCHEDULED]: 'has been moved',
  [PUSH_ACTIONS.APPOINTMENT_CANCELED]: 'has been cancelled',
  [PUSH_ACTIONS.APPOINTMENT_CANCELED_BY_CLIENT]: 'has been cancelled by the client',
};

type Concerned = Pick<Appointment, 'id' | 'userID' | 'appointmentType' | 'attendents'>;
/** Notifies the trainer and the attendees about an appointment, except the user who made the change. */
export const notifyOfAppointment = (
  call: Call,
  { id, userID, appointmentType, attendents = [] }: Concerned,
  type: keyof typeof happened,
) => {
  const others = [userID, ...attendents.flatMap((one) => one.userID ?? [])].filter((one) => one !== call.account.id);
  notify(call, others, {
    body: `${appointmentType?.name ?? 'Your appointment'} ${happened[type]}.`,
    action: { action: PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR, type, appointmentID: id },
  });
};
