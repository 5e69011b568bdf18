/*
 * Picks the form of a filter row by its `kind`. Instructors and times of day become a labelled
 * radio group whose chips dispatch to the store themselves, so these rows don't call
 * `onItemPress`. The other kinds become a pressable row that hands its item back to the parent,
 * which decides what to do with it. Both forms begin with the same `Head`.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { TimeOfDayFilter } from '@/feature/schedule/classes/components/finderReimagine/TimeOfDayFilter';
import { TrainerList } from '@/feature/schedule/classes/components/finderReimagine/TrainerList';
import type { getFilterTypesDataReimagine } from '@/feature/schedule/classes/filter/rows';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { XolListRightArrow } from '@/ui/list/reimagine/XolListRightArrow';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import { Sp } from '@/ui/text/Typography';

/**
 * Derived from the function that builds the rows, so the type follows when the rows change there.
 */
export type FilterRow = ReturnType<typeof getFilterTypesDataReimagine>[number];

/**
 * `children` follow the name on the same line. The pressable row puts its value or arrow there,
 * and the radio group passes none.
 */
const Head = ({ item: { icon, name }, children }: { item: FilterRow; children?: ReactNode }) => (
  <View style={styles.head}>
    <Image resizeMode="contain" source={icon} style={styles.icon} />
    <ListTitle>{name}</ListTitle>
    {children}
  </View>
);

type Props = { item: FilterRow; onItemPress: (item: FilterRow) => void };

/**
 * A row for a filter of the class search, in the redesigned look. Instructors and times of day are selected in the row itself.
 * All other filters open a screen.
 */
export const FilterTypeListItem = ({ item, onItemPress }: Props) => {
  // Read before the branch, although only the pressable row uses it: hooks must run in the same
  // order on every render, even if `kind` changes.
  const color = getMarkColor(useTheme());
  const { kind, name, value } = item;
  if (kind === 'instructor' || kind === 'timeOfDay') {
    return (
      <View accessibilityLabel={name} accessibilityRole="radiogroup" style={styles.open}>
        <Head item={item} />
        {kind === 'instructor' ? <TrainerList /> : <TimeOfDayFilter />}
      </View>
    );
  }
  // The end of the row shows either the value or the arrow. A filter with the value "Yoga" ends
  // with that text, and one with no value ends with the arrow.
  return (
    <ListTouchable onPress={() => onItemPress(item)} testID={TEST_ID.CLASS_FILTERS.OPEN_FILTER_SCREEN}>
      <ListItem size={ListItem.Size.Medium}>
        <Head item={item}>
          <View style={styles.end}>
            {value ? (
              <Sp numberOfLines={1} style={{ color }}>
                {value}
              </Sp>
            ) : (
              <XolListRightArrow />
            )}
          </View>
        </Head>
      </ListItem>
    </ListTouchable>
  );
};

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 22, height: 22, marginRight: 12, tintColor: colorTable.colors.dark },
  end: { flex: 1, alignItems: 'flex-end', marginLeft: 12 },
  open: { gap: 12, paddingVertical: 16, paddingHorizontal: 16 },
});
