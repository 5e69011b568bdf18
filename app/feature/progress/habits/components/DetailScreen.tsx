/*
 * Shows a scrollable page for one portion type, with no state of its own. The type selects both
 * the picture and the list of examples, while the heading comes from the caller. Each example is
 * one label with a bold name nested in it, so name and example wrap together as running text.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { handImages } from '@/feature/progress/habits/images';
import { portionExamples } from '@/feature/progress/habits/portionExamples';
import type { PortionType } from '@/feature/progress/habits/types';
import { isTablet } from '@/ui/screen/device';
import { ScrollView } from '@/ui/screen/ScrollView';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * Both handImages and portionExamples are indexed with portionType without a fallback, so a new
 * type needs an entry in each of them.
 */
type Props = { portionType: PortionType; title: string };

/** Explains a type of portion: the hand that measures it, and examples. */
export const DetailScreen = ({ portionType, title }: Props) => (
  <ScrollView contentContainerStyle={styles.page}>
    <AnimatedLabel accessibilityRole="header" style={styles.title}>
      {title}
    </AnimatedLabel>
    <Image resizeMode="contain" source={handImages[portionType]} style={styles.hand} />
    <View style={styles.list}>
      {portionExamples[portionType].map((one) => (
        <AnimatedLabel key={one.key} style={styles.line}>
          {'• '}
          <AnimatedLabel style={styles.name}>{one.title}</AnimatedLabel>
          {one.example && ` (${one.example})`}
        </AnimatedLabel>
      ))}
    </View>
  </ScrollView>
);

const { dark, gray } = colorTable.colors;

/**
 * isTablet() is read once, when the module loads, so the paddings stay as they are for as long as
 * the app runs.
 */
const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    paddingTop: isTablet() ? 128 : 32,
    paddingHorizontal: isTablet() ? 161 : 16,
    paddingBottom: 48,
  },
  title: { marginBottom: 24, fontSize: 21, lineHeight: 28, fontWeight: 'bold', color: dark },
  hand: { width: 103, height: 103, marginBottom: 24 },
  list: { alignSelf: 'stretch', gap: 10 },
  line: { fontSize: 16, lineHeight: 22, color: gray },
  name: { fontSize: 16, fontWeight: 'bold', color: dark },
});
