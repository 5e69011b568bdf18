/*
 * Picks photos or one video and passes them on to the screen where the user can check them. A
 * press marks the thread as busy in the store, waits for the picker, and tests the selection with
 * `findObstacle`. An obstacle ends in an alert; otherwise the files are converted to `MediaData`
 * and the screen opens. The busy mark disables the button and is cleared on every way out.
 */
import { useDispatch } from 'react-redux';
import { checkVideoLimits } from '@/common/video/videoFiles';
import { crashLogger } from '@/core/errors/crashLogger';
import { isImage } from '@/core/files/fileTypes';
import { appConstants, UPLOAD_LIMITS } from '@/core/server/constants';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openCommentFileScreen } from '@/feature/community/messenger/actions/media';
import { pickMediaFileProgress } from '@/feature/community/messenger/actions/progress';
import { ComposerIcon } from '@/feature/community/messenger/components/composer/ComposerIcon';
import { MOST_PHOTOS } from '@/feature/community/messenger/components/photos/groupMessages';
import { getPickMediaFileProgress } from '@/feature/community/messenger/selectors/messages';
import { videoMedia } from '@/feature/community/messenger/takenMedia';
import type { MediaData } from '@/feature/community/messenger/types';
import { alert } from '@/platform/alert/alert';
import { pickMedia } from '@/platform/photoLibrary/photoLibrary';
import type { PickedFile } from '@/platform/photoLibrary/types';
import { stillOf } from '@/platform/video/stillOf';
import { messengerImages } from '@/ui/video/images';

const { attachment, messenger } = strings;
const { messengerMaxVideoDuration } = appConstants;
/** Used in place of a thread's id while photos for a new message are being selected, because that message has no thread yet. */
const NO_THREAD = 0;
/**
 * Scales the limit by a million for the comparison with `file.size`; a limit of 5 would give
 * 5,000,000.
 */
const LARGEST = UPLOAD_LIMITS.SIZE.MESSAGE_IMAGE * 1_000_000;

/**
 * Whatever isn't an image counts as a video, so there is no third kind to handle.
 */
const isVideo = ({ type }: PickedFile) => !isImage(type);
/**
 * A video needs a still image taken from it first, whereas a photo serves as its own preview.
 */
const toVideo = async (file: PickedFile) => videoMedia(file, await stillOf(file.uri));
const toPhoto = ({ uri, path, width, height, fileName = 'photo.jpg' }: PickedFile): MediaData => ({
  fileType: 'image/jpeg',
  fileName,
  uri,
  path,
  previewUri: uri,
  width,
  height,
});

/** Returns the reason why the files can't be sent, or `undefined`. */
const findObstacle = (picked: PickedFile[]): { title: string; text?: string } | undefined => {
  // Photo sizes are tested first, so a photo that is too large is reported even if the selection
  // also breaks the rule for videos. A photo of exactly the limit passes.
  if (picked.some((file) => !isVideo(file) && file.size > LARGEST)) return { title: messenger.fileIsToBig };
  const video = picked.find(isVideo);
  if (!video) return undefined;
  // A video has to be the only file. The code that sends several files relies on this and treats
  // all of them as photos.
  if (picked.length > 1) return { title: messenger.video.alone };
  const { supported, message } = checkVideoLimits(video, messengerMaxVideoDuration);
  return supported ? undefined : message;
};

/** Lets the user select photos or a video from the device. They can check the files before they send them. */
export const GalleryButton = ({ threadId }: { threadId?: number }) => {
  const dispatch = useDispatch();
  const place = threadId ?? NO_THREAD;
  const isPicking = useAppSelector(getPickMediaFileProgress(place));
  const pick = async () => {
    dispatch(pickMediaFileProgress(place, true));
    try {
      // The callback only builds the action for a photo and returns it to `pickMedia`; nothing is
      // dispatched at this point.
      const picked = await pickMedia(MOST_PHOTOS, (photo) =>
        openCommentFileScreen({ threadId, mediaData: toPhoto(photo) }),
      );
      const obstacle = findObstacle(picked);
      // Returning from inside `try` still runs the `finally` block, so the button is enabled
      // again.
      if (obstacle) return alert.show({ title: obstacle.title, message: obstacle.text });
      // An empty selection leaves `first` undefined, and then no screen opens and no alert
      // appears.
      const [first, ...others] = picked;
      // `others` only tells whether there is more than one file. The screen gets all of `picked`,
      // including the first.
      if (others.length) dispatch(openCommentFileScreen({ threadId, multipleMediaData: picked.map(toPhoto) }));
      else if (first) {
        // The `await` keeps a failure to get the still image within this `try`, so it is logged
        // and the user sees the alert.
        const mediaData = isVideo(first) ? await toVideo(first) : toPhoto(first);
        dispatch(openCommentFileScreen({ threadId, mediaData }));
      }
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
