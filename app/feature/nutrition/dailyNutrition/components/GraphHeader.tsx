import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The title of a graph, and the current goal. */
export const GraphHeader = ({ title, goal }: { title: string; goal?: string }) => (
  <View style={styles.header}>
    <AnimatedLabel accessibilityRole="header" style={styles.title}>
      {title}
    </AnimatedLabel>
    {goal && <AnimatedLabel style={styles.goal}>{goal}</AnimatedLabel>}
  </View>
);

const { dark, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 16, marginBottom: 8 },
  title: { fontSize: 17, fontWeight: '500', color: dark },
  goal: { fontSize: 13, color: gray3 },
});
