/*
 * Renders one pressable row with the icon of a habit type, its name and an arrow.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getHabitIcon } from '@/feature/progress/habits/images';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListItem } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';

/**
 * The name is also part of the test ID, so tests that look up a row depend on the displayed text.
 */
type Props = { type: string; name: string; onPress: () => void };

/** A row for a habit that can be selected. */
export const MenuItem = ({ type, name, onPress }: Props) => (
  <ListTouchable onPress={onPress} testID={getTestID(TEST_ID.HABITS.MENU_ITEM, name)}>
    <ListItem>
      <View style={styles.row}>
        <Image resizeMode="contain" source={getHabitIcon(type)} style={styles.icon} />
        <View style={styles.name}>
          <ListTitle numberOfLines={2}>{name}</ListTitle>
        </View>
        <ListRightArrow />
      </View>
    </ListItem>
  </ListTouchable>
);

/**
 * The name takes the remaining width, which keeps the arrow at the right edge; longer names are
 * cut after two lines. tintColor paints the whole icon in one colour.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  icon: { width: 24, height: 24, tintColor: colorTable.colors.dark },
  name: { flex: 1 },
});
