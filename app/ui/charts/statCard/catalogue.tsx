import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { icons } from '@/common/theme/icons';
import { StatCard } from '@/ui/charts/statCard/StatCard';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const Figures = () => {
  const [count, setCount] = useState(0);
  return (
    <View style={styles.row}>
      <StatCard title="Total workouts" value={128} />
      <StatCard icon={icons.farChevronRight} onIconPress={() => setCount(count + 1)} title="Presses" value={count} />
    </View>
  );
};

const Content = () => (
  <View style={styles.page}>
    <StatCard icon={icons.farChevronRight} iconSize="small" title="Badge board" type="full">
      <AnimatedLabel>What belongs together</AnimatedLabel>
    </StatCard>
  </View>
);

const styles = StyleSheet.create({
  page: { paddingHorizontal: 16 },
  row: { flexDirection: 'row', paddingHorizontal: 10 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Figures, two in a row', Component: Figures },
  { title: 'Anything else', Component: Content },
];
