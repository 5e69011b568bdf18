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
