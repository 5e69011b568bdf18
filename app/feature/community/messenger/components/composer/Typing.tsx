import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import type { SocketEvent } from '@/core/socket/types';
import { useAppSelector } from '@/core/store/select';
import { wsCheck } from '@/feature/community/messenger/actions/socket';
import { MSG_TYPING, socketEvents } from '@/feature/community/messenger/epics/live/dispatchMessage';
import { getLastMessageIdByThreadId, getMessageById } from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const SHOWN_FOR = 5000;
export const TYPING_HEIGHT = 32;

export const TypingItem = ({ name }: { name: string }) => (
  <View style={styles.line}>
    <AnimatedLabel numberOfLines={1} style={styles.text}>
      <AnimatedLabel style={styles.name}>{name}</AnimatedLabel> is typing...
    </AnimatedLabel>
  </View>
);

/** Shows the name of the last user who typed in the thread, as long as they continue. */
export const Typing = ({ threadId }: { threadId: number }) => {
  const dispatch = useDispatch();
  const ownId = useAppSelector(getCurrentUserId);
  const last = useAppSelector(getLastMessageIdByThreadId(threadId));
  const sender = useAppSelector((state) => (last === undefined ? undefined : getMessageById(last)(state)?.sender));
  const [typing, setTyping] = useState<SocketEvent['user']>();
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    const listener = socketEvents.addListener(MSG_TYPING, ({ threadID, user }) => {
      if (threadID !== threadId || user?.id === ownId) return;
      setTyping(user);
      clearTimeout(timer);
      timer = setTimeout(() => setTyping(undefined), SHOWN_FOR);
    });
    dispatch(wsCheck());
    return () => {
      clearTimeout(timer);
      listener.remove();
    };
  }, [dispatch, ownId, threadId]);
  // Hides the name as soon as the message that this user was typing has arrived.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the last two messages may have the same sender.
  useEffect(() => setTyping((user) => (user?.id === sender ? undefined : user)), [last, sender]);
  return typing?.firstName ? <TypingItem name={typing.firstName} /> : null;
};

const { gray3, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  line: { height: TYPING_HEIGHT, justifyContent: 'center', paddingHorizontal: 6, backgroundColor: lightGray4 },
  text: { fontSize: 13, color: gray3 },
  name: { fontSize: 13, fontWeight: 'bold', color: gray3 },
});
