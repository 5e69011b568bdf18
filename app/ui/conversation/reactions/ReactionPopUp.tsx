/*
 * Shows a bar of reactions beside the button that opened it. The shared pop-up state holds the
 * item's ID and the measured place of the button, and this component turns that place into a
 * position within the conversation. A choice is passed on with the item's ID, and then the menu
 * closes through the same context.
 */
import { useContext } from 'react';
import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Hideable } from '@/platform/hideable/Hideable';
import { Touchable } from '@/ui/buttons/Touchable';
import { reactionNames, reactionPictures } from '@/ui/conversation/reactions/pictures';
import { ReactionPopUpContext, type ReactionSource, useReactionState } from '@/ui/conversation/reactions/popUp';
import { ReactionType } from '@/ui/conversation/reactions/reactionTypes';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { BackHardwareHandler } from '@/ui/screen/BackHardwareHandler';

/**
 * Used for the style and for the position, so the bar's real height and the calculated one stay
 * equal.
 */
const HEIGHT = 52;
const GAP = 4;

const { cheer, highFive, confetti, taunts, thumbsUp, thumbsDown } = ReactionType;
/**
 * The order of the buttons in the menu.
 */
const choices = [cheer, highFive, confetti, taunts, thumbsUp, thumbsDown];

type Props = {
  /** The distance from the top of the page to the top of the conversation. */
  offset: number;
  onReactionSelected: ReactionSource['onReactionSelect'];
};

/** The reaction menu. It opens above its button, or below if there is no room above. */
export const ReactionPopUp = ({ offset, onReactionSelected }: Props) => {
  const { hideReactionPopUp } = useContext(ReactionPopUpContext);
  const state = useReactionState();
  // Has to stay below the hooks, which must run on each render. After it, `state` is known to have
  // a place and an item.
  if (state.type === 'hidden') return null;
  // The button was measured from the top of the page, but the bar is positioned within the
  // conversation.
  const y = state.y - offset;
  // With no offset and a button 24 high, y = 400 gives 400 - 52 - 4 = 344, and y = 20 gives 20 +
  // 24 + 4 = 48.
  const top = y < HEIGHT ? y + state.buttonHeight + GAP : y - HEIGHT - GAP;
  const choose = (type: ReactionType) => {
    onReactionSelected(type, state.messageId);
    hideReactionPopUp();
  };
  const close = () => {
    hideReactionPopUp();
    // By the convention of React Native's `BackHandler`, `true` means that the press has been
    // handled, so it doesn't also leave the screen.
    return true;
  };
  return (
    <Hideable accessibilityLabel="Reactions" isHidden={false} role="menu" style={[styles.bar, { top }]} takesFocus>
      <BackHardwareHandler onBack={close} />
      {choices.map((type) => (
        <Touchable
          key={type}
          accessibilityLabel={reactionNames[type]}
          accessibilityRole="menuitem"
          onPress={() => choose(type)}
          testID={getTestID(TEST_ID.MESSENGER.REACTIONS.POPUP_ITEM, type)}
        >
          <Image source={reactionPictures[type]} style={styles.picture} />
        </Touchable>
      ))}
    </Hideable>
  );
};

const { black, white } = colorTable.colors;

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    width: 302,
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    backgroundColor: white,
    boxShadow: `0 2px 12px ${black}33`,
  },
  picture: { width: 36, height: 36 },
});
