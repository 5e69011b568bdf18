/*
 * Draws one row of the thread list: avatars, title, a one-line excerpt and the time of the last
 * message. The row gets only an id and reads the rest from the store, so a changed thread updates
 * its own row although the component is memoized. A press opens the thread and records that it was
 * opened from the list.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openMessengerThread } from '@/feature/messenger/actions/threads';
import { ThreadAvatars } from '@/feature/messenger/components/avatars/ThreadAvatars';
import { formatDateTime } from '@/feature/messenger/formatDateTime';
import { getListTitle, getThreadById } from '@/feature/messenger/selectors/threads';
import { ListItem } from '@/ui/list/ListItem';
import { ListTouchable } from '@/ui/list/ListTouchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** In UTC. */
export const LastSentTime = ({ date }: { date?: string }) => (
  <AnimatedLabel numberOfLines={1} style={styles.time}>
    {formatDateTime(date, true, false)}
  </AnimatedLabel>
);

/**
 * Line breaks become spaces so that the single line shows more than the first line of text. The
 * pair \r\n is tried first and gives one space: "a\r\nb" becomes "a b", not "a  b".
 */
export const Excerpt = ({ excerpt = '' }: { excerpt?: string }) => (
  <AnimatedLabel numberOfLines={1} style={styles.excerpt}>
    {excerpt.replace(/\r\n|\r|\n/g, ' ')}
  </AnimatedLabel>
);

/** With whom a thread is, and what was written there last. */
export const ThreadListItem = memo(({ id }: { id: number }) => {
  const dispatch = useDispatch();
  const thread = useAppSelector(getThreadById(id));
  const title = useAppSelector(getListTitle(id));
  // A thread that isn't in the store leaves no row. The check follows the hooks, which have to run
  // on each render.
  if (!thread) return null;
  const open = () => {
    // Opening is dispatched before the usage event.
    dispatch(openMessengerThread(id));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.MESSENGER_OPEN_THREAD, { from: 'list' }));
  };
  return (
    <ListTouchable onPress={open}>
      <ListItem size={ListItem.Size.Medium} transparent>
        <View style={styles.row}>
          <ThreadAvatars size="extraMedium" threadId={id} />
          <View style={styles.texts}>
            <AnimatedLabel numberOfLines={1} style={styles.title}>
              {title}
            </AnimatedLabel>
            <Excerpt excerpt={thread.excerpt} />
          </View>
          <LastSentTime date={thread.lastSentTime} />
        </View>
      </ListItem>
    </ListTouchable>
  );
});

const { dark, gray, grayAluminium } = colorTable.colors;

/**
 * The texts take whatever width the avatars and the time leave. The time's fixed width keeps that
 * column equal from row to row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  title: { fontSize: 17, color: dark },
  excerpt: { fontSize: 15, color: gray },
  time: { alignSelf: 'flex-start', width: 90, marginTop: 4, fontSize: 12, textAlign: 'right', color: grayAluminium },
});
