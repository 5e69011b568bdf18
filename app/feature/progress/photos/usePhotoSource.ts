import { useMemo } from 'react';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { buildSourceFromParts, type PhotoSize } from '@/feature/progress/photos/photoSource';

/** Returns a function that builds the source from which an image component loads a user's photo. */
export const usePhotoSource = (userID: number, size?: PhotoSize) => {
  const headers = useAppSelector(User.buildAuthHeader);
  return useMemo(() => buildSourceFromParts({ userID, headers }, size), [userID, headers, size]);
};
