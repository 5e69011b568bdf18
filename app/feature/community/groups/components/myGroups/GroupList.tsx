import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { GroupItem } from '@/feature/community/groups/components/myGroups/GroupItem';
import { useOpenGroup } from '@/feature/community/groups/components/myGroups/useUserGroups';
import type { UserGroup } from '@/feature/community/groups/types';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { FlatList } from '@/ui/screen/FlatList';

type Props = { data: readonly UserGroup[]; FooterComponent?: ReactElement };

/** A horizontal list of groups. */
export const GroupList = ({ data, FooterComponent }: Props) => {
  const openGroup = useOpenGroup();
  return (
    <FlatList
      contentContainerStyle={styles.content}
      data={data}
      horizontal
      ItemSeparatorComponent={Gap}
      keyExtractor={({ id }) => String(id)}
      ListFooterComponent={FooterComponent}
      ListFooterComponentStyle={styles.footer}
      renderItem={({ item }) => <GroupItem item={item} onPress={openGroup} />}
      showsHorizontalScrollIndicator={false}
      style={styles.list}
      testID={getTestID(TEST_ID.MY_GROUPS.HORIZONTAL_SCROLL_VIEW)}
    />
  );
};

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  // Leaves space for the badges, which extend beyond the corners of the tiles.
  content: { paddingVertical: 12, paddingHorizontal: 16 },
  gap: { width: 8 },
  footer: { marginLeft: 8 },
});
