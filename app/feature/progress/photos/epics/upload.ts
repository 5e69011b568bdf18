import {
  catchError,
  concat,
  concatMap,
  defer,
  EMPTY,
  filter,
  from,
  map,
  mergeMap,
  of,
  takeUntil,
  tap,
  throwError,
} from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { showInfo } from '@/core/requests/actions';
import { isMaybeApplied, markMaybeApplied } from '@/core/server/failures';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  cancelPhotoUpload,
  photoProgress,
  photoProgressRemove,
  refreshPhotoGallery,
  uploadPhoto,
} from '@/feature/progress/photos/actions';
import { getDays } from '@/feature/progress/photos/selectors';
import { Pose, type PoseName, poses } from '@/feature/progress/photos/types';
import { takePhotoKey, uploadKey } from '@/feature/progress/photos/uploadKey';
import { updatePhotosTile } from '@/feature/progress/progressTiles/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { logoutClearUserData, logoutUser } from '@/feature/signIn/login/actions';

const nameOf = (pose: Pose) => poses.find((name) => Pose[name] === pose) as PoseName;

/** Uploads the photos of a day one after another. */
export const uploadPhotoEpic: Epic = (actions, { getState }, { NavigationService, PhotoService }) =>
  actions.pipe(
    ofType(uploadPhoto),
    mergeMap(({ payload: { userID, date, photos } }) => {
      const report = (progress: number, text?: string) => photoProgress({ userID, date, progress, text });
      crashLogger.log(`Upload photo for date: ${date} poses:${photos.map(({ pose }) => pose).join(', ')}`);

      const getDay$ = () => PhotoService.getStartEndList$(userID, date, date).pipe(map(([day]) => day));
      let left = photos;
      const send$ = getDay$().pipe(
        mergeMap((before) =>
          from(photos).pipe(
            concatMap((photo) => {
              crashLogger.log(`Upload photo for pose: ${photo.pose}`);
              const pose = nameOf(photo.pose);
              const text = strings.photos.dialog[pose];
              return PhotoService.uploadPhoto$(userID, date, photo, (percent) => report(percent, text)).pipe(
                // The upload may have succeeded although its response got lost. That is the case if the day now has another
                // photo for this pose.
                catchError((failure) =>
                  getDay$().pipe(
                    catchError(() =>
                      throwError(() => markMaybeApplied(new Error(`No answer, and no day: ${failure}`))),
                    ),
                    mergeMap((now) =>
                      now?.[pose] && now[pose] !== before?.[pose] ? EMPTY : throwError(() => failure),
                    ),
                  ),
                ),
                tap({
                  complete: () => {
                    left = left.slice(1);
                  },
                }),
              );
            }),
          ),
        ),
        filter(photoProgress.match),
      );
      const upload$ = concat(of(report(0)), send$, of(photoProgressRemove(userID, date))).pipe(
        catchError((failure) => {
          // Record the failure as a text, because the object may contain the request, which doesn't belong in a report.
          crashLogger.recordError(new Error(`Photo upload failed: ${failure}`));
          const title = isMaybeApplied(failure) ? strings.dialogs.notConfirmed : strings.upload.errorUpload;
          const retryAction = uploadPhoto(userID, date, left);
          const failed = photoProgress({ userID, date, progress: 0, text: title, retryAction });
          const { routes = [] } = NavigationService.selectors.getSnapshot() ?? {};
          const isOnScreen = routes.some(({ key }) => key === takePhotoKey({ userID, date }));
          return isOnScreen ? of(failed) : of(failed, showInfo(title, strings.upload.errorMessage));
        }),
        takeUntil(
          actions.pipe(
            ofType(cancelPhotoUpload),
            filter(({ payload }) => uploadKey(payload) === uploadKey({ userID, date })),
          ),
        ),
      );
      // Reload also after a failure, because some photos may have been uploaded.
      const refresh$ = defer(() => {
        const days = getDays(getState(), userID);
        const isNew = days.length > 0 && !days.some((day) => day.date === date);
        return [refreshCalendar(), refreshPhotoGallery(days.length + Number(isNew), userID), updatePhotosTile()];
      });
      return concat(upload$, refresh$).pipe(takeUntil(actions.pipe(ofType(logoutUser, logoutClearUserData))));
    }),
  );
