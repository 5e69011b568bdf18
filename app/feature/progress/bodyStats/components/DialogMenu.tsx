import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { selectors, useFocusEffect } from '@/common/navigation/navigationService';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { CommentsButton } from '@/ui/navbar/CommentsButton';
import { navbarImages } from '@/ui/navbar/images';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { capitalizeFirstLetter } from '@/ui/navbar/NavbarText';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  openMenu: () => void;
  /** True if the item has values. Then the menu offers its graph, editing and comments. */
  showEdit?: boolean;
  onEdit?: () => void;
  openGraph?: () => void;
  openComment?: () => void;
  numberOfComments?: number;
  hideCommentButton?: boolean;
  /** True if the item was opened from a graph. Then the menu doesn't offer a graph. */
  isNavigatedFromGraph?: boolean;
  /** Hides the buttons while there is no item. */
  hidden?: boolean;
  /** Returns whether the given screen is the form that edits this item. */
  isLeavingEdit?: (screenName?: string) => boolean;
};

const EDIT_DURATION = 300;
const SPACE = 12;
const ALMOST_NOTHING = 0.01;

/**
 * The header's buttons for an item of a day. When the user opens the form, an animation replaces them with the form's "Save"
 * button.
 */
export const DialogMenu = ({
  openMenu,
  showEdit = false,
  onEdit,
  openGraph,
  openComment,
  numberOfComments = 0,
  hideCommentButton = false,
  isNavigatedFromGraph = false,
  hidden = false,
  isLeavingEdit,
}: Props) => {
  const { color } = useTheme().appBar.button.text;
  const [saveWidth, setSaveWidth] = useState(0);
  const editing = useSharedValue(0);
  useFocusEffect(
    useCallback(() => {
      editing.set(isLeavingEdit?.(selectors.currentScreenName()) ? 1 : 0);
    }, [editing, isLeavingEdit]),
  );
  const rowStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: interpolate(editing.get(), [0, 1], [0, -saveWidth - SPACE]) }],
  }));
  const iconStyle = useAnimatedStyle(() => ({
    transform: [{ scale: interpolate(editing.get(), [0, 1], [1, ALMOST_NOTHING]) }],
  }));
  const saveStyle = useAnimatedStyle(() => ({
    transform: [{ scale: interpolate(editing.get(), [0, 1], [ALMOST_NOTHING, 1]) }],
    opacity: editing.get(),
  }));
  if (hidden) return null;

  const finish = () => {
    onEdit?.();
    editing.set(0);
  };
  const edit = () =>
    editing.set(
      withTiming(1, { duration: EDIT_DURATION }, (isFinished) => {
        if (isFinished) scheduleOnRN(finish);
      }),
    );
  return (
    <Animated.View style={[styles.row, rowStyle]}>
      <Animated.View style={[styles.row, iconStyle]}>
        {showEdit && !isNavigatedFromGraph && openGraph && (
          <NavbarItem
            accessibilityLabel={strings.graphView.open}
            icon={navbarImages.regularGraph}
            onPress={openGraph}
          />
        )}
        {showEdit && onEdit && (
          <NavbarItem accessibilityLabel={strings.moreMenu.edit} icon={navbarImages.edit} onPress={edit} />
        )}
        {showEdit && !hideCommentButton && openComment && (
          <CommentsButton count={numberOfComments} onPress={openComment} />
        )}
        <MoreButton onPress={openMenu} />
      </Animated.View>
      <Animated.View
        aria-hidden
        onLayout={({ nativeEvent }) => setSaveWidth(nativeEvent.layout.width)}
        pointerEvents="none"
        style={[styles.save, saveStyle]}
      >
        <AnimatedLabel style={[styles.saveText, { color }]}>{capitalizeFirstLetter(strings.navbar.save)}</AnimatedLabel>
      </Animated.View>
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  // The "Save" text is placed outside the row, so that it takes no space there while it is hidden.
  save: { position: 'absolute', left: '100%', marginLeft: SPACE },
  saveText: { fontSize: 17, fontWeight: '700' },
});
