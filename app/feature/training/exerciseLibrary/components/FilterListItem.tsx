import { StyleSheet, View } from 'react-native';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ItemValue } from '@/ui/list/ItemValue';
import { ListItem } from '@/ui/list/ListItem';
import { ListRightArrow } from '@/ui/list/ListRightArrow';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';

type Props = { item: { type: string; title: string; selectedLabel: string }; onPress: () => void };

/** A group of options, with the selected values. */
export const FilterListItem = ({ item: { title, selectedLabel }, onPress }: Props) => (
  <ListTouchable onPress={onPress}>
    <ListItem size={ListItem.Size.Small}>
      <View style={styles.row}>
        <View style={styles.title}>
          <ListTitle>{title}</ListTitle>
        </View>
        <ItemValue testID={getTestID(TEST_ID.MANAGE_EXERCISE.TAGS_FILTER_LIST_ITEM, title)} text={selectedLabel} />
        <ListRightArrow />
      </View>
    </ListItem>
  </ListTouchable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
