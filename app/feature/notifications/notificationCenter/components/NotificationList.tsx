import { type ReactElement, useCallback } from 'react';
import { StyleSheet } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { XolNotificationCenterItem } from '@/feature/notifications/notificationCenter/components/XolNotificationCenterItem';
import type { NotificationItem, UserNotification } from '@/feature/notifications/notificationCenter/types';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { ListDivider } from '@/ui/list/ListDivider';
import { PagedList } from '@/ui/list/PagedList';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';

/** Notifications that basic members can't open, because these members have no plans, workouts or coach. */
const basicMemberDisabledNotifications: (string | undefined)[] = [
  PUSH_ACTIONS.TRAINER_UPDATE_TRAINIG_PLAN,
  PUSH_ACTIONS.TRAINING_UPDATE_MEAL_PLAN,
  PUSH_ACTIONS.MSG_OPEN,
  PUSH_ACTIONS.WORKOUT_OPEN,
  PUSH_ACTIONS.DAILYWORKOUT_OPEN,
  PUSH_ACTIONS.APP_OPEN,
  PUSH_ACTIONS.COMMENT_ADD,
  PUSH_ACTIONS.COMMENT_REACTION,
];

const Divider = () => <ListDivider offset={44} />;

type Props = {
  notifications: readonly UserNotification[];
  isUnreadView: boolean;
  refreshData: () => void;
  onEndReached: () => void;
  /**
   * How close to its end the user must scroll the list before the next page is loaded. 1 is the height of the visible
   * part.
   */
  endThreshold: number;
  toggleNotificationStatus: (id: number) => void;
  openNotificationThread: (item: NotificationItem) => void;
  /** Shown if there are no notifications. */
  empty: ReactElement | null;
};

export const NotificationList = ({
  notifications,
  isUnreadView,
  refreshData,
  onEndReached,
  endThreshold,
  toggleNotificationStatus,
  openNotificationThread,
  empty,
}: Props) => {
  const isBasicMember = useAppSelector(User.isBasicMember);
  const renderItem = useCallback(
    ({ item }: { item: UserNotification }) => (
      <XolNotificationCenterItem
        notificationItem={{
          ...item,
          disabled: isBasicMember && basicMemberDisabledNotifications.includes(item.data.action),
          isUnreadView,
        }}
        openNotificationThread={openNotificationThread}
        toggleNotificationStatus={toggleNotificationStatus}
      />
    ),
    [isBasicMember, isUnreadView, openNotificationThread, toggleNotificationStatus],
  );
  return (
    <PagedList
      contentContainerStyle={styles.content}
      data={notifications}
      ItemSeparatorComponent={Divider}
      keyExtractor={({ id }) => String(id)}
      ListEmptyComponent={empty}
      onNextPage={onEndReached}
      // `refreshing` is always false, because this screen shows its own loading indicator instead of the list's.
      refreshControl={<RefreshTintedControl onRefresh={refreshData} refreshing={false} />}
      renderItem={renderItem}
      style={styles.list}
      threshold={endThreshold}
    />
  );
};

const styles = StyleSheet.create({ list: { flex: 1 }, content: { flexGrow: 1 } });
