/*
 * Shows whether an activity has the quick like, and sends it on a tap. The state comes from the
 * store and not from the button, so the look changes only when the selector's result does. It
 * works in one direction: a liked activity disables the button, so a second tap neither repeats
 * the like nor removes it.
 */
import { Image, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { type QuickLike, sendQuickLikeComment } from '@/feature/community/comments/actions';
import { isQuickLiked } from '@/feature/community/comments/selectors';
import { timelineImages } from '@/feature/community/timeline/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

const { filled, outlined } = timelineImages.quickLikeButton;

/** Likes an activity with one tap. */
export const QuickLikeButton = ({ item, name }: { item: QuickLike; name: string }) => {
  const dispatch = useDispatch();
  const tintColor = getButtonLinkTextColor(useTheme());
  const isLiked = useAppSelector(isQuickLiked(item));
  return (
    <Touchable
      accessibilityLabel={isLiked ? `Liked: ${name}` : `Like: ${name}`}
      disabled={isLiked}
      onPress={() => dispatch(sendQuickLikeComment(item))}
      style={styles.button}
    >
      <Image
        source={isLiked ? filled : outlined}
        style={[styles.icon, { tintColor: isLiked ? tintColor : colorTable.colors.gray3 }]}
      />
    </Touchable>
  );
};

/**
 * The icon has (44 - 24) / 2 = 10 of free space on each side. The negative margin takes back the
 * 10 on the right, so the icon lines up with the edge of the row while the touch area stays large.
 */
const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginRight: -10 },
  icon: { width: 24, height: 24 },
});
