/*
 * Fills a `FilledBanner` with a warning icon, a white text and an optional component at the right.
 * It reads no feature flag, so it looks the same in both designs.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { FilledBanner } from '@/ui/banners/FilledBanner';
import { warningBannerImages } from '@/ui/banners/warning/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  text: string;
  RightComponent?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Applied last, so it can replace the white colour.
   */
  textStyle?: StyleProp<TextStyle>;
};

/** Tells members that they have no access, and what to do about it. */
export const ErrorNotificationBanner = ({ text, RightComponent, containerStyle, textStyle }: Props) => (
  <FilledBanner
    icon={warningBannerImages.warning}
    right={RightComponent}
    rightStyle={styles.right}
    style={[styles.banner, containerStyle]}
  >
    <AnimatedLabel style={[styles.text, textStyle]}>{text}</AnimatedLabel>
  </FilledBanner>
);

const { inputError, white } = colorTable.colors;

/**
 * `FilledBanner` gives the text `flex: 1` too, so text and right side share the width beside the
 * icon equally, even without a `RightComponent`.
 */
const styles = StyleSheet.create({
  banner: { borderRadius: 15, backgroundColor: inputError },
  right: { flex: 1 },
  text: { color: white, fontWeight: '500' },
});
