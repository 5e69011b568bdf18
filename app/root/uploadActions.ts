import type { UploadActions } from '@/core/uploads/types';
import { uploadAttachmentFile } from '@/feature/attachments/actions';
import { USER_ATTACHMENT } from '@/feature/attachments/types';
import { uploadProfileIcon } from '@/feature/profile/actions';
import { PROFILE_ICON } from '@/feature/profile/types';

/** What sends a waiting file, by its kind. Each feature that uploads adds its line. */
export const uploadActions: UploadActions = {
  [PROFILE_ICON]: uploadProfileIcon,
  [USER_ATTACHMENT]: uploadAttachmentFile,
};
