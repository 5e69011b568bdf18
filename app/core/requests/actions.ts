import { type Action, createAction } from '@/core/store/action';
import type { AlertButton } from '@/platform/alert/types';

/** Tells the user something that needs no decision. `next` follows once they have read it. */
export const showInfo = createAction(
  'SHOW_INFO',
  (title?: string, message?: string, onPress?: () => void, next?: Action) => ({
    payload: { message, title, onPress, next },
  }),
);
/** Has the user choose. Without buttons there is one, which closes the dialog. */
export const showPromt = createAction('SHOW_PROMT', (title?: string, message?: string, buttons?: AlertButton[]) => ({
  payload: { message, title, buttons },
}));

/**
 * What is on screen may not be so any more: a change got no answer, others were faster, or the app was away. Whatever loads a
 * screen's data answers to it as to the opening of the screen. At a return the calendar and the lists of conversations and groups
 * are asked for by that itself.
 */
export const loadAnew = createAction('LOAD_ANEW', (isReturn = false) => ({ payload: { isReturn } }));
