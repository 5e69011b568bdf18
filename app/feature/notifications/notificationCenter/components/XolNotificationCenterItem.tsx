import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatDateTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { isReadOnly, isUnreadStatus } from '@/feature/notifications/notificationCenter/notificationCenter';
import type { NotificationItem } from '@/feature/notifications/notificationCenter/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { ListItem } from '@/ui/list/ListItem';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { AnimatedLabel } from '@/ui/text/AnimatedLabel';
import { H6, Scp } from '@/ui/text/Typography';

const texts = strings.notificationCenterStrings;
const { gray, grayAluminium, lightGray, red2 } = colorTable.colors;

type DotProps = Pick<NotificationItem, 'id' | 'status' | 'disabled'> & { onPress?: (id: number) => void };

/** A dot that shows whether a notification has been read. A press changes it. */
const StatusDot = memo(
  ({ id, status, disabled, onPress }: DotProps) => {
    const isUnread = isUnreadStatus(status);
    const filled = { backgroundColor: disabled ? gray : red2 };
    return (
      <Touchable
        accessibilityLabel={isUnread ? texts.markRead : texts.markUnread}
        onPress={() => onPress?.(id)}
        style={styles.dotButton}
      >
        <View style={[styles.dot, disabled || isUnread ? filled : styles.ring]} />
      </Touchable>
    );
  },
  (before, after) => before.id === after.id && before.status === after.status && before.disabled === after.disabled,
);

type Props = {
  notificationItem: NotificationItem;
  openNotificationThread?: (item: NotificationItem) => void;
  toggleNotificationStatus?: (id: number) => void;
};

/** The row of a notification. If the user can't open it, a press only marks it as read. */
export const XolNotificationCenterItem = ({
  notificationItem,
  openNotificationThread,
  toggleNotificationStatus,
}: Props) => {
  const { id, data, date, title, message, status, disabled } = notificationItem;
  const press = () => (disabled ? toggleNotificationStatus?.(id) : openNotificationThread?.(notificationItem));
  return (
    <View>
      <ListTouchable disabled={isReadOnly(data.type) && !isUnreadStatus(status)} onPress={press}>
        <ListItem size={ListItem.Size.Dynamic}>
          <View style={styles.row}>
            <View style={styles.dotSpace} />
            <View style={styles.texts}>
              {!!title && <H6 numberOfLines={2}>{title}</H6>}
              <Scp>{message}</Scp>
              <AnimatedLabel style={styles.date}>{formatDateTime(date, true, true)}</AnimatedLabel>
            </View>
          </View>
        </ListItem>
      </ListTouchable>
      {/* The dot isn't inside the row's button, because screen readers would read its name as the beginning of the message. */}
      <View pointerEvents="box-none" style={styles.dotPlace}>
        <StatusDot disabled={disabled} id={id} onPress={toggleNotificationStatus} status={status} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 12 },
  dotSpace: { width: 44, height: 44, marginLeft: -16 },
  dotPlace: { position: 'absolute', top: 0, bottom: 1, left: 0, justifyContent: 'center' },
  dotButton: { alignItems: 'center', justifyContent: 'center', width: 44, height: 44 },
  dot: { width: 12, height: 12, borderRadius: 6 },
  ring: { borderWidth: 2, borderColor: lightGray },
  texts: { flex: 1, gap: 2 },
  date: { marginTop: 2, color: grayAluminium, fontSize: 12, textAlign: 'left' },
});
