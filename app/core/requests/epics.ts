/*
 * Turns the two dialog actions into alerts and emits no actions of its own; a follow-up action is
 * dispatched when the button is pressed.
 */
import { ignoreElements, tap } from 'rxjs';
import { showInfo, showPromt } from '@/core/requests/actions';
import { type Epic, ofType } from '@/core/store/epics';
import { alert } from '@/platform/alert/alert';

/** Shows the dialogs that epics and components request. They can only be closed with a button. */
export const infoEpic: Epic = (actions, { dispatch }) =>
  actions.pipe(
    ofType(showInfo, showPromt),
    tap(({ payload }) => {
      const { next, onPress }: Partial<ReturnType<typeof showInfo>['payload']> = 'buttons' in payload ? {} : payload;
      const goOn = () => {
        onPress?.();
        if (next) dispatch(next);
      };
      // The key `buttons` exists in a prompt's payload even when its value is `undefined`, so it
      // tells the two kinds apart.
      const buttons = 'buttons' in payload ? payload.buttons : [{ text: 'OK', onPress: next ? goOn : onPress }];
      alert.show({ title: payload.title, message: payload.message, buttons, cancelable: false });
    }),
    ignoreElements(),
  );
