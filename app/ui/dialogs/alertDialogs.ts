import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';

const { cancel, close, confirm, deleteText, discard, discardText, errorSave, errorSaveValidation, ok, sureToCancel } =
  strings.dialogs;

/** Asks the user before an action that can't be undone. Only the two buttons close the question, not the back button. */
const ask = (title: string, message: string, wayOut: string, step: string, onPress: () => void) =>
  alert.show({
    title,
    message,
    buttons: [
      { text: wayOut, style: 'cancel' },
      { text: step, style: 'destructive', onPress: () => onPress() },
    ],
    cancelable: false,
  });

/* Questions that many screens share, so that the texts are always the same. */

export const showDiscardAlert = (onPress: () => void, title: string = discardText) =>
  ask(title, '', cancel, discard, onPress);

export const showDeleteAlert = (onPress: () => void, title: string = deleteText, message = '') =>
  ask(title, message, cancel, strings.dialogs.delete, onPress);

export const unableToSaveAlert = () =>
  alert.show({ title: errorSave, message: errorSaveValidation, buttons: [{ text: ok }], cancelable: false });

export const showMembershipCancelAlert = (onPress: () => void, title: string = sureToCancel) =>
  ask(title, '', close, confirm, onPress);

export const showChangeMemberhsipPlanConfirmationAlert = (onPress: () => void, title = '', message = '') =>
  ask(title, message, cancel, confirm, onPress);

/** Tells the user to finish the running activity first, such as a workout or a video call. */
export const showProgressAlert = () =>
  alert.show({
    title: 'Please finish your session',
    message: 'Your session is still in progress! In order to continue please finish it.',
  });
