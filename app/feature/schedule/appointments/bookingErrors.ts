import { RefusalCode } from '@/core/server/refusalCodes';
import { strings } from '@/core/strings/strings';
import type { AddUserError } from '@/feature/schedule/appointments/types';

/** Returns a count with its noun: "1 client", "2 clients". */
export const plural = (count: number, one: string, many: string) => `${count} ${count === 1 ? one : many}`;

type Outcome = { successCount: number; isSwitchClient: boolean; isGroupAppointment: boolean };

/** Builds the message that says how many clients couldn't be booked, and why. */
export const buildAddAppointmentErrorMessage = (
  errors: AddUserError[],
  { successCount, isSwitchClient, isGroupAppointment }: Outcome,
) => {
  if (isSwitchClient) {
    const { OneOnOneSwitchErrorTitle: title, OneOnOneSwitchErrorDescription: description } = strings.appt;
    return { title, description };
  }
  const { appointment, appointmentErrorMessage: texts } = strings.appointmentTexts;
  const [category, many] = isGroupAppointment
    ? (['class', 'classes'] as const)
    : (['appointment', 'appointments'] as const);
  const countOf = (code: number) => errors.filter(({ errorCode }) => errorCode === code).length;
  const [trainerBusy, clientBusy, noCredit] = [
    RefusalCode.trainerOverlap,
    RefusalCode.clientOverlap,
    RefusalCode.noSessionCredit,
  ].map(countOf);
  const others = errors.length - trainerBusy - clientBusy - noCredit;

  const booked = plural(successCount, texts.clientWasSuccessfullyBooked, texts.clientWereSuccessfullyBooked);
  const parts = [
    others && `${plural(others, `${category} ${texts.wasNot}`, `${many} ${texts.wereNot}`)} ${texts.added}`,
    trainerBusy && `\n${plural(trainerBusy, category, many)} ${texts.timeSlotOverlaps}`,
    clientBusy && `\n${plural(clientBusy, category, many)} ${texts.dateOverlaps}`,
    noCredit &&
      `\n${plural(noCredit, texts.booking, texts.bookings)} ${texts.failedDueTo} ${successCount > 0 ? booked : ''}`,
  ];
  const title = successCount === 0 ? appointment.unableBookAll : appointment.unableBookSome;
  return { title: title[category], description: parts.map((part) => part || '').join(' ') };
};
