/*
 * Turns the actions of the login sequence into navigation, settings and profile actions. Each epic
 * listens to one action and answers with at most one other. A picked picture passes through two of
 * them: `picturePickedEvent` becomes `addProfileIcon`, and that becomes `profileImageSet` while
 * the sequence is open.
 */
import { filter, map, tap } from 'rxjs';
import { navigateTo, resetTo } from '@/common/navigation/actions';
import { saveUserSettings } from '@/common/user/requests/actions';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  emailNotificationEvent,
  loginSequenceCompleted,
  openImageCropper,
  openLoginSequence,
  picturePickedEvent,
  profileImageSet,
} from '@/feature/loginSequence/actions';
import { homeRoute, isLoginSequenceOpen } from '@/feature/loginSequence/selectors';
import { addProfileIcon } from '@/feature/profile/actions';

const openEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openLoginSequence),
    map(() => resetTo('LoginSequence')),
  );

/**
 * The metric starts in `tap`, before the navigation action goes out. The home route is worked out
 * from the state at that moment.
 */
const completedEpic: Epic = (actions, { getState }, { PerformanceMetrics }) =>
  actions.pipe(
    ofType(loginSequenceCompleted),
    tap(() =>
      PerformanceMetrics.epicStartPerformanceMetric({ source: PERFORMANCE_METRIC_SOURCES.loginSequenceCompleted }),
    ),
    map(() => resetTo(homeRoute(getState()))),
  );

/** The server keeps the kinds apart, so each that the user has is turned off. */
const emailNotificationEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(emailNotificationEvent),
    map(() => {
      // Without e-mail settings there are no kinds, and the save is still dispatched, with an
      // empty `email`.
      const kinds = Object.keys(User.settings(getState(), true).email ?? {});
      // Two kinds `a` and `b` give `{ a: false, b: false }`.
      const email = Object.fromEntries(kinds.map((kind) => [kind, false]));
      return saveUserSettings({ userid: User.id(getState(), true), userSettings: { email } });
    }),
  );

/**
 * The transition follows the spread, so it overrides one in the payload.
 */
const openImageCropperEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openImageCropper),
    map(({ payload }) => navigateTo('ImageCropper', { ...payload, transition: { type: 'none' } })),
  );

/**
 * The id follows the spread, so it replaces a `userid` that the file's data might hold.
 */
const picturePickedEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(picturePickedEvent),
    map(({ payload: { fileInfo } }) => addProfileIcon({ ...fileInfo, userid: User.id(getState(), true) })),
  );

/** The sequence goes on while the picture is sent. */
const profileImageSetEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(addProfileIcon),
    filter(() => isLoginSequenceOpen(getState())),
    map(() => profileImageSet(true)),
  );

/**
 * The order doesn't matter, because the epics reach each other through dispatched actions.
 */
export const loginSequenceEpics = combineEpics(
  openEpic,
  completedEpic,
  emailNotificationEpic,
  openImageCropperEpic,
  picturePickedEpic,
  profileImageSetEpic,
);
