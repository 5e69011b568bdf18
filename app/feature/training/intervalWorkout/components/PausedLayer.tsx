import { Image, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { Touchable } from '@/ui/buttons/Touchable';
import { AnimatedBox, fade } from '@/ui/dialogs/AnimatedBox';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { timerImages } from '@/ui/timer/panel/images';

/** Covers the exercises while the interval workout is paused. A press anywhere resumes the workout. */
export const PausedLayer = ({ visible, onResume }: { visible: boolean; onResume: () => void }) => (
  <AnimatedBox style={styles.layer} styleBuilder={fade} visible={visible}>
    <Touchable
      accessibilityLabel={strings.trackerStrings.resumeButton}
      onPress={onResume}
      style={styles.content}
      testID={getTestID(TEST_ID.WORKOUT_OVERLAYS.RESUME)}
    >
      <AnimatedLabel allowFontScaling={false} style={styles.text}>
        {strings.workoutInterval.workoutPaused}
      </AnimatedLabel>
      <Image source={timerImages.resume} style={styles.icon} />
    </Touchable>
  </AnimatedBox>
);

const { countDownOverlayColor, white } = colorTable.colors;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 200, backgroundColor: countDownOverlayColor },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  text: { fontSize: 24, fontWeight: '700', letterSpacing: 1, color: white },
  icon: { width: 96, height: 96, tintColor: white },
});
