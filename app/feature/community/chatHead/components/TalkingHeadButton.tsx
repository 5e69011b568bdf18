import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { longPressFeedback } from '@/common/feedback/haptic';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { TrainerProfileImage } from '@/feature/community/chatHead/components/TrainerProfileImage';
import { openMessengerThread, openThreadByUserId } from '@/feature/community/messenger/actions/threads';
import {
  getThreadsList,
  getTotalThreadsUnreadCount,
  getTrainerIdFromUserSettings,
  getTrainerThreadId,
} from '@/feature/community/messenger/selectors/threads';
import { Touchable } from '@/ui/buttons/Touchable';
import { NotificationBadge } from '@/ui/images/badges/NotificationBadge';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

const texts = strings.messenger.talkingHead;
const longPress = [{ name: 'longpress', label: texts.allThreads }];

type Props = {
  openPicker: () => void;
  /** Called before the conversation with the trainer opens. */
  onOpenThread: () => void;
};

/** The trainer's photo. A press opens the conversation with the trainer, a long press opens the list of all conversations. */
export const TalkingHeadButton = ({ openPicker, onOpenThread }: Props) => {
  const dispatch = useDispatch();
  const trainerId = useAppSelector(getTrainerIdFromUserSettings);
  const threadId = useAppSelector(getTrainerThreadId);
  const hasThreads = useAppSelector((state) => getThreadsList(state).length > 0);
  const { unread, count } = useAppSelector(getTotalThreadsUnreadCount);
  // A client without a trainer and without conversations has nobody to write to.
  if (!trainerId && !hasThreads) return null;
  const openThread = () => {
    if (!trainerId) return openPicker();
    onOpenThread();
    // If the id of the conversation is known, it opens at once, also without a connection.
    dispatch(threadId === null ? openThreadByUserId(trainerId) : openMessengerThread(threadId));
  };
  const showAll = () => {
    if (!hasThreads) return;
    longPressFeedback();
    openPicker();
  };
  /** In browsers, the menu key and the right mouse button do the same as a long press. */
  const menuKey: object = {
    onContextMenu: (event: { preventDefault: () => void }) => {
      event.preventDefault();
      showAll();
    },
  };
  return (
    <View {...menuKey}>
      <Touchable
        accessibilityActions={longPress}
        accessibilityLabel={texts.label(unread ? count : 0)}
        onAccessibilityAction={showAll}
        onLongPress={showAll}
        onPress={openThread}
        style={styles.head}
        testID={getTestID(TEST_ID.MESSENGER.TALKING_HEAD)}
      >
        <TrainerProfileImage trainerID={trainerId} />
        {unread && (
          <View style={styles.badge}>
            <NotificationBadge count={count} type={NotificationBadge.Type.TalkingHead} />
          </View>
        )}
      </Touchable>
    </View>
  );
};

const styles = StyleSheet.create({
  head: { borderRadius: 28, boxShadow: '2px 4px 10px rgba(0, 0, 0, 0.6)' },
  badge: { position: 'absolute', top: -4, right: -4 },
});
