import { createContext, useContext, useEffect, useState } from 'react';
import { Subject } from 'rxjs';
import type { RootState } from '@/core/store/state';
import type { FormattedReaction, ItemId, ReactionType } from '@/ui/conversation/reactions/reactionTypes';

/** The state of the reaction menu. `y` and `buttonHeight` are the position and height of the button that opened it. */
export type PopUpState = { type: 'hidden' } | { type: 'visible'; messageId: ItemId; y: number; buttonHeight: number };

/** Must always be the same object: every touch sets this state, and a new object would render all messages again. */
const hidden: PopUpState = { type: 'hidden' };

/** The callback and the selectors that a conversation provides, for messages as well as for comments. */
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

/** Creates the context value with which all messages of a conversation share one reaction menu. */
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

/** Returns the state of the reaction menu. It starts as `hidden`, and follows all changes while the component is mounted. */
export const useReactionState = () => {
  const { addObserver } = useContext(ReactionPopUpContext);
  const [state, setState] = useState<PopUpState>(hidden);
  useEffect(() => addObserver(setState), [addObserver]);
  return state;
};

/**
 * Returns props for the view around the rows. Each touch in it, and each turn of the mouse wheel, closes the reaction menu and
 * still has its normal effect.
 */
export const hidesPopUp = ({ hideReactionPopUp }: ReactionPopUpValue) => ({
  onWheel: hideReactionPopUp,
  onStartShouldSetResponderCapture: () => {
    hideReactionPopUp();
    return false;
  },
});
