import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import type { Appointment } from '@/feature/schedule/appointments/types';
import type { Call } from './api';
import type { Notice } from './pushes';

/** A client's days have changed. Nobody sees it, but the phones: a trainer may plan weeks at a time. */
export const tellOfDays = ({ account, push, headers }: Call, userID: number) => {
  const action = account.id === userID ? PUSH_ACTIONS.REFRESH_CAL : PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR;
  push([userID], { action: { action } }, headers.authorization);
};

/** Somebody else has changed what a client trains. */
export const tellOfPrograms = ({ account, push }: Call, userID: number) => {
  if (account.id === userID) return;
  push([userID], {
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
/** Tells those who take part of an appointment, and who holds it, unless they have done it themselves. */
export const tellOfAppointment = (
  { account, push }: Call,
  { id, userID, appointmentType, attendents = [] }: Concerned,
  type: keyof typeof happened,
) => {
  const others = [userID, ...attendents.flatMap((one) => one.userID ?? [])].filter((one) => one !== account.id);
  const notice: Notice = {
    body: `${appointmentType?.name ?? 'Your appointment'} ${happened[type]}.`,
    action: { action: PUSH_ACTIONS.TRAINER_UPDATE_CALENDAR, type, appointmentID: id },
  };
  push(others, notice);
};
