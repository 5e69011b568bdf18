import { StyleSheet, View } from 'react-native';
import type { UserGroup } from '@/feature/community/groups/types';
import { NotificationBadge } from '@/ui/images/badges/NotificationBadge';

/** Shows the number of unread messages at the corner of a group's tile. */
export const GroupBadge = ({ unread, totalUnreadMessages }: Pick<UserGroup, 'unread' | 'totalUnreadMessages'>) =>
  unread ? (
    <View style={styles.corner}>
      <NotificationBadge count={totalUnreadMessages} type={NotificationBadge.Type.UserGroups} />
    </View>
  ) : null;

const styles = StyleSheet.create({ corner: { position: 'absolute', top: -8, right: -8 } });
