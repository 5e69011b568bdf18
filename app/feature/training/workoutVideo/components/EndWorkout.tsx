import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { checkContrastCompliance } from '@/common/theme/colorUtils';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { videoWorkoutImages } from '@/feature/training/workoutVideo/images';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { dark, white } = colorTable.colors;

/** Returns white, or a dark colour if the business's accent colour is too light for it. */
export const useColorOnAccent = () =>
  checkContrastCompliance(white, useTheme().accentColor).contrastRatio < 3 ? dark : white;

/** Covers the player at the end of the workout. */
export const EndWorkout = () => {
  const color = useColorOnAccent();
  return (
    <View style={[styles.screen, { backgroundColor: useTheme().accentColor }]}>
      <Image source={videoWorkoutImages.flag} style={{ tintColor: color }} />
      <AnimatedLabel accessibilityRole="header" style={[styles.text, { color }]}>
        {strings.videoWorkout.endOfWorkout}
      </AnimatedLabel>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  text: { marginTop: 16, fontSize: 31, textAlign: 'center' },
});
