import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';

const { cancel, close, confirm, deleteText, discard, discardText, errorSave, errorSaveValidation, ok, sureToCancel } =
  strings.dialogs;

/** A question with a way out and a step that can't be taken back. Only the buttons lead out of it. */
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

/* The questions that many screens ask, so that they always read the same. */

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

/** For work that nobody is called away from. */
export const showProgressAlert = () =>
  alert.show({
    title: 'Please finish your session',
    message: 'Your session is still in progress! In order to continue please finish it.',
  });
