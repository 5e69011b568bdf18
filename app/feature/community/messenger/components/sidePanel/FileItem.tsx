import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { formattedDate } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { getFileType } from '@/core/files/fileTypes';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { attachmentItem } from '@/feature/community/groups/groupSidePanelSelectors';
import { openFileAttachment } from '@/feature/community/messenger/actions/sidePanel';
import { name } from '@/feature/community/messenger/messengerHelpers';
import { getOpenFileProgress } from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import { fileTypeIcons } from '@/feature/people/attachments/images';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A document in the side panel, which was sent in the thread. */
export const FileItem = ({ messageAttachmentID }: { messageAttachmentID: number }) => {
  const dispatch = useDispatch();
  const { barColor } = useTheme().progressBar;
  const userId = useAppSelector(getCurrentUserId);
  const item = useAppSelector(attachmentItem(messageAttachmentID));
  const file = item?.message.attachment;
  const isOpening = useAppSelector(getOpenFileProgress(file?.id ?? 0));
  if (!item) return null;
  const { attachedDate, message, title } = item;
  const { contentType, fileName = '' } = file ?? {};
  const open = () => file && dispatch(openFileAttachment(fileName, userId, Number(file.id), contentType));
  return (
    <>
      <ListTouchable disabled={!file} onPress={open}>
        <ListItem size={ListItem.Size.Large}>
          <View style={styles.row}>
            <Image resizeMode="contain" source={fileTypeIcons[getFileType(contentType)]} style={styles.icon} />
            <View style={styles.texts}>
              <ListTitle>{title || fileName || strings.messenger.composerButtons.files}</ListTitle>
              <View style={styles.details}>
                {message.sender && (
                  <AnimatedLabel numberOfLines={1} style={[styles.detail, styles.sender]}>
                    {name(message.sender)}
                  </AnimatedLabel>
                )}
                <AnimatedLabel style={styles.detail}>{attachedDate && formattedDate(attachedDate, true)}</AnimatedLabel>
              </View>
            </View>
            {isOpening && <ActivityIndicator color={barColor} size="small" />}
          </View>
        </ListItem>
      </ListTouchable>
      <ListDivider offset={48} />
    </>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  icon: { width: 24, height: 24 },
  texts: { flex: 1 },
  details: { flexDirection: 'row', gap: 12, marginTop: 2 },
  detail: { fontSize: 13, color: colorTable.colors.grayAluminium },
  sender: { flexShrink: 1 },
});
