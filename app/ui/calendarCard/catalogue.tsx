/*
 * Shows the marks and tags of the calendar cards, one row for each category in
 * `CALENDAR_CATEGORY_COLORS`. A category added there appears here without a change.
 */
import { StyleSheet, View } from 'react-native';
import { CalendarItemStatus } from '@/ui/calendarCard/CalendarItemStatus';
import { CalendarItemTypeTag } from '@/ui/calendarCard/CalendarItemTypeTag';
import { CALENDAR_CATEGORY_COLORS } from '@/ui/calendarCard/colors';
import type { CatalogueEntry } from '@/ui/catalogue/types';

/**
 * The primary colour serves both marks, untracked and then tracked. The secondary one is for the
 * tag, labelled with the category's key.
 */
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
