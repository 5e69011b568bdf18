import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { cancelUpload, retryUpload } from '@/core/appEvents/actions';
import { getFileType, isImage } from '@/core/files/fileTypes';
import { capitalizeFirstLetter } from '@/core/strings/capitalizeFirstLetter';
import { strings } from '@/core/strings/strings';
import type { UploadQueueItem } from '@/core/uploads/types';
import { uploaderImages } from '@/feature/home/uploader/images';
import { fileTypeIcons } from '@/feature/people/attachments/images';
import { useFileAddress } from '@/platform/files/useFileAddress';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const texts = strings.uploader;

/** Converts an upload's type to a readable name. */
const nameOf = (type = '') => capitalizeFirstLetter(type.replace(/([a-z])([A-Z])/g, '$1 $2').replace(/V\d+$/, ''));

const Picture = ({ fileInfo: { uri = '', fileType, contentType = fileType } }: UploadQueueItem) => {
  const address = useFileAddress(isImage(contentType) ? uri : '');
  const source = address ? { uri: address } : fileTypeIcons[getFileType(contentType)];
  return <Image resizeMode="contain" source={source} style={styles.picture} />;
};

/** A row of the upload queue. A press asks whether to cancel the upload. If it has failed, a press offers to retry it. */
export const UploadRow = (item: UploadQueueItem) => {
  const { id, type, fileInfo, failed = false, progress = 0 } = item;
  const dispatch = useDispatch();
  const remove = () => showDeleteAlert(() => dispatch(cancelUpload({ id })), texts.deleteText);
  const openMenu = buildActionSheet(
    [
      { option: texts.retry, action: () => dispatch(retryUpload({ id })) },
      { option: texts.delete, action: remove, destructive: true },
      { option: texts.cancel },
    ],
    useActionSheet(),
  );
  const { fileName } = fileInfo;
  return (
    <ListTouchable onPress={failed ? openMenu : remove}>
      <View style={styles.row}>
        <Picture {...item} />
        <View style={styles.texts}>
          <AnimatedLabel style={styles.kind}>{nameOf(type)}</AnimatedLabel>
          {!!fileName && (
            <AnimatedLabel numberOfLines={1} style={styles.name}>
              {fileName}
            </AnimatedLabel>
          )}
          {failed && <AnimatedLabel style={styles.failed}>{texts.failedUpload}</AnimatedLabel>}
          <View style={styles.bar}>
            <View style={[styles.sent, { width: `${Math.max(progress, 0)}%` }]} />
          </View>
        </View>
        <Image
          accessibilityLabel={failed ? texts.retry : texts.cancel}
          source={failed ? uploaderImages.failed : uploaderImages.cancel}
          style={styles.mark}
        />
      </View>
    </ListTouchable>
  );
};

const { dark, gray3, inputError, lightBlue, lightGray } = colorTable.colors;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 64,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: lightGray,
  },
  picture: { width: 30, height: 30 },
  texts: { flex: 1, gap: 4 },
  kind: { color: gray3, fontSize: 13 },
  name: { color: dark, fontSize: 16 },
  failed: { color: inputError, fontSize: 13 },
  bar: { height: 7, borderRadius: 4, overflow: 'hidden', backgroundColor: lightGray },
  sent: { height: 7, backgroundColor: lightBlue },
  mark: { width: 15, height: 15 },
});
