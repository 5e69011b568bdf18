import { createContext, useContext, useEffect, useState } from 'react';
import { Subject } from 'rxjs';
import type { RootState } from '@/core/store/state';
import type { FormattedReaction, ItemId, ReactionType } from '@/ui/conversation/reactions/reactionTypes';

/** Whether the choice of reactions is open, and beside which button: its place on the page, and its height. */
export type PopUpState = { type: 'hidden' } | { type: 'visible'; messageId: ItemId; y: number; buttonHeight: number };

/** Always the same, since every row hears of it at every touch, and isn't to be drawn for that. */
const hidden: PopUpState = { type: 'hidden' };

/** What a conversation brings, be it a thread of messages or comments. */
export type ReactionSource = {
  onReactionSelect: (type: ReactionType, id: ItemId) => void;
  userInfoSelector: (userId: number) => (state: RootState) => { name: string; profileIconUrl?: string | null };
  reactionsSelector: (id: ItemId) => (state: RootState) => readonly FormattedReaction[] | null | undefined;
};

const noSource: ReactionSource = {
  onReactionSelect: () => undefined,
  userInfoSelector: () => () => nobody,
  reactionsSelector: () => () => null,
};
const nobody = { name: '' };

/** What all rows of a conversation share, so that one choice serves them all. */
export const createValue = (source: ReactionSource = noSource) => {
  const states = new Subject<PopUpState>();
  return {
    ...source,
    showReactionPopUp: (messageId: ItemId, y: number, buttonHeight: number) =>
      states.next({ type: 'visible', messageId, y, buttonHeight }),
    hideReactionPopUp: () => states.next(hidden),
    addObserver: (observer: (state: PopUpState) => void) => {
      const subscription = states.subscribe(observer);
      return () => subscription.unsubscribe();
    },
  };
};
export type ReactionPopUpValue = ReturnType<typeof createValue>;

export const ReactionPopUpContext = createContext(createValue());
export const ReactionPopUpProvider = ReactionPopUpContext.Provider;

/** Hidden, until the choice is opened or closed while the caller is there. */
export const useReactionState = () => {
  const { addObserver } = useContext(ReactionPopUpContext);
  const [state, setState] = useState<PopUpState>(hidden);
  useEffect(() => addObserver(setState), [addObserver]);
  return state;
};

/** For the view around the rows: a touch anywhere in it closes the choice, and still does what it was for. So does a wheel. */
export const hidesPopUp = ({ hideReactionPopUp }: ReactionPopUpValue) => ({
  onWheel: hideReactionPopUp,
  onStartShouldSetResponderCapture: () => {
    hideReactionPopUp();
    return false;
  },
});
