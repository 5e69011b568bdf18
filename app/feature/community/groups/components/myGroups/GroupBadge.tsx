import { StyleSheet, View } from 'react-native';
import type { UserGroup } from '@/feature/community/groups/types';
import { NotificationBadge } from '@/ui/images/badges/NotificationBadge';

/** How much of a group is unread, at the corner of what shows the group. */
export const GroupBadge = ({ unread, totalUnreadMessages }: Pick<UserGroup, 'unread' | 'totalUnreadMessages'>) =>
  unread ? (
    <View style={styles.corner}>
      <NotificationBadge count={totalUnreadMessages} type={NotificationBadge.Type.UserGroups} />
    </View>
  ) : null;

const styles = StyleSheet.create({ corner: { position: 'absolute', top: -8, right: -8 } });
