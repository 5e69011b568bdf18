import { type Action, createAction } from '@/core/store/action';
import type { AlertButton } from '@/platform/alert/types';

/** Shows a message with a single button. Dispatches `next` when the user has closed it. */
export const showInfo = createAction(
  'SHOW_INFO',
  (title?: string, message?: string, onPress?: () => void, next?: Action) => ({
    payload: { message, title, onPress, next },
  }),
);
/** Asks the user to choose a button. Without `buttons`, the dialog has one button that closes it. */
export const showPromt = createAction('SHOW_PROMT', (title?: string, message?: string, buttons?: AlertButton[]) => ({
  payload: { message, title, buttons },
}));

/**
 * Reloads the open screens, because their data may be outdated: a change got no response, another user has changed something,
 * or the app was in the background. Each epic that loads a screen's data must handle this action like the opening of the
 * screen. After a return from the background (`isReturn`), the calendar and the lists of threads and groups are reloaded
 * separately.
 */
export const reloadOpenScreens = createAction('LOAD_ANEW', (isReturn = false) => ({ payload: { isReturn } }));
