/*
 * Lays out a close button on the left and a share button on the right, each fading on its own
 * flag. `Celebration` puts it over the coloured circle, and `SocialShare` uses a second one with
 * `shadow` over its dark layer. Neither the flags nor the presses are handled here; the owner
 * decides when a button appears.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { shareImage } from '@/feature/progress/celebration/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { AnimatedBox, fade } from '@/ui/dialogs/AnimatedBox';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { APPBAR_HEIGHT } from '@/ui/navbar/appBarLayout';
import { navbarImages } from '@/ui/navbar/images';
import { getAppBarButtonTextColor, getReadable } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  close: () => void;
  /**
   * May be left out if `showShareIcon` stays false, as in `SocialShare`.
   */
  share?: () => void;
  showCloseIcon: boolean;
  showShareIcon: boolean;
  /** Makes the buttons readable where the coloured circle isn't behind the header. */
  shadow?: boolean;
};

const { black, white } = colorTable.colors;

/** The buttons at the top of a summary. Presses between them reach the content below. */
export const Header = ({ close, share, showCloseIcon, showShareIcon, shadow = false }: Props) => {
  const theme = useTheme();
  const { top } = useSafeAreaInsets();
  // With `shadow`, the theme is ignored and the text is white. Otherwise the bar's usual text
  // colour, white and black are the candidates to be read on the summary's background.
  const color = shadow
    ? white
    : getReadable(theme.summary.backgroundColor, getAppBarButtonTextColor(theme), white, black);
  // The inset is both added to the height and used as padding, so the buttons are centred in a
  // strip of `APPBAR_HEIGHT` below the status bar. With an inset of 40, that strip starts at 40.
  return (
    <View pointerEvents="box-none" style={[styles.bar, { height: APPBAR_HEIGHT + top, paddingTop: top }]}>
      <AnimatedBox duration={350} styleBuilder={fade} visible={showCloseIcon}>
        <Touchable accessibilityLabel={strings.dialogs.close} onPress={close} testID={getTestID(TEST_ID.NAV_BAR.CLOSE)}>
          <Image
            source={shadow ? navbarImages.closeButtonDark : navbarImages.close}
            style={[styles.close, !shadow && { tintColor: color }]}
          />
        </Touchable>
      </AnimatedBox>
      <View style={styles.space} />
      <AnimatedBox duration={350} styleBuilder={fade} visible={showShareIcon}>
        <Touchable onPress={share} style={styles.share} testID={getTestID(TEST_ID.NAV_BAR.SHARE)}>
          <Image source={shareImage} style={[styles.icon, { tintColor: color }]} />
          <AnimatedLabel style={[styles.text, { color }, shadow && styles.shadow]}>
            {strings.summary.share}
          </AnimatedLabel>
        </Touchable>
      </AnimatedBox>
    </View>
  );
};

/**
 * `space` takes up the free width between the buttons and so keeps the share button at the right
 * edge.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
  },
  space: { flex: 1 },
  close: { width: 36, height: 36 },
  share: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44, paddingHorizontal: 8 },
  icon: { width: 20, height: 20 },
  text: { fontSize: 17, fontWeight: 'bold' },
  shadow: { textShadowColor: black, textShadowOffset: { width: 0, height: 1 }, textShadowRadius: 3 },
});
