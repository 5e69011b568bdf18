import { useContext, useMemo, useState } from 'react';
import { useAppSelector } from '@/core/store/select';
import { DefaultReactions } from '@/ui/conversation/reactions/DefaultReactions';
import { ReactionPopUpContext } from '@/ui/conversation/reactions/popUp';
import type { ItemId } from '@/ui/conversation/reactions/reactionTypes';
import { ShortReactions } from '@/ui/conversation/reactions/ShortReactions';
import { ViewReactionsOverlay } from '@/ui/conversation/reactions/ViewReactionsOverlay';

/** If a message has more kinds of reactions than this number, all of them are shown in one pill. */
const MOST_PILLS = 2;

/** Shows the reactions to a message or comment. A long press shows who reacted. */
export const ThreadItemReactions = ({ id }: { id: ItemId }) => {
  const { reactionsSelector } = useContext(ReactionPopUpContext);
  // A selector caches its last result, so each render must use the same selector.
  const reactions = useAppSelector(useMemo(() => reactionsSelector(id), [reactionsSelector, id]));
  const [isOpen, setOpen] = useState(false);
  if (!reactions?.length) return null;
  const Reactions = reactions.length > MOST_PILLS ? ShortReactions : DefaultReactions;
  return (
    <>
      <Reactions id={id} reactions={reactions} viewAllReactions={() => setOpen(true)} />
      {isOpen && <ViewReactionsOverlay close={() => setOpen(false)} reactions={reactions} />}
    </>
  );
};
