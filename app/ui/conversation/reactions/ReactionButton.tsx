/*
 * Wraps the content of a reaction in a button that works the same in each view of reactions. A
 * press sends the kind and the item's ID to the pop-up context, and a long press asks for the list
 * of users. The button keeps no state: whether it is selected follows from the users in `reaction`
 * and the current user's ID in the store.
 */
import { type ReactNode, useContext } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { Touchable } from '@/ui/buttons/Touchable';
import { reactionNames } from '@/ui/conversation/reactions/pictures';
import { ReactionPopUpContext } from '@/ui/conversation/reactions/popUp';
import type { FormattedReaction, ItemId } from '@/ui/conversation/reactions/reactionTypes';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

/** The props that all components for reactions share. */
export type ReactionsProps = {
  id: ItemId;
  reactions: readonly FormattedReaction[];
  viewAllReactions: () => void;
};

type Props = Omit<ReactionsProps, 'reactions'> & {
  reaction: FormattedReaction;
  style?: StyleProp<ViewStyle>;
  /** Added to `style` if the current user has given this reaction. */
  ownStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/**
 * `longpress` is a standard action name in React Native. It gives users of a screen reader a way
 * to the list without the gesture.
 */
const longPress = [{ name: 'longpress', label: 'Show who reacted' }];

/** Adds the current user's reaction of this kind, or removes it. */
export const ReactionButton = ({ id, reaction, viewAllReactions, style, ownStyle, children }: Props) => {
  const { onReactionSelect } = useContext(ReactionPopUpContext);
  const ownID = useAppSelector((state) => User.id(state, true));
  const { type, users } = reaction;
  // Decides both the selected state for screen readers and the added `ownStyle`, so the two can't
  // differ.
  const isOwn = users.includes(ownID);
  return (
    <Touchable
      accessibilityActions={longPress}
      accessibilityLabel={`${reactionNames[type]}, ${users.length}`}
      accessibilityState={{ selected: isOwn }}
      aria-selected={isOwn}
      hitSlop={4}
      onAccessibilityAction={viewAllReactions}
      onLongPress={viewAllReactions}
      onPress={() => onReactionSelect(type, id)}
      style={[style, isOwn && ownStyle]}
      testID={getTestID(TEST_ID.MESSENGER.REACTIONS.ITEM, type)}
    >
      {children}
    </Touchable>
  );
};
