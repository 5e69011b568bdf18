import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export type ProgressBarSegment = {
  /** In percent of the bar. */
  progress: number;
  color: string;
  /** The name and the amount of the segment: "Protein", "150g". */
  label?: string;
  progressValue?: string;
  /** The percentage as text. Without it, screen readers read the rounded `progress`. */
  progressLabel?: string;
};

const describe = ({ progress, label, progressValue, progressLabel }: ProgressBarSegment) =>
  [label, `${progressLabel || Math.round(progress)}%`, progressValue].filter(Boolean).join(' ');

/** A bar with segments in several colours, and a legend below it. */
export const ProgressBar = ({ data }: { data: readonly ProgressBarSegment[] }) => {
  const { backgroundColor } = useTheme().progressBar;
  const hasTexts = data.some(({ label, progressValue }) => label || progressValue);
  return (
    <View accessible aria-label={data.map(describe).join(', ')} role="img" style={styles.container}>
      <View style={[styles.bar, { backgroundColor }]}>
        {data.map(({ progress, color }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: only its position identifies a segment.
          <View key={index} style={[styles.segment, { width: `${progress}%`, backgroundColor: color }]} />
        ))}
      </View>
      {hasTexts && (
        <View style={styles.legend}>
          {data.map(({ color, label, progressValue, progressLabel }) => (
            <View key={label} style={styles.entry}>
              <View style={[styles.dot, { backgroundColor: color }]} />
              <View style={styles.texts}>
                <AnimatedLabel numberOfLines={1} style={styles.label}>
                  {label}
                </AnimatedLabel>
                <AnimatedLabel numberOfLines={1} style={styles.value}>
                  {[progressLabel && `${progressLabel}%`, progressValue].filter(Boolean).join(' ')}
                </AnimatedLabel>
              </View>
            </View>
          ))}
        </View>
      )}
    </View>
  );
};

const { dark, gray } = colorTable.colors;

const styles = StyleSheet.create({
  container: { gap: 8 },
  bar: { flexDirection: 'row', height: 8, borderRadius: 4, overflow: 'hidden' },
  segment: { flexShrink: 0, height: '100%' },
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 4 },
  entry: { flexDirection: 'row', gap: 6 },
  dot: { width: 8, height: 8, marginTop: 4, borderRadius: 4 },
  texts: { flexShrink: 1 },
  label: { fontSize: 13, color: dark },
  value: { fontSize: 13, color: gray },
});
