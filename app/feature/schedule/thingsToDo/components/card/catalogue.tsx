import { StyleSheet, View } from 'react-native';
import { CalendarItemStatus } from '@/feature/schedule/thingsToDo/components/card/CalendarItemStatus';
import { CalendarItemTypeTag } from '@/feature/schedule/thingsToDo/components/card/CalendarItemTypeTag';
import { CALENDAR_CATEGORY_COLORS } from '@/feature/schedule/thingsToDo/components/card/colors';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';

const Categories = () => (
  <View style={styles.list}>
    {Object.entries(CALENDAR_CATEGORY_COLORS).map(([name, { primary, secondary }]) => (
      <View key={name} style={styles.row}>
        <CalendarItemStatus color={primary} tracked={false} />
        <CalendarItemStatus color={primary} tracked />
        <CalendarItemTypeTag color={secondary} label={name} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  list: { paddingHorizontal: 16, gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});

export const entries: CatalogueEntry[] = [{ title: 'Marks and tags of what there is to do', Component: Categories }];
