/*
 * Shows the badges for a check by eye: first every type with several counts, then the variants
 * that take their colours from the theme.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Badge } from '@/ui/images/badges/Badge';
import { FilterBadge } from '@/ui/images/badges/FilterBadge';
import { NotificationBadge } from '@/ui/images/badges/NotificationBadge';
import { TrainingPhaseFilterBadge } from '@/ui/images/badges/TrainingPhaseFilterBadge';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * These cover the dot, one, two and three digits, and a count that is cut to "999+".
 */
const counts = [0, 7, 42, 150, 1200];

const Kinds = () =>
  Object.entries(Badge.Type).map(([name, type]) => (
    <View key={name} style={styles.row}>
      <AnimatedLabel style={styles.name}>{name}</AnimatedLabel>
      {counts.map((count) => (
        <Badge count={count} key={count} type={type} />
      ))}
    </View>
  ));

/**
 * The first row has the colour of the app bar, because `FilterBadge` chooses its border by that
 * colour. The last row is grey, so that the white border of its badge can be seen. The
 * notification badge without a count shows the dot.
 */
const Themed = () => (
  <>
    <View style={[styles.row, { backgroundColor: useTheme().appBar.backgroundColor }]}>
      <FilterBadge count={3} />
      <FilterBadge count={3} disable />
      <FilterBadge count={12} />
    </View>
    <View style={styles.row}>
      <NotificationBadge count={5} />
      <NotificationBadge count={5} disable />
      <NotificationBadge type={NotificationBadge.Type.NavBar} />
    </View>
    <View style={[styles.row, { backgroundColor: colorTable.colors.lightGray }]}>
      <TrainingPhaseFilterBadge count={2} />
    </View>
  </>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 8, paddingHorizontal: 16 },
  name: { width: 100, fontSize: 15 },
});

export const entries: CatalogueEntry[] = [
  { title: 'Badges by kind and count', Component: Kinds },
  { title: 'Badges in the theme’s colours', Component: Themed },
];
