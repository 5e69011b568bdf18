/*
 * Draws one of two buttons depending on the platform, both with the same action. The Android one
 * consists of a picture alone, so it carries an `accessibilityLabel` for screen readers; the other
 * has a text that they can read. `buttonStyle` comes last in both style arrays, so a caller can
 * override the sizes set here.
 */
import { Image, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useDispatch } from 'react-redux';
import { colors } from '@/common/theme/colors';
import { strings } from '@/core/strings/strings';
import { digitalPassWallet } from '@/feature/purchases/digitalPasses/actions';
import { digitalPassImages } from '@/feature/purchases/digitalPasses/images';
import { system } from '@/platform/system/system';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Adds the pass to the phone's wallet. The wallet's vendor prescribes the design of the button. */
export const AddToWalletButton = ({ buttonStyle }: { buttonStyle?: StyleProp<ViewStyle> }) => {
  const dispatch = useDispatch();
  const add = () => dispatch(digitalPassWallet());
  if (system.isAndroid) {
    return (
      <Touchable accessibilityLabel="Add to Google Wallet" onPress={add} style={[styles.android, buttonStyle]}>
        <Image resizeMode="contain" source={digitalPassImages.gPayBtn} />
      </Touchable>
    );
  }
  // Reached on every platform but Android, with no check for iOS.
  return (
    <Touchable onPress={add} style={[styles.ios, buttonStyle]}>
      <Image source={digitalPassImages.appleWallet} />
      <AnimatedLabel style={styles.text}>{strings.addToWalletButton.iosButtonTitle}</AnimatedLabel>
    </Touchable>
  );
};

/**
 * The radius of 21 is half the height of 42, which makes the ends of the Android button round. The
 * other button has a minimum height instead, so it can grow with a larger font.
 */
const styles = StyleSheet.create({
  android: {
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 21,
    borderColor: colors.gray[500],
    backgroundColor: colors.white,
  },
  ios: {
    width: '100%',
    minWidth: 280,
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors.neutral[400],
    backgroundColor: colors.black,
  },
  text: { fontSize: 18, fontWeight: '500', color: colors.white },
});
