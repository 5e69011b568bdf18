import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { GroupPicture } from '@/feature/community/groups/components/GroupPicture';
import { GroupBadge } from '@/feature/community/groups/components/myGroups/GroupBadge';
import { tileStyles } from '@/feature/community/groups/components/myGroups/tile';
import type { UserGroup } from '@/feature/community/groups/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { item: UserGroup; onPress: (group: UserGroup) => void };

/** The row of a client's only group. */
export const GroupWideItem = ({ item, onPress }: Props) => (
  <Touchable
    onPress={() => onPress(item)}
    style={[tileStyles.card, tileStyles.wide]}
    testID={getTestID(TEST_ID.MY_GROUPS.GROUP_WIDE_ITEM, item.name)}
  >
    <GroupPicture icon={item.icon} size={48} />
    <AnimatedLabel numberOfLines={1} style={styles.name}>
      {item.name}
    </AnimatedLabel>
    <GroupBadge {...item} />
  </Touchable>
);

const styles = StyleSheet.create({ name: { flex: 1, fontSize: 17, color: colorTable.colors.dark } });
