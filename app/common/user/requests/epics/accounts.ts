import { catchError, EMPTY, filter, from, ignoreElements, map, mergeMap, of, takeUntil, tap } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import {
  deleteClientFromClientsList,
  saveUserLocations,
  storeUserConsulation,
  storeUserPermission,
  updateConnectionToken,
  userProfileAssign,
  userProfilesDelete,
} from '@/common/user/actions';
import { nameClientOnceLeft } from '@/common/user/nameClientOnceLeft';
import {
  addNewClient,
  checkUserPermission,
  deleteUser,
  expireToken,
  getSetupLink,
  getUserConnectionToken,
  getUserLocations,
  getUserProfiles,
  refreshClientList,
  sendConsultationForm,
  sendResetPasswordEmail,
  sendWelcomeEmail,
  setUserStatus,
  setUserTag,
  userGetConsultation,
  userSetConsultation,
} from '@/common/user/requests/actions';
import { getChangeClientErrorText } from '@/common/user/requests/changeClientError';
import { requestSetupLink } from '@/common/user/requests/serverRequests';
import type { NewClient } from '@/common/user/requests/types';
import * as User from '@/common/user/selectors';
import { UserSearchSort, UserSearchView } from '@/common/user/types';
import { endForm } from '@/common/workflow/endForm';
import { fullRefreshApp } from '@/core/appState/actions';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { showInfo } from '@/core/requests/actions';
import {
  answerFailure,
  catchFailure,
  checkConnectionBefore,
  getErrorResponseData,
  handleServerError,
  ifConnected,
  startWithEndWith,
} from '@/core/requests/helpers';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import { isFinalRefusal } from '@/core/server/failures';
import type { Lookup } from '@/core/server/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { refreshClientList as pullClientList, showProgress } from '@/feature/people/clients/actions/clientList';
import { closeSession } from '@/feature/people/clients/actions/session';
import { setClipboard } from '@/platform/clipboard/clipboard';

const { dialogs } = strings;

// Epics for a trainer's clients

/**
 * If the response to adding a client is lost, finds out whether the server has added the client. It has if there is now a
 * client with this name and e-mail address whom the trainer didn't have before.
 */
const lookFor = (
  { firstName, lastName, email = '' }: NewClient,
  state: RootState,
  { userService }: Services,
): Lookup<unknown, number[]> => ({
  mark: User.clients(state).map(({ id }) => id),
  find$: (known) =>
    userService
      .find$({
        searchTerm: `${firstName} ${lastName}`,
        view: UserSearchView.allClient,
        sort: UserSearchSort.dateAdded,
        includeBasicMember: true,
      })
      .pipe(
        map(({ users }) =>
          users.find(
            (user) =>
              user.firstName === firstName &&
              user.lastName === lastName &&
              (user.email ?? '') === email &&
              !known.includes(user.id),
          ),
        ),
      ),
});

const addNewClientEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addNewClient),
    checkConnectionBefore(({ payload: { newClient } }) =>
      services.userService.add$(newClient, lookFor(newClient, getState(), services)).pipe(
        tap(() => services.InfoBlock.showAddedBlock()),
        endForm(services, () => [refreshClientList()]),
        catchError(handleServerError(dialogs.errorSave)),
      ),
    ),
  );

const deleteUserEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteUser),
    checkConnectionBefore(({ payload: { id } }) => {
      const { userService, User, InfoBlock, PerformanceMetrics, NavigationService, RouteNames } = services;
      const isProfileOpen = NavigationService.selectors.currentScreenName() === RouteNames.Profile;
      if (User.isSwitchIntoSession(getState())) {
        PerformanceMetrics.epicStartPerformanceMetric({
          source: PERFORMANCE_METRIC_SOURCES.switchInto.afterUserDelete,
        });
      }
      return userService.delete$(id, User.profile(getState(), id)).pipe(
        tap(() => InfoBlock.showDeletedBlock()),
        mergeMap(() => [
          userProfilesDelete(id),
          deleteClientFromClientsList(id),
          pullClientList(),
          // Leave the deleted client's account, unless the trainer already works in another one.
          ...(User.isSwitchIntoSession(getState()) && User.id(getState()) === id ? [closeSession()] : []),
        ]),
        nameClientOnceLeft(id, getState(), services),
        catchError(handleServerError(dialogs.errorDelete)),
        startWithEndWith(isProfileOpen ? navigateBack() : undefined),
      );
    }),
  );

const setUserStatusEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(setUserStatus),
    checkConnectionBefore(({ payload: { id, data } }) =>
      services.userService.setStatus$(id, data).pipe(
        tap(() => services.InfoBlock.showDoneBlock()),
        mergeMap(() => [userProfileAssign(id, data), getUserProfiles([id]), refreshClientList()]),
        nameClientOnceLeft(id, getState(), services),
        answerFailure(() => {
          const { title, message } = getChangeClientErrorText(User.isRegularTrainer(getState(), true));
          return [showInfo(title, message)];
        }),
      ),
    ),
  );

const setUserTagEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(setUserTag),
    checkConnectionBefore(({ payload: { id, userTags, seen } }) =>
      services.userService.setUserTag$(id, { seen, edited: userTags }).pipe(
        endForm(services, (user) => {
          const { tags } = services.User.profile(getState(), id);
          // Reload the client list, because it may be filtered by tag.
          return [userProfileAssign(id, { tags: { ...tags, user } }), refreshClientList()];
        }),
        catchFailure(showInfo(dialogs.error, dialogs.errorSave)),
      ),
    ),
  );

const checkUserPermissionEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(checkUserPermission),
    mergeMap((asked) => {
      const { userID: id } = asked.payload;
      // A trainer has all permissions for their own clients. Don't use the stored permissions, because the client may
      // have moved to this trainer after they were loaded.
      if (User.clients(getState()).some((client) => client.id === id)) {
        return of(storeUserPermission({ id, data: { ...User.fullPermission } }));
      }
      if (User.isPermissionCached(getState(), id)) return EMPTY;
      const load$ = services.userService.checkUserPermission$(id).pipe(
        map(({ data }) => storeUserPermission({ id, data })),
        nameClientOnceLeft(id, getState(), services),
        answerFailure((failure) =>
          isInPlace(asked) || isFinalRefusal(failure) ? [] : [showInfo(dialogs.error, dialogs.errorRetrieve)],
        ),
      );
      return isInPlace(asked) ? load$ : load$.pipe(ifConnected);
    }),
  );

const createEmailEpic =
  (
    request: typeof sendWelcomeEmail | typeof sendConsultationForm | typeof sendResetPasswordEmail,
    send: 'sendWelcomeEmail$' | 'sendConsultationForm$' | 'sendResetPasswordEmail$',
  ): Epic =>
  (actions, { getState }, services) =>
    actions.pipe(
      ofType(request),
      checkConnectionBefore(({ payload }) =>
        services.userService[send](payload.id).pipe(
          tap(() => services.InfoBlock.showSentBlock()),
          ignoreElements(),
          nameClientOnceLeft(payload.id, getState(), services),
          catchError(handleServerError(dialogs.errorTryAgain)),
        ),
      ),
    );
const emailEpics = combineEpics(
  createEmailEpic(sendWelcomeEmail, 'sendWelcomeEmail$'),
  createEmailEpic(sendConsultationForm, 'sendConsultationForm$'),
  createEmailEpic(sendResetPasswordEmail, 'sendResetPasswordEmail$'),
);

const copyToClipboard = (text: string) => from(setClipboard(text));

const getSetupLinkEpic: Epic = (actions, _store, { userService, InfoBlock }) =>
  actions.pipe(
    ofType(getSetupLink),
    checkConnectionBefore(({ payload }) =>
      requestSetupLink(userService, payload.id).pipe(
        // Ignore the response if a link for another client is requested. Otherwise the trainer could paste the first client's
        // link for the second one, who could then sign in with it.
        takeUntil(actions.pipe(ofType(getSetupLink))),
        mergeMap(({ url }) => copyToClipboard(url)),
        tap(() => InfoBlock.showCopiedBlock()),
        ignoreElements(),
        catchFailure(showInfo(dialogs.error, dialogs.errorCopy)),
      ),
    ),
  );

const getConsultationEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(userGetConsultation),
    mergeMap((asked) => {
      const { userID } = asked.payload;
      const held = getState().user.userConsulation[userID];
      const load$ = services.userService.getConsultation$(userID).pipe(
        map(({ data }) => storeUserConsulation(userID, data.consultation)),
        // If answers are saved meanwhile, this response may be older, and would replace them on screen.
        takeUntil(
          actions.pipe(
            ofType(userSetConsultation),
            filter(({ payload }) => payload.userID === userID),
          ),
        ),
        nameClientOnceLeft(userID, getState(), services),
        inPlaceOf(asked, held, {
          progress: (inProgress) => showProgress(userID, inProgress),
          fail: (failure) => [
            ...(isFinalRefusal(failure) ? [storeUserConsulation(userID)] : []),
            showInfo(dialogs.error, getErrorResponseData(failure)?.message || dialogs.errorRetrieve),
          ],
        }),
      );
      return held ? load$ : load$.pipe(ifConnected);
    }),
  );

/**
 * Saves the answers to the consultation form. The screen stays open, because it then shows the stored answers instead
 * of the form.
 */
const setConsultationEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(userSetConsultation),
    checkConnectionBefore(({ payload: { userID, consultation, seen } }) =>
      services.userService.setConsultation$(userID, { seen, edited: consultation }).pipe(
        endForm(services, (answers) => [storeUserConsulation(userID, answers)], { close: () => [] }),
        catchError(handleServerError(dialogs.errorSave)),
      ),
    ),
  );

// Epics for the current user

const getUserLocationsEpic: Epic = (actions, { getState }, { userService, User }) =>
  actions.pipe(
    // Reload after a long time in the background: staff stay signed in for months, and the business may have opened a new
    // location.
    ofType(getUserLocations, fullRefreshApp),
    filter(() => User.isTrainer(getState())),
    mergeMap(() =>
      userService.getLocations$(User.id(getState(), true)).pipe(
        map(({ locations }) => saveUserLocations(locations)),
        catchFailure(),
      ),
    ),
  );

const getConnectionTokenEpic: Epic = (actions, _store, { oAuth2Service }) =>
  actions.pipe(
    ofType(getUserConnectionToken),
    checkConnectionBefore(() =>
      oAuth2Service.getConnectionToken$().pipe(
        map(({ data }) => updateConnectionToken(data.connectionToken)),
        catchFailure(),
      ),
    ),
  );

const expireTokenEpic: Epic = (actions, { getState }, { oAuth2Service, User }) =>
  actions.pipe(
    ofType(expireToken),
    checkConnectionBefore(() => {
      const token = User.token(getState());
      if (!token) return EMPTY;
      return oAuth2Service.expireToken$(token).pipe(ignoreElements(), catchFailure());
    }),
  );

export const accountEpics = combineEpics(
  addNewClientEpic,
  deleteUserEpic,
  setUserStatusEpic,
  setUserTagEpic,
  checkUserPermissionEpic,
  emailEpics,
  getSetupLinkEpic,
  getConsultationEpic,
  setConsultationEpic,
  getUserLocationsEpic,
  getConnectionTokenEpic,
  expireTokenEpic,
);
