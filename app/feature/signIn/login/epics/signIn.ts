import {
  catchError,
  concat,
  defer,
  exhaustMap,
  filter,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { closeScreenWhere } from '@/common/navigation/closeScreenOf';
import { updateToken, userDocument } from '@/common/user/actions';
import { appLoggedIn, waitForRehydrate } from '@/core/appEvents/actions';
import { fullRefreshApp } from '@/core/appState/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import type { Persistor } from '@/core/persistence/persistor';
import { catchFailure, getErrorResponseData, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import { loginSuccessInterceptEpic, logoutInterceptEpic, rehydrateInterceptEpic } from '@/core/server/tokenRefresh';
import type { RequestFailure } from '@/core/server/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { disconnectHealthKit } from '@/feature/progress/healthSync/actions';
import {
  authorize,
  authorizeDirectLogin,
  authorizeSSOLogin,
  confirmTos,
  loginFailed,
  loginSuccess,
  loginUser,
  logoutClearUserData,
  logoutUser,
  showProgress,
  showTos,
} from '@/feature/signIn/login/actions';
import { clearUser, sendSignOutsEpic } from '@/feature/signIn/login/epics/signOut';
import { openLoginSequence } from '@/feature/signIn/loginSequence/actions';
import { isLoginSequenceOpen } from '@/feature/signIn/loginSequence/selectors';
import { restart } from '@/platform/restart/restart';
import { tabs } from '@/platform/tabs/tabs';

const showError = (failure: RequestFailure, actions?: Action[]) => {
  const { errorUnableToLoad, errorNoConnection } = strings.dialogs;
  return handleServerError(failure.response ? errorUnableToLoad : errorNoConnection, actions)(failure);
};

/**
 * Clears the data of the previous user if another user signs in. This can happen after the device has lost the previous user's
 * token. Also disconnects the health store, so that it doesn't receive the new user's workouts.
 */
const clearFormerUser = ({ user }: RootState, userid: number) =>
  user.userid && user.userid !== userid ? [...clearUser, disconnectHealthKit()] : [];

/**
 * If a trainer was working in a client's account, returns to their own: the setup and the home screen are for the signed-in
 * user.
 */
const leaveClient = ({ session }: RootState) => (session.userid ? [saveSessionUser()] : []);

/**
 * Stores a sign-in. All tabs of a browser share one storage, so they take turns. If another tab has signed in first, this tab
 * restarts with that user. Completes after everything is stored, so that the loading indicator stays until the next screen.
 */
const storeInTurn = (persistor: Persistor, signIn: () => Action[]) =>
  new Observable<Action>((subscriber) => {
    const store = async () => {
      const changed = await persistor.readChangedSecrets('user').catch(crashLogger.recordError);
      if (changed?.token) {
        persistor.stop();
        return restart();
      }
      for (const action of signIn()) subscriber.next(action);
      await persistor.flush();
    };
    tabs.inTurn('signIn', store).then(
      () => subscriber.complete(),
      (error) => subscriber.error(error),
    );
  });

/**
 * Signs the user in. If they must accept the terms first, the credentials are kept here and sent again after they agree. A
 * newer attempt cancels the previous one.
 */
const signInEpic: Epic = (actions, { getState }, { persistor, User, loginService }) =>
  actions.pipe(
    ofType(loginUser, authorizeDirectLogin, authorizeSSOLogin, authorize),
    filter(() => !User.isSignedIn(getState())),
    switchMap(({ payload: credentials }) => {
      const agreed = actions.pipe(
        ofType(confirmTos),
        filter(({ payload }) => !payload.fromResume),
        takeUntil(actions.pipe(ofType(loginSuccess))),
        map(() => true),
      );
      return merge(of(false), agreed).pipe(
        exhaustMap((acceptTos) =>
          loginService.authorize$(credentials, acceptTos).pipe(
            mergeMap((answer) =>
              'mustAcceptTos' in answer
                ? [userDocument({ accounttype: answer.accounttype }), showTos({ fromResume: false })]
                : storeInTurn(persistor, () => [
                    ...clearFormerUser(getState(), answer.userid),
                    updateToken(answer.token),
                    userDocument(answer),
                    ...leaveClient(getState()),
                    loginSuccess(answer),
                  ]),
            ),
            catchError((failure) => {
              const { code, message } = getErrorResponseData(failure) ?? {};
              return showError(failure, [loginFailed({ code, message })]);
            }),
            startWithEndWith(showProgress(true), showProgress(false)),
          ),
        ),
        takeUntil(actions.pipe(ofType(logoutUser, logoutClearUserData))),
      );
    }),
  );

/**
 * Continues after a sign-in. A restart of the app dispatches `LOGIN_SUCCESS` again, and also continues here. Stores the state
 * before the next screen opens. Otherwise a kill of the app at this moment would sign the user out.
 */
export const onLoginEvent: Epic = (actions, { getState }, { persistor }) =>
  actions.pipe(
    ofType(loginSuccess),
    mergeMap(() =>
      concat(
        of(appLoggedIn()),
        defer(() => persistor.flush()).pipe(
          // Makes the browser's other tabs switch to this user.
          tap(tabs.notifyNewUser),
          filter(() => isLoginSequenceOpen(getState())),
          map(() => openLoginSequence()),
        ),
      ),
    ),
  );

const showTosEpic: Epic = (actions) =>
  actions.pipe(
    ofType(showTos),
    // A swipe back must not skip the terms.
    map(({ payload }) => navigateTo('Tos', { ...payload, transition: { disableGesture: true } })),
  );

/** Checks for new terms when the app is opened again, because users stay signed in for months. */
const checkTosEpic: Epic = (actions, _store, { loginService }) =>
  actions.pipe(
    ofType(fullRefreshApp),
    exhaustMap(() =>
      loginService.getTos$().pipe(
        filter(({ mustAcceptTos }) => mustAcceptTos),
        map(() => waitForRehydrate(showTos({ fromResume: true }))),
        catchFailure(),
      ),
    ),
  );

const confirmTosFromResumeEpic: Epic = (actions, _store, services) => {
  const { loginService, PerformanceMetrics } = services;
  return actions.pipe(
    ofType(confirmTos),
    filter(({ payload }) => payload.fromResume),
    exhaustMap(() =>
      loginService.acceptTos$().pipe(
        tap(() => PerformanceMetrics.epicStartPerformanceMetric({ source: PERFORMANCE_METRIC_SOURCES.confirmTos })),
        // Closes the screen with the terms even if it isn't in front, because the user may have opened another screen from a
        // notification.
        mergeMap(() => closeScreenWhere(() => true, ['Tos'], services)),
        catchError((failure) => showError(failure)),
        startWithEndWith(showProgress(true), showProgress(false)),
      ),
    ),
  );
};

export const loginEpics = combineEpics(
  signInEpic,
  loginSuccessInterceptEpic,
  rehydrateInterceptEpic,
  logoutInterceptEpic,
  sendSignOutsEpic,
  showTosEpic,
  checkTosEpic,
  confirmTosFromResumeEpic,
);
