import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { getFileType } from '@/core/files/fileTypes';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { cancelMessengerUpload } from '@/feature/community/messenger/actions/media';
import { MessagePressable } from '@/feature/community/messenger/components/thread/MessagePressable';
import {
  getAttachmentById,
  getOpenFileProgress,
  getUploadProgress,
} from '@/feature/community/messenger/selectors/messages';
import type { AttachmentId, MessageId } from '@/feature/community/messenger/types';
import { fileTypeIcons } from '@/feature/people/attachments/images';
import { ProgressWithCancel } from '@/ui/list/selectable/ProgressWithCancel';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { attachmentId: AttachmentId; messageId: MessageId; onPress: () => void };

/** The card of a document, with its type, its name and the progress of its upload. */
export const FileItem = ({ attachmentId, messageId, onPress }: Props) => {
  const dispatch = useDispatch();
  const { backgroundColor } = useTheme().buttons.general;
  const attachment = useAppSelector(getAttachmentById(attachmentId));
  const progress = useAppSelector(getUploadProgress(messageId));
  const isOpening = useAppSelector(getOpenFileProgress(attachmentId));
  if (!attachment) return null;
  const { contentType, fileName } = attachment;
  return (
    <View style={styles.card}>
      <View style={styles.press}>
        <MessagePressable id={messageId} onPress={onPress}>
          <View style={styles.file}>
            <Image resizeMode="contain" source={fileTypeIcons[getFileType(contentType)]} style={styles.icon} />
            <AnimatedLabel numberOfLines={1} style={styles.name}>
              {fileName || strings.messenger.composerButtons.files}
            </AnimatedLabel>
          </View>
        </MessagePressable>
      </View>
      {progress !== undefined && (
        <ProgressWithCancel onPress={() => dispatch(cancelMessengerUpload(messageId))} progress={progress / 100} />
      )}
      {isOpening && <ActivityIndicator color={backgroundColor || lightBlue} size="small" />}
    </View>
  );
};

const { dark, lightBlue, lightGrayBorder } = colorTable.colors;

const styles = StyleSheet.create({
  card: {
    maxWidth: 400,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 10,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: lightGrayBorder,
  },
  press: { flex: 1 },
  file: { flexDirection: 'row', alignItems: 'center', gap: 5, padding: 10 },
  icon: { width: 24, height: 24 },
  name: { flex: 1, fontSize: 14, color: dark },
});
