import { useContext, useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { measurePlace } from '@/platform/measuring/measurePlace';
import { Touchable } from '@/ui/buttons/Touchable';
import { addReactionPicture } from '@/ui/conversation/reactions/pictures';
import { ReactionPopUpContext, useReactionState } from '@/ui/conversation/reactions/popUp';
import type { ItemId } from '@/ui/conversation/reactions/reactionTypes';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

/** Opens the menu of reactions to a message or comment, or closes this menu if it is open. */
export const AddReactionButton = ({ id }: { id: ItemId }) => {
  const { showReactionPopUp, hideReactionPopUp } = useContext(ReactionPopUpContext);
  const isOpen = useReactionState().type === 'visible';
  const button = useRef<View>(null);
  // The touch closes the menu before the press is handled. So this remembers whether the menu was open when the touch began.
  const wasOpen = useRef<boolean>(undefined);
  const beginTouch = () => {
    wasOpen.current = isOpen;
    return false;
  };
  const press = () => {
    const shouldClose = wasOpen.current ?? isOpen;
    wasOpen.current = undefined;
    if (shouldClose) return hideReactionPopUp();
    measurePlace(button.current, ({ y, height }) => showReactionPopUp(id, y, height));
  };
  return (
    <View collapsable={false} onStartShouldSetResponderCapture={beginTouch} ref={button}>
      <Touchable
        accessibilityLabel="Add a reaction"
        hitSlop={8}
        onPress={press}
        style={styles.button}
        testID={getTestID(TEST_ID.MESSENGER.REACTIONS.ADD)}
      >
        <Image source={addReactionPicture} style={styles.icon} />
      </Touchable>
    </View>
  );
};

const { gray3, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  button: { paddingVertical: 4, paddingHorizontal: 8, borderRadius: 12, backgroundColor: lightGray4 },
  icon: { width: 16, height: 16, tintColor: gray3 },
});
