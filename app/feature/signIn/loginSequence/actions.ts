import { createAction } from '@/core/store/action';
import type { PickedFile } from '@/feature/signIn/loginSequence/types';

// Actions for the setup after a sign-in

/** Loads all data that the app needs after a sign-in. */
export const startFirstTimeExpirience = createAction<object | undefined>('START_FIRST_TIME_EXPIRIENCE');
export const setupFailed = createAction('SETUP_FAILED');
/** Dispatched when the settings of the user and the business, the user's profile and the branding are in the store. */
export const settingsSetupComplete = createAction('USER_SETTINGS_COMPLETE');
/** Loads the data of the first screens: appointments, their types and the training plan. */
export const downloadInitData = createAction('DOWNLOAD_INIT_DATA');

// Actions for the steps after the setup

/** Opens the login sequence. */
export const openLoginSequence = createAction<object | undefined>('OPEN_LOGIN_SEQUENCE');
export const loginSequenceCompleted = createAction('LOGIN_SEQUENCE_COMPLETED');
/** Turns off all email notifications. */
export const emailNotificationEvent = createAction('EMAIL_NOTIFICATION_EVENT');
/** Lets the user crop a profile picture. Without `uri`, the user takes a photo first. */
export const openImageCropper = createAction('OPEN_IMAGE_CROPPER', (id: number, uri?: string) => ({
  payload: { id, uri },
}));
export const picturePickedEvent = createAction(
  'PICTURE_PICKED_EVENT',
  ({ uri, fileName, contentType }: PickedFile) => ({
    payload: { fileInfo: { uri, fileName, contentType, attachType: 'profileIcon' } },
  }),
);

export const updatePermissions = createAction('SEQUENCE_PUSH_PERMISSIONS', (permissions: boolean) => ({
  payload: { permissions },
}));
export const updateIcon = createAction('SEQUENCE_ICON_SET', (iconSet: boolean) => ({ payload: { iconSet } }));
export const profileImageSet = createAction('SEQUENCE_PROFILE_IMAGE_SET', (isSet: boolean) => ({
  payload: { profileImageSet: isSet },
}));
