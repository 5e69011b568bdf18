import { createAction } from '@/core/store/action';
import type { AlertButton } from '@/platform/alert/types';

/** Tells the user something that needs no decision. */
export const showInfo = createAction('SHOW_INFO', (title?: string, message?: string, onPress?: () => void) => ({
  payload: { message, title, onPress },
}));
/** Has the user choose. Without buttons there is one, which closes the dialog. */
export const showPromt = createAction('SHOW_PROMT', (title?: string, message?: string, buttons?: AlertButton[]) => ({
  payload: { message, title, buttons },
}));

/**
 * What is on screen may not be so any more: a change got no answer, or others were faster. Whatever loads a screen's data
 * answers to it as to the opening of the screen.
 */
export const loadAnew = createAction('LOAD_ANEW');
