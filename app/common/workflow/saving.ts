import { useSyncExternalStore } from 'react';
import { useDispatch } from 'react-redux';
import { selectors } from '@/common/navigation/navigationService';
import { workflowPlace } from '@/common/workflow/actions';
import { getPressedForm, pressForm } from '@/core/requests/pressedForm';

/** Forms are named by the key of their entries. Of these the entries are on their way to the server. */
const saving = new Set<string>();
/** What was refused after its user had left, or another one has taken the place of. It waits for the next opening. */
const refused = new Set<string>();
const listeners = new Set<() => void>();

const listen = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

/** Marks a form as being saved, until the returned function is called. */
export const beginSaving = (form: string) => {
  const tell = () => {
    for (const listener of listeners) listener();
  };
  saving.add(form);
  tell();
  return () => {
    saving.delete(form);
    tell();
  };
};

export const keepRefused = (form: string) => void refused.add(form);
export const takeRefused = (form: string) => void refused.delete(form);

/** Nothing of such a form may be forgotten when it closes. */
export const isKept = (form: string) => saving.has(form) || refused.has(form);

/** Also while it is only being pressed: what needs no answer closes the form at once. */
export const isBeingSaved = (form: string) => saving.has(form) || getPressedForm() === form;

/**
 * "Save" of a form without `useEditor`: is it under way, and what presses it? Whoever sends the entries ends the form with
 * `endForm`.
 */
export const useSaving = (form: string) => {
  const dispatch = useDispatch();
  const isSaving = useSyncExternalStore(listen, () => saving.has(form));
  /** While it is under way, nothing is sent a second time, also after its user has been elsewhere and come back. */
  const press = (send: () => void) => {
    if (saving.has(form)) return;
    dispatch(workflowPlace(form, selectors.currentScreenKey()));
    pressForm(form, send);
  };
  return [isSaving, press] as const;
};
