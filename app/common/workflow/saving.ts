import { useSyncExternalStore } from 'react';
import { useDispatch } from 'react-redux';
import { selectors } from '@/common/navigation/navigationService';
import { workflowPlace } from '@/common/workflow/actions';
import { getPressedForm, pressForm } from '@/core/requests/pressedForm';

/** The forms whose entries are being saved. A form is identified by the key of its entries. */
const saving = new Set<string>();
/**
 * The forms whose entries are kept until the form is opened again. Either saving has failed after the user had left the
 * form, or another record has replaced the form's record in the store.
 */
const refused = new Set<string>();
const listeners = new Set<() => void>();

const listen = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Marks a form as being saved. Returns a function that removes the mark. */
export const beginSaving = (form: string) => {
  const notify = () => {
    for (const listener of listeners) listener();
  };
  saving.add(form);
  notify();
  return () => {
    saving.delete(form);
    notify();
  };
};

export const keepEntries = (form: string) => void refused.add(form);
export const releaseEntries = (form: string) => void refused.delete(form);

/** True if the form's entries must be kept when it closes. */
export const isKept = (form: string) => saving.has(form) || refused.has(form);

/**
 * True while the form is being saved, and also during the press on "Save" itself: if no request is necessary, the form
 * closes at once.
 */
export const isBeingSaved = (form: string) => saving.has(form) || getPressedForm() === form;

/**
 * Returns whether a form is being saved, and the function for its "Save" button. Use it in a form that doesn't use
 * `useEditor`. The epic that saves the entries must use `endForm`.
 */
export const useSaving = (form: string) => {
  const dispatch = useDispatch();
  const isSaving = useSyncExternalStore(listen, () => saving.has(form));
  /**
   * Sends the form after a press on "Save". Does nothing if the form is already being saved, also if the user has left
   * it since and come back.
   */
  const press = (send: () => void) => {
    if (saving.has(form)) return;
    dispatch(workflowPlace(form, selectors.currentScreenKey()));
    pressForm(form, send);
  };
  return [isSaving, press] as const;
};
