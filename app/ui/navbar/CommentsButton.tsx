/*
 * Draws a header item whose icon depends on whether there are comments, and lays the number over
 * the icon. The number's layer lets touches through, so a press on it still reaches the item
 * below.
 */
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { useDisabledInteraction } from '@/ui/navbar/headerContext';
import { navbarImages } from '@/ui/navbar/images';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { count: number; onPress: () => void; disabled?: boolean };

/** Opens the comments on the item that the screen shows, and shows their number. */
export const CommentsButton = ({ count, onPress, disabled }: Props) => {
  // Resolved here and not only in `NavbarItem`, because the number must change colour together
  // with the icon. Without `disabled`, the state of the header counts.
  const isDisabled = useDisabledInteraction(disabled);
  const { color, disabledColor } = useTheme().appBar.button.text;
  return (
    <View>
      <NavbarItem
        accessibilityLabel={strings.navbar.comments(count)}
        disableInteraction={isDisabled}
        icon={count > 0 ? navbarImages.commentCount : navbarImages.addComment}
        onPress={onPress}
        testID={TEST_ID.NAV_BAR.COMMENTS}
      />
      {count > 0 && (
        <View pointerEvents="none" style={styles.bubble}>
          <AnimatedLabel
            allowFontScaling={false}
            style={[styles.count, count > 99 && styles.longCount, { color: isDisabled ? disabledColor : color }]}
          >
            {count}
          </AnimatedLabel>
        </View>
      )}
    </View>
  );
};

/**
 * The font shrinks from three digits on, so that the number fits the icon: 99 is drawn at 10, 100
 * at 8.
 */
const styles = StyleSheet.create({
  bubble: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  count: { fontSize: 10, fontWeight: 'bold' },
  longCount: { fontSize: 8 },
});
