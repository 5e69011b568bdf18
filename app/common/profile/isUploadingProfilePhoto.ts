import type { RootState } from '@/core/store/state';
import { PROFILE_ICON } from '@/feature/people/profile/types';

/** Is a new picture of the user on its way? One that has failed waits for a decision and isn't. */
export const isUploadingProfilePhoto = ({ uploader }: RootState, userID: number) =>
  uploader.queue.some(
    ({ type, userid, failed, done }) => type === PROFILE_ICON && userid === userID && !failed && !done,
  );
