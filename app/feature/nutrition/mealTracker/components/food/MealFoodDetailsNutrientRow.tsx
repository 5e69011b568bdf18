/*
 * Shows a nutrient's name and value at opposite ends of a list row. Both props are primitives, so
 * memo skips rows whose values are unchanged when the list redraws.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ListItem } from '@/ui/list/ListItem';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const MealFoodDetailsNutrientRow = memo(({ name, value }: { name: string; value: number }) => (
  <ListItem>
    <View style={styles.row}>
      <AnimatedLabel style={[styles.text, styles.name]}>{name}</AnimatedLabel>
      <AnimatedLabel numberOfLines={1} style={[styles.text, styles.value]}>
        {value}
      </AnimatedLabel>
    </View>
  </ListItem>
));

const { dark, gray } = colorTable.colors;

/**
 * Both texts can shrink, but only the value is limited to one line, so a long name wraps.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  text: { flexShrink: 1, fontSize: 17 },
  name: { color: dark },
  value: { color: gray },
});
