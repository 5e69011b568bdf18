import { useSyncExternalStore } from 'react';
import { useDispatch } from 'react-redux';
import { selectors } from '@/common/navigation/navigationService';
import { isFormOpen } from '@/common/navigation/unsaved';
import { workflowPlace } from '@/common/workflow/actions';
import { formWaits, getPressedForm, pressForm } from '@/core/requests/pressedForm';

/** Forms are named by the key of their entries. Of these the entries are on their way to the server. */
const saving = new Set<string>();
/** Of these it is about to begin, if there is a connection. */
const waiting = new Set<string>();
/**
 * What was refused, or found no connection, after its user had left, or another one has taken the place of. It waits for the next
 * opening.
 */
const refused = new Set<string>();
const listeners = new Set<() => void>();

const listen = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

const tell = () => {
  for (const listener of listeners) listener();
};
const isUnderWay = (form: string) => saving.has(form) || waiting.has(form);

/** Marks a form as being saved, until the returned function is called. */
export const beginSaving = (form: string) => {
  saving.add(form);
  tell();
  return () => {
    saving.delete(form);
    tell();
  };
};

export const keepRefused = (form: string) => void refused.add(form);
export const takeRefused = (form: string) => void refused.delete(form);

formWaits.subscribe(({ form, isWaiting, goesOn }) => {
  if (isWaiting) waiting.add(form);
  else waiting.delete(form);
  // Some forms close as soon as they are pressed, and find their entries the next time.
  if (!goesOn && !isFormOpen(form)) keepRefused(form);
  tell();
});

/** Nothing of such a form may be forgotten when it closes. */
export const isKept = (form: string) => isUnderWay(form) || refused.has(form);

/** Also while it is only being pressed: what needs no answer closes the form at once. */
export const isBeingSaved = (form: string) => isUnderWay(form) || getPressedForm() === form;

/**
 * "Save" of a form without `useEditor`: is it under way, and what presses it? Whoever sends the entries ends the form with
 * `endForm`.
 */
export const useSaving = (form: string) => {
  const dispatch = useDispatch();
  const isSaving = useSyncExternalStore(listen, () => isUnderWay(form));
  /** While it is under way, nothing is sent a second time, also after its user has been elsewhere and come back. */
  const press = (send: () => void) => {
    if (isUnderWay(form)) return;
    dispatch(workflowPlace(form, selectors.currentScreenKey()));
    pressForm(form, send);
  };
  return [isSaving, press] as const;
};
