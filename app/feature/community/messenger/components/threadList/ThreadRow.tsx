import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { formatDateTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { useClock } from '@/common/today/useClock';
import { ThreadAvatars } from '@/feature/community/messenger/components/avatars/ThreadAvatars';
import { TextWithMention } from '@/feature/community/messenger/components/text/TextWithMention';
import { endsAfterWord } from '@/feature/community/messenger/components/threadList/endOfLine';
import type { StoredThread } from '@/feature/community/messenger/types';
import { ListItem } from '@/ui/list/ListItem';
import { ListTouchable } from '@/ui/list/ListTouchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** `date` is in UTC. */
const LastSentTime = ({ date }: { date?: string }) => {
  // Updates the time every minute. Otherwise a row without new messages would keep its old text while the list is open.
  useClock(60_000);
  return (
    <AnimatedLabel numberOfLines={1} style={styles.time}>
      {formatDateTime(date, true, false, 'D MMM YYYY')}
    </AnimatedLabel>
  );
};

const Excerpt = ({ threadID, excerpt = '' }: StoredThread) => (
  <TextWithMention
    numberOfLines={1}
    style={styles.excerpt}
    text={excerpt.replace(/\r\n|\r|\n/g, ' ')}
    threadId={threadID}
  />
);

type Props = { thread: StoredThread; title: ReactNode; onPress: () => void };

/** A row with the members of a thread and its last message. */
export const ThreadRow = ({ thread, title, onPress }: Props) => (
  <ListTouchable onPress={onPress}>
    <ListItem size={ListItem.Size.Medium} transparent>
      <View style={styles.row}>
        <ThreadAvatars size="extraMedium" threadId={thread.threadID} />
        <View style={styles.texts}>
          {title}
          <Excerpt {...thread} />
        </View>
        <LastSentTime date={thread.lastSentTime} />
      </View>
    </ListItem>
  </ListTouchable>
);

const { gray, grayAluminium } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  excerpt: { ...endsAfterWord, fontSize: 15, color: gray },
  time: { alignSelf: 'flex-start', width: 90, marginTop: 4, fontSize: 12, textAlign: 'right', color: grayAluminium },
});
