import { strings } from '@/core/strings/strings';
import type { UploadActions } from '@/core/uploads/types';
import { uploadAttachmentFile } from '@/feature/attachments/actions';
import { USER_ATTACHMENT } from '@/feature/attachments/types';
import { uploadExerciseVideo } from '@/feature/manageExercise/edit/actions';
import { uploadMessengerMedia } from '@/feature/messenger/actions/media';
import { uploadProfileIcon } from '@/feature/profile/actions';
import { PROFILE_ICON } from '@/feature/profile/types';

/** What sends a waiting file, by its kind. Each feature that uploads adds its line. */
export const uploadActions: UploadActions = {
  [strings.manageExercise.videoType]: uploadExerciseVideo,
  [PROFILE_ICON]: uploadProfileIcon,
  [USER_ATTACHMENT]: uploadAttachmentFile,
  messengerV4: uploadMessengerMedia,
};
