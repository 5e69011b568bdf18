/*
 * Draws a body mass index as a number, the name of its range and a mark on a coloured scale. The
 * `ranges` table supplies both the name and the widths of the bars, and the mark is placed between
 * the same two limits, so the three agree.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { dark, green3, lightBlue3, orange2, red3, white } = colorTable.colors;
const { under, normal, over, obese } = strings.bodyStats.massIndexRanges;

const LOWEST = 15;
const HIGHEST = 40;
/** The World Health Organization's limits for adults. */
const ranges = [
  { title: under, end: 18.5, color: lightBlue3 },
  { title: normal, end: 25, color: green3 },
  { title: over, end: 30, color: orange2 },
  { title: obese, end: HIGHEST, color: red3 },
];

/** Shows the body mass index and its position on the scale. */
export const BodyMassIndex = ({ value }: { value: number }) => {
  // Clamped so that the mark stays on the scale: 27.5 gives (27.5 - 15) / 25 = 0.5, the middle,
  // and 45 gives 1.
  const place = (Math.min(Math.max(value, LOWEST), HIGHEST) - LOWEST) / (HIGHEST - LOWEST);
  // Needs `ranges` in ascending order. `end` is exclusive, so 25 already belongs to the third
  // range, and values from 40 up fall back to the last.
  const range = ranges.find(({ end }) => value < end) ?? ranges[ranges.length - 1];
  return (
    <View style={styles.block}>
      <View style={styles.head}>
        <AnimatedLabel style={styles.value}>{value}</AnimatedLabel>
        <AnimatedLabel style={styles.range}>{range.title}</AnimatedLabel>
      </View>
      <View style={styles.scale}>
        {ranges.map(({ title, end, color }, index) => (
          <View key={title} style={{ flex: end - (ranges[index - 1]?.end ?? LOWEST), backgroundColor: color }} />
        ))}
      </View>
      <View style={[styles.mark, { left: `${place * 100}%` }]} />
    </View>
  );
};

/**
 * The mark is 16 wide and high. Its margin of -8 centres it on `place`, and its bottom of -4
 * centres it on the bar, which is 8 high.
 */
const styles = StyleSheet.create({
  block: { marginHorizontal: 24, marginVertical: 16 },
  head: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', marginBottom: 12 },
  value: { fontSize: 28, fontWeight: '500', color: dark },
  range: { fontSize: 16, color: dark },
  scale: { flexDirection: 'row', gap: 2, height: 8, borderRadius: 4, overflow: 'hidden' },
  mark: {
    position: 'absolute',
    bottom: -4,
    width: 16,
    height: 16,
    marginLeft: -8,
    borderRadius: 8,
    borderWidth: 4,
    borderColor: dark,
    backgroundColor: white,
  },
});
