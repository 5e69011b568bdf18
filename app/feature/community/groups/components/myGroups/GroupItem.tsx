import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { GroupPicture } from '@/feature/community/groups/components/GroupPicture';
import { GroupBadge } from '@/feature/community/groups/components/myGroups/GroupBadge';
import { GroupWideItem } from '@/feature/community/groups/components/myGroups/GroupWideItem';
import { tileStyles } from '@/feature/community/groups/components/myGroups/tile';
import type { UserGroup } from '@/feature/community/groups/types';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { item: UserGroup; onPress: (group: UserGroup) => void; wide?: boolean };

/** A group on the home screen: a tile if there are several groups, or a row if it is the only one. */
export const GroupItem = ({ item, onPress, wide = false }: Props) =>
  wide ? (
    <GroupWideItem item={item} onPress={onPress} />
  ) : (
    <Touchable onPress={() => onPress(item)} style={[tileStyles.card, tileStyles.tile]}>
      <GroupPicture icon={item.icon} size={64} />
      <AnimatedLabel numberOfLines={2} style={styles.name}>
        {item.name}
      </AnimatedLabel>
      <GroupBadge {...item} />
    </Touchable>
  );

const styles = StyleSheet.create({
  name: {
    height: 36,
    marginTop: 10,
    fontSize: 15,
    lineHeight: 18,
    textAlign: 'center',
    color: colorTable.colors.dark,
  },
});
