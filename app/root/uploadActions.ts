import type { UploadActions } from '@/core/uploads/types';

/** What sends a waiting file, by its kind. Each feature that uploads adds its line. */
export const uploadActions: UploadActions = {};
