/*
 * Lets a user pick photos from the device and hands them on to the screen where a comment is
 * written. While the picker is open, a progress flag in the store, kept per thread, disables the
 * button. Photos come back from the picker, are checked for size, turned into media data, and then
 * leave through one of two forms of the same action, depending on their number.
 */
import { useDispatch } from 'react-redux';
import { crashLogger } from '@/core/errors/crashLogger';
import { UPLOAD_LIMITS } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openCommentFileScreen } from '@/feature/messenger/actions/media';
import { pickMediaFileProgress } from '@/feature/messenger/actions/progress';
import { ComposerIcon } from '@/feature/messenger/components/composer/ComposerIcon';
import { MOST_PHOTOS } from '@/feature/messenger/components/photos/groupMessages';
import { getPickMediaFileProgress } from '@/feature/messenger/selectors/messages';
import type { MediaData } from '@/feature/messenger/types';
import { alert } from '@/platform/alert/alert';
import { pickPhotos } from '@/platform/photoLibrary/photoLibrary';
import type { PickedFile } from '@/platform/photoLibrary/types';
import { messengerImages } from '@/ui/video/images';

const { attachment, messenger } = strings;
/** Where it is told that a new message's photos are being picked. */
const NO_THREAD = 0;
/**
 * The limit is scaled by a million to compare with a photo's size: a limit of 10 would become
 * 10,000,000. A photo of exactly that size still passes.
 */
const LARGEST = UPLOAD_LIMITS.SIZE.MESSAGE_IMAGE * 1_000_000;

/**
 * The preview uses the same uri as the photo itself. The default name applies only when the picker
 * gives none.
 */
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
export const GalleryButton = ({ threadId }: { threadId?: number }) => {
  const dispatch = useDispatch();
  const place = threadId ?? NO_THREAD;
  const isPicking = useAppSelector(getPickMediaFileProgress(place));
  const pick = async () => {
    dispatch(pickMediaFileProgress(place, true));
    try {
      const photos = await pickPhotos(MOST_PHOTOS);
      // One photo that is too big turns down the whole selection. The return still passes through
      // the finally block, so the button is released.
      if (photos.some(({ size }) => size > LARGEST)) return alert.show({ title: messenger.fileIsToBig });
      const media = photos.map(toMedia);
      if (media.length === 1) dispatch(openCommentFileScreen({ threadId, mediaData: media[0] }));
      // An empty selection matches neither length, so nothing opens.
      if (media.length > 1) dispatch(openCommentFileScreen({ threadId, multipleMediaData: media }));
    } catch (error) {
      crashLogger.recordError(error);
      alert.show({ title: attachment.errorOnFilePath });
    } finally {
      dispatch(pickMediaFileProgress(place, false));
    }
  };
  return (
    <ComposerIcon disabled={isPicking} label={messenger.photo.pick} onPress={pick} source={messengerImages.gallery} />
  );
};
