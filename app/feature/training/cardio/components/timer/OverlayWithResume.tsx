import { Image, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { OverlayWrap } from '@/ui/dialogs/overlay/OverlayWrap';
import { Icon } from '@/ui/images/icon/Icon';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { timerImages } from '@/ui/timer/panel/images';

const { controls, workoutPaused } = strings.cardio;
const SIZE = 112;

const Paused = ({ handleHideResumeOverlay }: { handleHideResumeOverlay: () => void }) => {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <View style={styles.content}>
      <Touchable
        accessibilityLabel={controls.resume}
        onPress={handleHideResumeOverlay}
        style={[styles.control, allowTotalRedesign && styles.redesigned]}
      >
        <AnimatedLabel style={styles.text}>{workoutPaused}</AnimatedLabel>
        {allowTotalRedesign ? (
          <Icon color={white} icon={icons.farCirclePlay} size={SIZE} />
        ) : (
          <Image source={timerImages.resume} style={styles.icon} />
        )}
      </Touchable>
    </View>
  );
};

/** Covers the stopwatch while the activity is paused. */
export const OverlayWithResume = OverlayWrap(Paused);

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  control: { alignItems: 'center', gap: 24, padding: 24 },
  redesigned: { flexDirection: 'column-reverse' },
  text: { fontSize: 20, letterSpacing: 1, color: white },
  icon: { width: SIZE, height: SIZE, tintColor: white },
});
