import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { getThreadsUnread } from '@/feature/community/messenger/actions/threads';
import { getCcUsersList, getThreadById, isThreadsUnread } from '@/feature/community/messenger/selectors/threads';
import { NotificationBadge } from '@/ui/images/badges/NotificationBadge';

const NO_THREAD = -1;
/** True if the thread has several other users. Then it shows two photos, and the badge is placed lower. */
const useHasSeveral = (threadId = NO_THREAD) => useAppSelector((state) => getCcUsersList(threadId)(state).length > 1);

/** Shows the number of unread messages in a thread. */
export const ThreadUnreadsBadge = ({ threadId }: { threadId: number }) => {
  const count = useAppSelector((state) => getThreadById(threadId)(state)?.totalUnreadMessages ?? 0);
  const hasSeveral = useHasSeveral(threadId);
  if (count <= 0) return null;
  return (
    <View style={[styles.badge, { top: hasSeveral ? 10 : 6, right: 0 }]}>
      <NotificationBadge count={count} type={NotificationBadge.Type.Messenger} />
    </View>
  );
};

/** Shows a dot if any thread has unread messages. */
export const TotalUnreadsBadge = ({ threadId }: { threadId?: number }) => {
  const dispatch = useDispatch();
  const isUnread = useAppSelector(isThreadsUnread);
  const hasSeveral = useHasSeveral(threadId);
  useEffect(() => {
    dispatch(getThreadsUnread());
  }, [dispatch]);
  if (!isUnread) return null;
  return (
    <View style={[styles.badge, { top: hasSeveral ? 12 : 8, right: 6 }]}>
      <NotificationBadge type={NotificationBadge.Type.NavBar} />
    </View>
  );
};

const styles = StyleSheet.create({ badge: { position: 'absolute' } });
