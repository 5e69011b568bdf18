import { catchError, exhaustMap, filter, map, mergeMap, tap } from 'rxjs';
import { navigateTo, resetTo } from '@/common/navigation/actions';
import { userSettingsDocument, userSettingsDocumentInprogress } from '@/common/user/actions';
import { userSettingsChanged } from '@/core/appEvents/actions';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { handleServerError, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { addProfileIcon } from '@/feature/people/profile/actions';
import { showTos } from '@/feature/signIn/login/actions';
import {
  emailNotificationEvent,
  loginSequenceCompleted,
  openImageCropper,
  openLoginSequence,
  picturePickedEvent,
  profileImageSet,
} from '@/feature/signIn/loginSequence/actions';
import { homeRoute, isLoginSequenceOpen } from '@/feature/signIn/loginSequence/selectors';

const openEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openLoginSequence),
    map(() => resetTo('LoginSequence')),
  );

/** Opens the home screen and closes all others. If the user hasn't accepted new terms yet, opens the terms again. */
const completedEpic: Epic = (actions, { getState }, { NavigationService, PerformanceMetrics }) =>
  actions.pipe(
    ofType(loginSequenceCompleted),
    tap(() =>
      PerformanceMetrics.epicStartPerformanceMetric({ source: PERFORMANCE_METRIC_SOURCES.loginSequenceCompleted }),
    ),
    mergeMap(() => {
      const home = resetTo(homeRoute(getState()));
      return NavigationService.selectors.isScreenInRoutes('Tos')() ? [home, showTos({ fromResume: true })] : [home];
    }),
  );

/**
 * Turns off email notifications. Changes the store only after the server has accepted the request, because the step ends as
 * soon as the store changes.
 */
const emailNotificationEpic: Epic = (actions, { getState }, { User, userService }) =>
  actions.pipe(
    ofType(emailNotificationEvent),
    exhaustMap(() => {
      const userid = User.id(getState(), true);
      const email = Object.fromEntries(User.emailKinds(getState()).map((kind) => [kind, false]));
      return userService.setUserSettings$(userid, { email }).pipe(
        mergeMap((): Action[] => [userSettingsDocument(userid, { email }), userSettingsChanged()]),
        catchError(handleServerError(strings.dialogs.errorSave)),
        startWithEndWith(userSettingsDocumentInprogress(true), userSettingsDocumentInprogress(false)),
      );
    }),
  );

const openImageCropperEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openImageCropper),
    map(({ payload }) => navigateTo('ImageCropper', { ...payload, transition: { type: 'none' } })),
  );

const picturePickedEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(picturePickedEvent),
    map(({ payload: { fileInfo } }) => addProfileIcon({ ...fileInfo, userid: User.id(getState(), true) })),
  );

/** The login sequence continues while the picture is being uploaded. */
const profileImageSetEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(addProfileIcon),
    filter(() => isLoginSequenceOpen(getState())),
    map(() => profileImageSet(true)),
  );

export const loginSequenceEpics = combineEpics(
  openEpic,
  completedEpic,
  emailNotificationEpic,
  openImageCropperEpic,
  picturePickedEpic,
  profileImageSetEpic,
);
