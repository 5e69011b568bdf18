import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { findTextHolder, imageGroupRows } from '@/feature/community/messenger/components/photos/groupMessages';
import { ImageGroupMessage } from '@/feature/community/messenger/components/photos/ImageGroupMessage';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import { ThreadItemBody } from '@/feature/community/messenger/components/thread/ThreadItemBody';
import { getEditOrMainMessage } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';

const HEIGHT = 180;
const GAP = 4;

/** Returns for each photo how many photos are in its row. */
const shareRow = (rows: number[]) => rows.flatMap((count) => Array<number>(count).fill(count));

/** Photos that were sent together, below their text. */
export const ThreadImageGroup = ({ ids, parentMessageId }: { ids: MessageId[]; parentMessageId: MessageId }) => {
  const textHolder = useAppSelector(findTextHolder(ids, parentMessageId));
  const message = useAppSelector(getEditOrMainMessage(textHolder));
  const [width, setWidth] = useState(0);
  const rows = imageGroupRows[ids.length];
  const counts = shareRow(rows);
  return (
    <>
      {!!message?.body && (
        <MessagePressable id={textHolder}>
          <ThreadItemBody threadId={message.parentThreadId}>{message.body}</ThreadItemBody>
        </MessagePressable>
      )}
      <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.grid}>
        {width > 0 &&
          ids.map((id, index) => {
            // The index is the key, because the message's id changes after the upload. A new key would close a photo that the
            // user is looking at.
            const key = `${index}`;
            return (
              <View key={key} style={[styles.tile, index === 0 && styles.first]}>
                <ImageGroupMessage
                  id={id}
                  parentMessageId={textHolder}
                  size={{ width: width / counts[index] - GAP, height: HEIGHT / rows.length }}
                />
              </View>
            );
          })}
      </View>
    </>
  );
};

const styles = StyleSheet.create({
  grid: { minHeight: HEIGHT, flexDirection: 'row', flexWrap: 'wrap', rowGap: 8, columnGap: GAP, paddingVertical: 4 },
  tile: { overflow: 'hidden', borderRadius: 18 },
  first: { borderBottomLeftRadius: 10 },
});
