import { Image, StyleSheet, View } from 'react-native';
import { formatDateTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { getFileType } from '@/core/files/fileTypes';
import { strings } from '@/core/strings/strings';
import { fileTypeIcons } from '@/feature/people/attachments/images';
import { FILESTATUS, type FileStatus } from '@/feature/people/attachments/types';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { ListRightButton } from '@/ui/list/selectable/ListRightButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { Failed, Options, Progress } = ListRightButton.Type;
const buttons = { failed: Failed, succeed: Options, uploading: Progress } as const;

/** Returns a text with the name of the user who added the file, and the date. */
export const formateFileDescription = (creatorName = '', created = '') =>
  [creatorName, created && formatDateTime(created, true)].filter(Boolean).join(' · ');

type Props = {
  fileName?: string;
  /** The time in UTC. */
  created?: string;
  creatorName?: string;
  contentType?: string;
  status?: FileStatus;
  onPress?: () => void;
  onOptionPress?: () => void;
  /** The upload's progress in per cent. */
  progress?: number;
};

/** The row of a client's file, which is on the server or still being uploaded. */
export const FileRow = ({
  fileName = '',
  created,
  creatorName,
  contentType,
  status = FILESTATUS.SUCCEED,
  onPress,
  onOptionPress,
  progress = 0,
}: Props) => {
  const details = {
    failed: strings.uploader.failed,
    succeed: formateFileDescription(creatorName, created),
    uploading: strings.attachment.uploading,
  };
  return (
    <View style={styles.row}>
      <View style={styles.main}>
        <ListTouchable onPress={onPress}>
          <ListItem size={ListItem.Size.Large}>
            <View style={styles.file}>
              <Image resizeMode="contain" source={fileTypeIcons[getFileType(contentType)]} style={styles.icon} />
              <View style={styles.texts}>
                <ListTitle>{fileName}</ListTitle>
                <AnimatedLabel numberOfLines={1} style={[styles.detail, status === FILESTATUS.FAILED && styles.failed]}>
                  {details[status]}
                </AnimatedLabel>
              </View>
            </View>
          </ListItem>
        </ListTouchable>
      </View>
      <View style={styles.button}>
        <ListRightButton
          accessibilityLabel={`${strings.moreMenu.moreOptions}, ${fileName}`}
          buttonType={buttons[status]}
          onPress={onOptionPress}
          progress={progress}
        />
      </View>
    </View>
  );
};

const { grayAluminium, inputError, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', backgroundColor: white },
  main: { flex: 1 },
  file: { flexDirection: 'row', alignItems: 'center' },
  icon: { width: 32, height: 32 },
  texts: { flex: 1, marginLeft: 16 },
  detail: { marginTop: 2, fontSize: 13, color: grayAluminium },
  failed: { color: inputError },
  button: { paddingRight: 16 },
});
