import type { TransitionType } from '@/common/navigation/types';
import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import type { OpenMode } from '@/feature/people/clients/types/session';
import type { ProfileIcon } from '@/feature/people/profile/types';

/** Opens a user's profile. Without an id it is the selected user. */
export const openProfile = createAction(
  'OPEN_PROFILE',
  (id?: number, transitionType?: TransitionType, mode?: OpenMode, from?: string, isPermissionRequired?: boolean) => ({
    payload: { id, transitionType, mode, from, isPermissionRequired },
  }),
);

/** Loads a client's totals, such as the number of workouts. */
export const getClientSummary = createAction('GET_CLIENT_SUMMARY', (clientID: number) => ({ payload: { clientID } }));

/** Dispatched when the user has chosen a new picture for a profile. */
export const addProfileIcon = createAction('PROFILE_ADD_ICON_FILE', ({ userid, uri, contentType }: ProfileIcon) => ({
  payload: { fileInfo: { uri, fileName: 'ProfileIcon', contentType, attachType: 'profileIcon' }, userid },
}));
/** Dispatched when the upload queue reaches this picture. */
export const uploadProfileIcon = createAction('PROFILE_ICON_UPLOAD', (file: UploadQueueItem) => ({
  payload: { file },
}));
