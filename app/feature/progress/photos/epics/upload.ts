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
import * as User from '@/common/user/selectors';
import { crashLogger } from '@/core/errors/crashLogger';
import { showInfo } from '@/core/requests/actions';
import { addSubjectToQuestion } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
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
import { askToReplace } from '@/feature/progress/photos/epics/open';
import { getDays } from '@/feature/progress/photos/selectors';
import { Pose, type PoseName, poses } from '@/feature/progress/photos/types';
import { takePhotoKey, uploadKey } from '@/feature/progress/photos/uploadKey';
import { updatePhotosTile } from '@/feature/progress/progressTiles/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { logoutClearUserData, logoutUser } from '@/feature/signIn/login/actions';

const ALREADY_TAKEN = new Error('The day already has these photos');

const nameOf = (pose: Pose) => poses.find((name) => Pose[name] === pose) as PoseName;

/** Uploads the photos of a day one after another. */
export const uploadPhotoEpic: Epic = (actions, { getState, dispatch }, { NavigationService, PhotoService }) =>
  actions.pipe(
    ofType(uploadPhoto),
    mergeMap(({ payload: { userID, date, photos, mayReplace } }) => {
      const report = (progress: number, text?: string) => photoProgress({ userID, date, progress, text });
      crashLogger.log(`Upload photo for date: ${date} poses:${photos.map(({ pose }) => pose).join(', ')}`);

      const getDay$ = () => PhotoService.getStartEndList$(userID, date, date).pipe(map(([day]) => day));
      let left = photos;
      let isAllowed = mayReplace;
      const send$ = getDay$().pipe(
        // `takePhoto` asks only about photos in the phone's list, which may not be loaded or may be outdated.
        tap((before) => {
          if (!isAllowed && photos.some(({ pose }) => before?.[nameOf(pose)])) throw ALREADY_TAKEN;
          isAllowed = true;
        }),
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
          const retryAction = uploadPhoto(userID, date, left, isAllowed);
          const { routes = [] } = NavigationService.selectors.getSnapshot() ?? {};
          const screen = takePhotoKey({ userID, date });
          if (failure === ALREADY_TAKEN) {
            const question = askToReplace(() => dispatch(uploadPhoto(userID, date, left, true)));
            // A trainer may already be looking at another client.
            const client = User.userName(User.profileById(getState(), userID));
            const isInFront = routes.at(-1)?.key === screen;
            const { replaceTitle: text, replaceMessage: message } = strings.photos;
            return of(
              photoProgress({ userID, date, progress: 0, text, message, retryAction }),
              isInFront ? question : addSubjectToQuestion(client, question),
            );
          }
          // Record the failure as a text, because the object may contain the request, which doesn't belong in a report.
          crashLogger.recordError(new Error(`Photo upload failed: ${failure}`));
          const title = isMaybeApplied(failure) ? strings.dialogs.notConfirmed : strings.upload.errorUpload;
          const failed = photoProgress({ userID, date, progress: 0, text: title, retryAction });
          const isOnScreen = routes.some(({ key }) => key === screen);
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
        const reload = refreshPhotoGallery(days.length + Number(isNew), userID);
        // If no photo has arrived, the list isn't outdated. So the user needs no second message if its reload fails, too.
        return [refreshCalendar(), left === photos ? inPlace(reload) : reload, updatePhotosTile()];
      });
      return concat(upload$, refresh$).pipe(takeUntil(actions.pipe(ofType(logoutUser, logoutClearUserData))));
    }),
  );
