/*
 * Draws the media loader with a loading label over the whole area of its parent while `inProgress`
 * is true, and nothing otherwise. It keeps no state of its own: the parent's flag decides when it
 * appears. The label lies in a second layer above the loader, which lets touches through.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { videoCallTexts } from '@/feature/community/videoCall/texts';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { useTypographyVariants } from '@/ui/text/useTypographyVariants';

/** Covers the call while it connects or disconnects. */
export const VideoCallLoader = ({ inProgress }: { inProgress: boolean }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { h4 } = useTypographyVariants();
  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // when the flag changes.
  if (!inProgress) return null;
  return (
    <View style={StyleSheet.absoluteFill}>
      <FullScreenLoader
        inProgress
        overlayColor={allowTotalRedesign ? colors.neutral[500] : colorTable.colors.gray8}
        type={FullScreenLoader.Type.Media}
      />
      <View pointerEvents="none" style={styles.middle}>
        <AnimatedLabel style={styles.text} variant={h4}>
          {videoCallTexts.generalText.loading}
        </AnimatedLabel>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  text: { marginTop: 200, fontSize: 20, color: colors.white },
});
