import type { Dispatch } from 'redux';
import { strings } from '@/core/strings/strings';
import { removeAppointment } from '@/feature/schedule/appointments/actions';
import { getEventCategory, isClassEventCategory } from '@/feature/schedule/appointments/rules';
import { type Appointment, DELETE_ACTION, type DeleteAction } from '@/feature/schedule/appointments/types';
import { alert } from '@/platform/alert/alert';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import type { ShowActionSheetWithOptions } from '@/ui/sheets/action/types';

const { appointmentTexts, appt, moreMenu } = strings;
const { single, future, all } = DELETE_ACTION;

const ask = (title: string, message: string | undefined, goOn: () => void) =>
  alert.show({
    title,
    message,
    buttons: [
      { text: appt.no, style: 'cancel' },
      { text: appt.yes, style: 'destructive', onPress: goOn },
    ],
    cancelable: false,
  });

type Tools = { dispatch: Dispatch; showMenu: ShowActionSheetWithOptions; isSwitchIntoSession: boolean };

/** Cancels an appointment. For a series, the trainer selects which appointments to cancel. */
export const cancelAppointment = (appointment: Appointment, { dispatch, showMenu, isSwitchIntoSession }: Tools) => {
  const { id, startDateUtc, attendents: known = [] } = appointment;
  const remove = (deleteAction: DeleteAction) => dispatch(removeAppointment({ id, deleteAction, known, startDateUtc }));
  // While one client is selected, the trainer may forget the other attendees. So warn that the class is cancelled for all of
  // them.
  const isForAll = isSwitchIntoSession && isClassEventCategory(appointment);
  const removeAfterWarning = (deleteAction: DeleteAction) => {
    const { title, message } = appointmentTexts.appointment.cancelEntireClassConfirmDialog;
    if (isForAll) ask(title, message, () => remove(deleteAction));
    else remove(deleteAction);
  };
  if (appointment.isRecurring) {
    const options = [
      { option: moreMenu.deleteThis, action: () => removeAfterWarning(single) },
      { option: moreMenu.deleteAfter, action: () => removeAfterWarning(future) },
      { option: moreMenu.deleteAll, action: () => removeAfterWarning(all) },
      { option: moreMenu.cancel },
    ];
    buildActionSheet(options, showMenu, moreMenu.deleteTitle)();
  } else if (isForAll) removeAfterWarning(single);
  else ask(appt.confirmAppointmentCancel[getEventCategory(appointment)], undefined, () => remove(single));
};
