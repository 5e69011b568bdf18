import { Image, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { crashLogger } from '@/core/errors/crashLogger';
import { UPLOAD_LIMITS } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openCommentFileScreen } from '@/feature/messenger/actions/media';
import { pickMediaFileProgress } from '@/feature/messenger/actions/progress';
import { MOST_PHOTOS } from '@/feature/messenger/components/photos/groupMessages';
import { getPickMediaFileProgress } from '@/feature/messenger/selectors/messages';
import type { MediaData } from '@/feature/messenger/types';
import { alert } from '@/platform/alert/alert';
import { pickPhotos } from '@/platform/photoLibrary/photoLibrary';
import type { PickedFile } from '@/platform/photoLibrary/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { messengerImages } from '@/ui/video/images';

const { attachment, messenger } = strings;
const LARGEST = UPLOAD_LIMITS.SIZE.MESSAGE_IMAGE * 1_000_000;

const toMedia = ({ uri, path, width, height, fileName = 'photo.jpg' }: PickedFile): MediaData => ({
  fileType: 'image/jpeg',
  fileName,
  uri,
  path,
  previewUri: uri,
  width,
  height,
});

/** Sends photos of the device's library. They are shown first. */
export const GalleryButton = ({ threadId, disabled }: { threadId: number; disabled?: boolean }) => {
  const dispatch = useDispatch();
  const isPicking = useAppSelector(getPickMediaFileProgress(threadId));
  const pick = async () => {
    dispatch(pickMediaFileProgress(threadId, true));
    try {
      const photos = await pickPhotos(MOST_PHOTOS);
      if (photos.some(({ size }) => size > LARGEST)) return alert.show({ title: messenger.fileIsToBig });
      const media = photos.map(toMedia);
      if (media.length === 1) dispatch(openCommentFileScreen({ threadId, mediaData: media[0] }));
      if (media.length > 1) dispatch(openCommentFileScreen({ threadId, multipleMediaData: media }));
    } catch (error) {
      crashLogger.recordError(error);
      alert.show({ title: attachment.errorOnFilePath });
    } finally {
      dispatch(pickMediaFileProgress(threadId, false));
    }
  };
  return (
    <Touchable accessibilityLabel={messenger.photo.pick} disabled={disabled || isPicking} hitSlop={8} onPress={pick}>
      <Image source={messengerImages.gallery} style={styles.icon} />
    </Touchable>
  );
};

const styles = StyleSheet.create({ icon: { width: 28, height: 28, tintColor: colorTable.colors.grayAluminium } });
