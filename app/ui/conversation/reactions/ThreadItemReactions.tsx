import { useContext, useMemo, useState } from 'react';
import { useAppSelector } from '@/core/store/select';
import { DefaultReactions } from '@/ui/conversation/reactions/DefaultReactions';
import { ReactionPopUpContext } from '@/ui/conversation/reactions/popUp';
import type { ItemId } from '@/ui/conversation/reactions/reactionTypes';
import { ShortReactions } from '@/ui/conversation/reactions/ShortReactions';
import { ViewReactionsOverlay } from '@/ui/conversation/reactions/ViewReactionsOverlay';

/** More kinds than this share one pill. */
const MOST_PILLS = 2;

/** How a row was answered so far. A long press shows by whom. */
export const ThreadItemReactions = ({ id }: { id: ItemId }) => {
  const { reactionsSelector } = useContext(ReactionPopUpContext);
  // A selector remembers its last answer, so it has to stay the same one.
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
