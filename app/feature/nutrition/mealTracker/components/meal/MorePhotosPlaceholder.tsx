/*
 * Draws a small box with a plus sign and `amount`, in the colours and text component of the design
 * that the feature flag selects.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { P } from '@/ui/text/Typography';

type Props = { amount: number; isThumbnail?: boolean };

/** Shows the number of photos that don't fit into the row. */
export const MorePhotosPlaceholder = ({ amount, isThumbnail = false }: Props) => {
  // The flag changes the colours and the text, but not the size of the box.
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={[styles.box, isThumbnail && styles.thumbnail, allowTotalRedesign && styles.redesigned]}>
      {allowTotalRedesign ? (
        <P style={{ color: colors.black }}>{`+${amount}`}</P>
      ) : (
        <AnimatedLabel style={styles.text}>{`+${amount}`}</AnimatedLabel>
      )}
    </View>
  );
};

const { dark, dashboardBg } = colorTable.colors;

/**
 * Later entries of the style array win, so `thumbnail` shrinks the box from 40 to 32 and
 * `redesigned` replaces both greys. The margin, border width and corner radius of `box` apply in
 * each variant.
 */
const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    marginRight: 2,
    borderWidth: 1,
    borderRadius: 2,
    borderColor: dashboardBg,
    backgroundColor: dashboardBg,
  },
  thumbnail: { width: 32, height: 32 },
  redesigned: { borderColor: colors.gray[200], backgroundColor: colors.gray[200] },
  text: { fontSize: 13, color: dark },
});
