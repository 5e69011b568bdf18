import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { ThreadUnreadsBadge, TotalUnreadsBadge } from '@/feature/community/messenger/components/avatars/UnreadsBadges';
import { SingleAvatar, UserAvatar } from '@/feature/community/messenger/components/avatars/UserAvatar';
import { getCcUsersList } from '@/feature/community/messenger/selectors/threads';
import type { PictureSize } from '@/ui/images/profile/ProfilePicture';

type BlockSize = 'medium' | 'extraMedium';

/** Shows two photos. The second one is partly behind the first. */
const DoubleAvatar = ({
  firstUserId,
  secondUserId,
  size,
}: {
  firstUserId: number;
  secondUserId: number;
  size: PictureSize;
}) => (
  <View style={styles.box}>
    <View style={styles.second}>
      <UserAvatar size={size} userId={secondUserId} />
    </View>
    <View style={styles.first}>
      <UserAvatar size={size} userId={firstUserId} />
    </View>
  </View>
);

export const Avatars = ({ threadId, size = 'medium' }: { threadId: number; size?: BlockSize }) => {
  const [first, second] = useAppSelector(getCcUsersList(threadId));
  if (second === undefined) return <SingleAvatar size={size} userId={first} />;
  return <DoubleAvatar firstUserId={first} secondUserId={second} size={size === 'medium' ? 'small' : 'medium'} />;
};

type Props = {
  threadId: number;
  /** The badge shows the number of unread messages in this thread, or whether any thread has unread messages. */
  badgeType?: 'thread' | 'total' | 'none';
  size?: BlockSize;
};

/** Shows the photos of one or two users in a thread. */
export const ThreadAvatars = ({ threadId, badgeType = 'thread', size }: Props) => (
  <View style={styles.block}>
    <Avatars size={size} threadId={threadId} />
    {badgeType === 'thread' && <ThreadUnreadsBadge threadId={threadId} />}
    {badgeType === 'total' && <TotalUnreadsBadge threadId={threadId} />}
  </View>
);

const styles = StyleSheet.create({
  block: { marginRight: 8 },
  box: { width: 48, height: 48 },
  first: { position: 'absolute', top: 12, left: 12 },
  second: { position: 'absolute', top: 0, left: 0 },
});
