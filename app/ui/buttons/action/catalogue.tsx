/*
 * Shows samples of the hint, filter and swipe buttons, and exports them as titled entries. The
 * samples take no props, so an entry is enough to draw one. Only the filter sample reads the
 * theme, because it imitates a header.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import { FilterButton } from '@/ui/buttons/action/FilterButton';
import { HintButton } from '@/ui/buttons/action/HintButton';
import { SwipeButton } from '@/ui/buttons/action/SwipeButton';
import { buttonIcons } from '@/ui/buttons/images';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { P } from '@/ui/text/Typography';

const Hint = () => (
  <View style={styles.row}>
    <P>Special meals</P>
    <HintButton subtitle="Meals that are planned for certain days only." title="Special meals" />
  </View>
);

/**
 * Draws the button on the app bar's colours first, then on the plain background with a fill, a
 * white border and a two-digit count.
 */
const Filter = () => {
  const { appBar, buttons } = useTheme();
  const { backgroundColor } = buttons.primary;
  return (
    <View>
      <View style={[styles.row, styles.header, { backgroundColor: appBar.backgroundColor }]}>
        <FilterButton iconColor={appBar.title.color} />
        <FilterButton count={3} iconColor={appBar.title.color} />
      </View>
      <View style={styles.row}>
        <FilterButton />
        <FilterButton borderColor={colors.white} color={backgroundColor} count={3} />
        <FilterButton borderColor={colors.white} color={backgroundColor} count={12} size={44} />
      </View>
    </View>
  );
};

/**
 * The wrapper of the swipe button reaches the right edge and the full height of 56, because
 * `listRow` removes the right padding and stretches its children. The title has to centre itself
 * against that.
 */
const Swipe = () => (
  <View style={[styles.row, styles.listRow]}>
    <P style={styles.rowTitle}>Oatmeal with berries</P>
    <View>
      <SwipeButton icon={buttonIcons.delete} onPress={() => {}} />
    </View>
  </View>
);

/**
 * `listRow` must follow `row` in a style list, or `alignItems` stays at `center`.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 24, paddingHorizontal: 16 },
  header: { height: 44, marginBottom: 16 },
  listRow: { paddingRight: 0, alignItems: 'stretch', justifyContent: 'space-between', height: 56 },
  rowTitle: { alignSelf: 'center' },
});

export const entries: CatalogueEntry[] = [
  { title: 'Hint', Component: Hint },
  { title: 'Filter', Component: Filter },
  { title: 'Swipe action', Component: Swipe },
];
