import type { TransitionType } from '@/common/navigation/types';
import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import type { OpenMode } from '@/feature/people/clients/types/session';
import type { ProfileIcon } from '@/feature/people/profile/types';

/** Opens a user's profile: that of the user whose data is on screen when no id is given. */
export const openProfile = createAction(
  'OPEN_PROFILE',
  (id?: number, transitionType?: TransitionType, mode?: OpenMode, from?: string, isPermissionRequired?: boolean) => ({
    payload: { id, transitionType, mode, from, isPermissionRequired },
  }),
);

/** Fetches a client's totals. */
export const getClientSummary = createAction('GET_CLIENT_SUMMARY', (clientID: number) => ({ payload: { clientID } }));

/** The user has chosen a new profile picture for this user. */
export const addProfileIcon = createAction('PROFILE_ADD_ICON_FILE', ({ userid, uri, contentType }: ProfileIcon) => ({
  payload: { fileInfo: { uri, fileName: 'ProfileIcon', contentType, attachType: 'profileIcon' }, userid },
}));
/** The picture's turn in the upload queue has come. */
export const uploadProfileIcon = createAction('PROFILE_ICON_UPLOAD', (file: UploadQueueItem) => ({
  payload: { file },
}));
