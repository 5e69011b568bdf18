import type { RootState } from '@/core/store/state';
import { PROFILE_ICON } from '@/feature/people/profile/types';

/**
 * True while a new profile photo of the user waits for its upload or is being uploaded. A failed upload doesn't count, since it
 * waits for the user to decide.
 */
export const isUploadingProfilePhoto = ({ uploader }: RootState, userID: number) =>
  uploader.queue.some(
    ({ type, userid, failed, done }) => type === PROFILE_ICON && userid === userID && !failed && !done,
  );
