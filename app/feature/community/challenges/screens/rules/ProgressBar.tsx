import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Returns whole percents, rounded down. `toFixed` removes floating-point errors: 0.29 * 100 is slightly less than 29. */
export const getPercentage = (progress: number) => Math.trunc(Number((progress * 100).toFixed(6)));

/** A progress bar. `progress` is between 0 and 1. */
export const ProgressBar = ({ progress }: { progress: number }) => {
  const { barColor, backgroundColor } = useTheme().progressBar;
  const percentage = getPercentage(progress);
  return (
    <View
      accessible
      aria-valuemax={100}
      aria-valuemin={0}
      aria-valuenow={percentage}
      role="progressbar"
      style={[styles.bar, { backgroundColor }]}
    >
      <View style={[styles.filled, { width: `${percentage}%`, backgroundColor: barColor }]} />
      <AnimatedLabel style={styles.text}>{`${percentage}%`}</AnimatedLabel>
    </View>
  );
};

const { black, white } = colorTable.colors;

const styles = StyleSheet.create({
  bar: { width: 280, height: 24, borderRadius: 12, overflow: 'hidden', justifyContent: 'center' },
  filled: { position: 'absolute', top: 0, bottom: 0, left: 0 },
  // The text needs a shadow, because the unfilled part of the bar may be as light as the text.
  text: {
    color: white,
    fontSize: 14,
    fontWeight: '700',
    textAlign: 'center',
    textShadowColor: black,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 3,
  },
});
