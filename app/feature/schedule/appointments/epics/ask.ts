import { showPromt } from '@/core/requests/actions';
import { ChangedMeanwhile } from '@/core/server/failures';
import { strings } from '@/core/strings/strings';
import { plural } from '@/feature/schedule/appointments/bookingErrors';
import type { Editable } from '@/feature/schedule/appointments/editable';
import { getMoveMessage } from '@/feature/schedule/appointments/questions';
import { getUserFullName } from '@/feature/schedule/appointments/rules';
import type { Decisions, Question } from '@/feature/schedule/appointments/types';

const { appointmentStrings, appointmentTexts, appt, dialogs } = strings;

/**
 * Returns the question that the trainer has to answer before the change can be sent. `undefined` if the request failed for
 * another reason.
 */
export const questionOf = (failure: unknown) =>
  failure instanceof ChangedMeanwhile ? (failure.unseen as Question | undefined) : undefined;

/**
 * Returns the server's current appointment, which was loaded to check the change. `undefined` if the request failed for another
 * reason.
 */
export const latestOf = (failure: unknown) =>
  failure instanceof ChangedMeanwhile ? (failure.latest as Editable).appointment : undefined;

/**
 * Asks the trainer about the side effects of a change. Calls `goOn` with the trainer's decision, or `stop` if the trainer
 * cancels the change. Returns `undefined` if there is nothing to decide.
 */
export const ask = (
  question: Question | undefined,
  goOn: (decisions: Decisions) => void,
  stop: () => void,
): ReturnType<typeof showPromt> | undefined => {
  if (!question || 'isTaken' in question) return undefined;
  if ('refundOf' in question) {
    const { refundOf } = question;
    return showPromt(appt.refundTitle[refundOf], appt.refundDescription[refundOf], [
      { text: appt.refund, style: 'cancel', onPress: () => goOn({ restoreSessionCredits: true }) },
      { text: appt.doNotRefund, onPress: () => goOn({ restoreSessionCredits: false }) },
    ]);
  }
  if ('isOverbooked' in question) {
    const { title, description, no, yes } = appointmentStrings.personalOverBookingDialog;
    return showPromt(title, description, [
      { text: no, style: 'cancel', onPress: stop },
      { text: yes, onPress: () => goOn(question) },
    ]);
  }
  if ('keptOut' in question) {
    const { title, titlePlural, description, descriptionPlural } = appointmentTexts.timeConflictDialog;
    const { length } = question.keptOut;
    return showPromt(plural(length, title, titlePlural), length === 1 ? description : descriptionPlural, [
      { text: dialogs.cancel, style: 'cancel', onPress: stop },
      { text: dialogs.confirm, style: 'destructive', onPress: () => goOn(question) },
    ]);
  }
  const choose = (title: string, message: string, decisions: Decisions) =>
    showPromt(title, message, [
      { text: appt.no, style: 'cancel', onPress: stop },
      { text: appt.yes, style: 'destructive', onPress: () => goOn(decisions) },
    ]);
  if ('movedTo' in question) {
    const { movedTo, category } = question;
    return choose(appt.confirmAppointmentCancel[category], getMoveMessage(movedTo.startDate), {
      startDateUtc: movedTo.startDateUtc,
    });
  }
  const { known, newcomers, category } = question;
  const names = newcomers.map((one) => getUserFullName(one)).join(', ');
  const { title, message } = newcomers.length
    ? { title: appt.confirmAppointmentCancel[category], message: appt.bookedMeanwhile(names) }
    : appointmentTexts.appointment.cancelEntireClassConfirmDialog;
  return choose(title, message, { known });
};
