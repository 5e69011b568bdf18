import * as User from '@/common/user/selectors';
import { showPromt } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';

const { onceMore, payAgain, payNow, twice } = strings.xolShopStrings;
const { cancel, yes } = strings.dialogs;

/** A reason why the payment may be a duplicate. The `id` distinguishes two reasons with the same text. */
export type Doubt = { id: string; text: string };

const agreedWith = ({ meta }: Action): string[] => meta?.agreed ?? [];
/** Whether the member has agreed to pay despite this reason. Without a `doubt`, whether they have agreed despite any reason. */
export const hasAgreed = (asked: Action, doubt?: Doubt) =>
  doubt ? agreedWith(asked).includes(doubt.id) : agreedWith(asked).length > 0;

/**
 * Asks before a payment that may be a duplicate. If the member agrees, the same action is dispatched again with that answer.
 * The answer isn't stored anywhere else, so the next press asks again.
 */
export const ask = (asked: Action, doubts: Doubt[], { dispatch, getState }: StoreHandle, isFree = false) => {
  const userID = User.id(getState(), true);
  const agreed = [...agreedWith(asked), ...doubts.map(({ id }) => id)];
  const onPress = () => {
    // The dialog may still be open after a sign-out.
    if (User.id(getState(), true) === userID) dispatch({ ...asked, meta: { agreed } });
  };
  const message = [...doubts.map(({ text }) => text), twice].join('\n\n');
  return showPromt(isFree ? onceMore : payAgain, message, [
    { text: cancel, style: 'cancel' },
    { text: isFree ? yes : payNow, onPress },
  ]);
};
