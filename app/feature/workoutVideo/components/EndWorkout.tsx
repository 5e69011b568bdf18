import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { videoWorkoutImages } from '@/feature/workoutVideo/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Covers the player when the workout is over. */
export const EndWorkout = () => (
  <View style={[styles.screen, { backgroundColor: useTheme().accentColor }]}>
    <Image source={videoWorkoutImages.flag} style={styles.flag} />
    <AnimatedLabel accessibilityRole="header" style={styles.text}>
      {strings.videoWorkout.endOfWorkout}
    </AnimatedLabel>
  </View>
);

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  flag: { tintColor: white },
  text: { marginTop: 16, fontSize: 31, textAlign: 'center', color: white },
});
