import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { DaySeparator } from '@/ui/conversation/DaySeparator';
import { ThreadItemHeader } from '@/ui/conversation/ThreadItemHeader';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

type Props = {
  /** In UTC. */
  sentTime: string;
  name: string;
  senderImageUrl?: string | null;
  backgroundStyle?: StyleProp<ViewStyle>;
  /**
   * Leaves out the sender's picture and name, because the previous message or comment already shows them. See `isCompactAfter`.
   */
  compactItem?: boolean;
  /** True for the first message or comment of a day, which always shows its sender. */
  showDayTitle?: boolean;
  children: ReactNode;
};

/** The frame of a message or a comment, with the sender's picture, name and time. */
export const ThreadLikeItemDecorator = ({
  sentTime,
  name,
  senderImageUrl,
  backgroundStyle,
  compactItem = false,
  showDayTitle = false,
  children,
}: Props) => {
  const isFull = !compactItem || showDayTitle;
  return (
    <View style={backgroundStyle}>
      {showDayTitle && <DaySeparator date={sentTime} />}
      <View style={[styles.row, !isFull && styles.compact]}>
        {isFull ? <ProfilePicture profileIconUrl={senderImageUrl} /> : <View style={styles.noPicture} />}
        <View style={styles.content} testID={getTestID(TEST_ID.MESSENGER.THREAD_ITEM_VIEW)}>
          {isFull && <ThreadItemHeader name={name} sentTime={sentTime} />}
          {children}
        </View>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, paddingVertical: 8, paddingHorizontal: 16 },
  compact: { paddingVertical: 4 },
  noPicture: { width: 36, height: 36 },
  content: { flex: 1 },
});
