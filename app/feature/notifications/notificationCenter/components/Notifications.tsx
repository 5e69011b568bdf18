import { type ReactElement, useCallback, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  extendNotificationCenter,
  refreshNotificationCenter,
  switchIntoThread,
  toggleNotificationItemStatus,
} from '@/feature/notifications/notificationCenter/actions';
import { NotificationList } from '@/feature/notifications/notificationCenter/components/NotificationList';
import { getNotifications, isUnreadView } from '@/feature/notifications/notificationCenter/notificationCenter';
import type { NotificationItem } from '@/feature/notifications/notificationCenter/types';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { usePulled } from '@/ui/loading/usePulled';
import { column } from '@/ui/screen/screenSize';

const texts = strings.notificationCenterStrings.empty;

type Props = {
  /** Renders the screen for an empty list. Each look has its own. */
  renderEmpty: (texts: { title: string; text: string }) => ReactElement;
};

/** The list of notifications in the selected view. */
export const Notifications = ({ renderEmpty }: Props) => {
  const dispatch = useDispatch();
  const notifications = useAppSelector(getNotifications);
  const isUnread = useAppSelector(isUnreadView);
  const { refreshing, inProgress, error } = useAppSelector((state) => state.notificationCenterReducer);

  // Load the notifications if there are none, for example because the app has reopened this screen after a restart.
  const load = useEffectEvent(() => {
    if (!refreshing && !notifications.length) dispatch(refreshNotificationCenter());
  });
  useEffect(() => load(), []);

  const open = useCallback((item: NotificationItem) => dispatch(switchIntoThread({ item })), [dispatch]);
  const toggle = useCallback((id: number) => dispatch(toggleNotificationItemStatus(id)), [dispatch]);
  const { isPulled, pull } = usePulled(refreshing, () => dispatch(refreshNotificationCenter()));
  const textsOfView = isUnread ? texts.unread : texts.all;
  return (
    <View style={styles.screen}>
      <View style={styles.column}>
        <NotificationList
          empty={refreshing ? null : renderEmpty(error ? texts.error : textsOfView)}
          endThreshold={1}
          isUnreadView={isUnread}
          notifications={notifications}
          onEndReached={() => dispatch(extendNotificationCenter())}
          openNotificationThread={open}
          refreshData={pull}
          toggleNotificationStatus={toggle}
        />
      </View>
      <ProgressLayoutOverlay
        refreshing={refreshing && !inProgress && (isPulled || !notifications.length)}
        refreshingDown={inProgress}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  column: { ...column, flex: 1 },
});
