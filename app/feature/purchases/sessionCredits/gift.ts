import { strings } from '@/core/strings/strings';
import type { SessionCreditGift } from '@/feature/purchases/sessionCredits/types';
import type { AppointmentType } from '@/feature/schedule/appointments/types';

const { refusal, selectEventType } = strings.sessionCredit.gift;

const MAX_SESSION_CREDITS = 9999;
const expireDurationLimit = { day: 365, week: 52, month: 36 };

/** The values of the form for new credits. Numbers are texts, as typed. */
export type GiftForm = {
  appointmentTypeID: number | null;
  sessionCount: string;
  expires: 'lastFor' | 'never';
  expireDuration: string;
  expireDurationType: keyof typeof expireDurationLimit;
  userIDs: number[];
};

export const isCount = (text: string) => /^([1-9]\d*)?$/.test(text);

/** Only appointment types that cost a session can have credits. */
export const filterPaidSessionAppointmentTypes = (types: AppointmentType[]) =>
  types.filter(({ isActive, isPaidSession }) => isActive && isPaidSession);

/** The error message for the form's values, or `undefined` if they are valid. */
export const findMistake = (form: GiftForm) => {
  const { appointmentTypeID, sessionCount, expires, expireDuration, expireDurationType, userIDs } = form;
  if (!appointmentTypeID) return selectEventType;
  if (!sessionCount) return refusal.noSessions;
  if (Number(sessionCount) > MAX_SESSION_CREDITS) return refusal.tooManySessions;
  if (expires === 'lastFor') {
    if (!expireDuration) return refusal.noDuration;
    if (Number(expireDuration) > expireDurationLimit[expireDurationType]) return refusal.tooLong;
  }
  return userIDs.length ? undefined : refusal.invalid;
};

export const toGift = ({ appointmentTypeID, sessionCount, expires, ...form }: GiftForm): SessionCreditGift => ({
  userIDs: form.userIDs,
  appointmentTypeID: Number(appointmentTypeID),
  sessionCount: Number(sessionCount),
  ...(expires === 'lastFor' && {
    expireDuration: Number(form.expireDuration),
    expireDurationType: form.expireDurationType,
  }),
});
