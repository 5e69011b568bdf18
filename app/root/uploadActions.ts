import type { UploadActions } from '@/core/uploads/types';
import { uploadProfileIcon } from '@/feature/profile/actions';
import { PROFILE_ICON } from '@/feature/profile/types';

/** What sends a waiting file, by its kind. Each feature that uploads adds its line. */
export const uploadActions: UploadActions = { [PROFILE_ICON]: uploadProfileIcon };
