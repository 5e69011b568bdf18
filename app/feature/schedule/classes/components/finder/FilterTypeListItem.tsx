import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import type { getFilterTypesData } from '@/feature/schedule/classes/filter/rows';
import { ListItem } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import { Sp } from '@/ui/text/Typography';

export type FilterRow = ReturnType<typeof getFilterTypesData>[number];
type Props = { item: FilterRow; onItemPress: (item: FilterRow) => void };

/**
 * A row for a filter of the class search and its selected values, in the classic look. The date range opens a calendar, and all
 * other filters open a screen.
 */
export const FilterTypeListItem = ({ item, onItemPress }: Props) => {
  const color = getMarkColor(useTheme());
  const { kind, name, icon, value } = item;
  const isDate = kind === 'date';
  return (
    <ListTouchable onPress={() => onItemPress(item)}>
      <ListItem>
        <View style={styles.row}>
          <Image resizeMode="contain" source={icon} style={styles.icon} />
          <ListTitle>{name}</ListTitle>
          <Sp numberOfLines={1} style={[styles.value, isDate && { color }]}>
            {value}
          </Sp>
          {!isDate && <ListRightArrow />}
        </View>
      </ListItem>
    </ListTouchable>
  );
};

const { grayAluminium } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 24, height: 24, marginRight: 17, tintColor: grayAluminium },
  value: { flex: 1, marginHorizontal: 8, textAlign: 'right', color: grayAluminium },
});
