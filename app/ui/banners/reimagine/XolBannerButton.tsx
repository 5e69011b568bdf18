/*
 * Draws the title in the label component of the current look and wraps it in a `PillButton` with a
 * white fill. The title is also passed on in `rest`, because `PillButton` derives the default test
 * id from it.
 */
import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { PillButton, type PillButtonProps } from '@/ui/banners/PillButton';
import { Cp } from '@/ui/text/Typography';
import XolAnimatedLabel from '@/ui/text/XolAnimatedLabel';

/** The button of a `XolWarningBanner`. */
export const XolBannerButton = ({ containerStyle, ...rest }: PillButtonProps) => {
  // The capital letter matters: JSX would treat a lower-case `title` as a native element.
  const Title = useFeatureFlags().allowTotalRedesign ? Cp : XolAnimatedLabel;
  return (
    <PillButton {...rest} containerStyle={[styles.wrapper, containerStyle]} style={styles.pill}>
      <Title style={styles.title}>{rest.title}</Title>
    </PillButton>
  );
};

const { warningBackground, white } = colorTable.colors;

const styles = StyleSheet.create({
  wrapper: { marginRight: 10 },
  pill: { height: 26, backgroundColor: white },
  title: { color: warningBackground, fontSize: 12, fontWeight: '700', lineHeight: 18 },
});
