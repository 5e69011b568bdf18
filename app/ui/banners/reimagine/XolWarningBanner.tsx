/*
 * Fills a `FilledBanner` with a warning icon, the text and an optional component at the right. The
 * redesign flag decides only which label draws the text; the icon, the background and the right
 * side are the same in both looks.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { FilledBanner } from '@/ui/banners/FilledBanner';
import { xolWarningBannerImages } from '@/ui/banners/reimagine/images';
import { Sp } from '@/ui/text/Typography';
import XolAnimatedLabel from '@/ui/text/XolAnimatedLabel';

type Props = {
  text: string;
  rightComponent?: ReactNode;
  /**
   * Applied after the banner's own style, so it can replace the background or the corner radius.
   */
  containerStyle?: StyleProp<ViewStyle>;
  /** Used in the classic look only. */
  textStyle?: StyleProp<TextStyle>;
};

/** Warns club members, for example of an overdue membership. */
export const XolWarningBanner = ({ text, rightComponent, containerStyle, textStyle }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <FilledBanner icon={xolWarningBannerImages.warning} right={rightComponent} style={[styles.banner, containerStyle]}>
      {allowTotalRedesign ? (
        <Sp style={styles.redesigned}>{text}</Sp>
      ) : (
        <XolAnimatedLabel style={[styles.text, textStyle]}>{text}</XolAnimatedLabel>
      )}
    </FilledBanner>
  );
};

const { warningBackground, white } = colorTable.colors;

/**
 * `redesigned` sets no size or weight, so these come from `Sp`. A `fontSize` of 30 in `textStyle`
 * therefore has no effect there.
 */
const styles = StyleSheet.create({
  banner: { borderRadius: 16, backgroundColor: warningBackground },
  redesigned: { color: white },
  text: { color: white, fontSize: 14, fontWeight: '500' },
});
