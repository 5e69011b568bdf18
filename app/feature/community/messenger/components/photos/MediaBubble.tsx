import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { cancelMessengerUpload } from '@/feature/community/messenger/actions/media';
import { MessengerProgress } from '@/feature/community/messenger/components/photos/MessengerProgress';
import { getUploadProgress } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';

type Props = {
  messageId: MessageId;
  size: { width: number; height: number };
  children: ReactNode;
};

/** The frame of a single photo or video, which shows the progress of the upload. */
export const MediaBubble = ({ messageId, size, children }: Props) => {
  const dispatch = useDispatch();
  const progress = useAppSelector(getUploadProgress(messageId));
  return (
    <View style={[styles.bubble, size]}>
      {children}
      <MessengerProgress onCancel={() => dispatch(cancelMessengerUpload(messageId))} progress={progress} />
    </View>
  );
};

const styles = StyleSheet.create({
  bubble: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    borderRadius: 18,
    borderBottomLeftRadius: 10,
    backgroundColor: colorTable.colors.imagePlaceholder,
  },
});
