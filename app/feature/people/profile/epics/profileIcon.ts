import { catchError, map, mergeMap } from 'rxjs';
import { getUserProfiles } from '@/common/user/requests/actions';
import { cancelUpload, retryUpload, waitForRehydrate } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { showPromt } from '@/core/requests/actions';
import { catchFailure, traceFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { addFile, nextFile, uploadFailed } from '@/core/uploads/actions/uploaderActions';
import { setUploadFailed, setUploadFailedAll, uploadProgress } from '@/core/uploads/actions/uploadQueueActions';
import { untilCancelled } from '@/core/uploads/untilCancelled';
import { getItemsByType } from '@/core/uploads/uploadQueueHelpers';
import { addProfileIcon, uploadProfileIcon } from '@/feature/people/profile/actions';
import { PROFILE_ICON } from '@/feature/people/profile/types';
import { takenFiles } from '@/platform/camera/takenFiles';

/**
 * Adds a new profile picture to the upload queue. Removes an older one that is still waiting or has failed, because
 * it must not replace the new one later.
 */
const addProfileIconEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(addProfileIcon),
    mergeMap(({ payload }) => [
      ...getItemsByType(getState().uploader, PROFILE_ICON)
        .filter(({ userid }) => userid === payload.userid)
        .map(({ id }) => cancelUpload({ id })),
      addFile({ ...payload, type: PROFILE_ICON }),
    ]),
  );

/**
 * Uploads the picture, then reloads the profile, because the profile holds the picture's new URL. If there is no response, a
 * changed URL shows that the upload succeeded.
 */
const uploadProfileIconEpic: Epic = (actions, { getState }, { fileService, User, userService }) =>
  actions.pipe(
    ofType(uploadProfileIcon),
    mergeMap(({ payload: { file } }) => {
      const { uri, fileName, contentType } = file.fileInfo;
      const before = User.profile(getState(), file.userid).profileIconUrl;
      const finish = () => {
        takenFiles.drop(uri).catch(crashLogger.recordError);
        return [nextFile({ id: file.id }), getUserProfiles([file.userid])];
      };
      return fileService
        .uploadFile$(
          { attachTo: file.userid, attachType: PROFILE_ICON, uri, filename: fileName, fileType: contentType },
          uploadProgress,
        )
        .pipe(
          mergeMap((event) => (fileService.isUploadProgressAction(event) ? [event] : finish())),
          catchError((failure) => {
            traceFailure(failure);
            return userService.getProfile$(file.userid).pipe(
              mergeMap(({ data: { usrProfile } }) => {
                const now = usrProfile?.[0]?.profileIconUrl;
                // If the server has rejected the picture, `failure` is a status code instead of an error object.
                const isRefused = typeof failure === 'number';
                return now && now !== before ? finish() : [uploadFailed({ id: file.id, isRefused })];
              }),
            );
          }),
          catchFailure(uploadFailed({ id: file.id })),
          untilCancelled(actions, file),
        );
    }),
  );

/**
 * Offers to retry a failed upload in a dialog, because users don't look for a profile picture among the uploads. An upload that
 * was interrupted by a kill of the app counts as failed.
 */
const offerRetryEpic: Epic = (actions, { getState, dispatch }) =>
  actions.pipe(
    ofType(setUploadFailed, setUploadFailedAll),
    mergeMap(({ payload }) => {
      const pictures = getItemsByType(getState().uploader, PROFILE_ICON);
      const failed = pictures.filter(({ id }) => !payload || payload.id === id);
      return failed.map(({ id }) => ({ id, isRefused: payload?.isRefused }));
    }),
    map(({ id, isRefused }) => {
      const { errorUpload, errorMessage, retry } = strings.upload;
      const buttons = [
        { text: strings.dialogs.cancel, style: 'cancel' as const, onPress: () => dispatch(cancelUpload({ id })) },
        { text: retry, onPress: () => dispatch(retryUpload({ id })) },
      ];
      const message = isRefused ? strings.dialogs.errorTryAgain : errorMessage;
      return waitForRehydrate(showPromt(errorUpload, message, buttons));
    }),
  );

export const profileIconEpics = combineEpics(addProfileIconEpic, uploadProfileIconEpic, offerRetryEpic);
