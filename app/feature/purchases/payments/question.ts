import * as User from '@/common/user/selectors';
import { showPromt } from '@/core/requests/actions';
import type { Action } from '@/core/store/action';
import type { StoreHandle } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';

const { onceMore, payAgain, payNow, twice } = strings.xolShopStrings;
const { cancel, yes } = strings.dialogs;

/** Why somebody may pay for the same thing twice, and by what that is told from another reason in the same words. */
export type Doubt = { id: string; text: string };

const agreedWith = ({ meta }: Action): string[] => meta?.agreed ?? [];
/** To this, or to anything. */
export const hasAgreed = (asked: Action, doubt?: Doubt) =>
  doubt ? agreedWith(asked).includes(doubt.id) : agreedWith(asked).length > 0;

/** Asks before a payment. The yes lies nowhere but in the press, which comes again with it: the next press is asked anew. */
export const ask = (asked: Action, doubts: Doubt[], { dispatch, getState }: StoreHandle, isFree = false) => {
  const userID = User.id(getState(), true);
  const agreed = [...agreedWith(asked), ...doubts.map(({ id }) => id)];
  const onPress = () => {
    // The question may outlast a sign-out.
    if (User.id(getState(), true) === userID) dispatch({ ...asked, meta: { agreed } });
  };
  const message = [...doubts.map(({ text }) => text), twice].join('\n\n');
  return showPromt(isFree ? onceMore : payAgain, message, [
    { text: cancel, style: 'cancel' },
    { text: isFree ? yes : payNow, onPress },
  ]);
};
