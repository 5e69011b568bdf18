import {
  catchError,
  EMPTY,
  exhaustMap,
  filter,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  startWith,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import { navigateTo, setParams } from '@/common/navigation/actions';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { userProfileAssign } from '@/common/user/actions';
import { endForm } from '@/common/workflow/endForm';
import { clearData, waitForRehydrate } from '@/core/appEvents/actions';
import { fullRefreshApp } from '@/core/appState/actions';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import {
  answerFailure,
  catchFailure,
  getErrorResponseData,
  handleServerError,
  startWithEndWith,
  traceFailure,
} from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { welcomeMember } from '@/feature/purchases/convertProspect/actions';
import { loginSuccess, logoutClearUserData, logoutUser } from '@/feature/signIn/login/actions';
import { loginSequenceCompleted } from '@/feature/signIn/loginSequence/actions';
import { isLoginSequenceOpen } from '@/feature/signIn/loginSequence/selectors';
import {
  checkProspectExpirationStatus,
  checkProspectSignUpStatus,
  checkProspectStatus,
  deleteProspect,
  fetchProspectClubTerms,
  getClubOnlineCampaigns,
  getProspectLocations,
  openProspectSetUp,
  setClubOnlineCampaignsLoading,
  setProspectCampaigns,
  setProspectClubTerms,
  setProspectExpirationStatus,
  setProspectLocations,
  setProspectLocationsLoading,
  setProspectSignUpCredentials,
  setProspectSignUpPreset,
  setProspectSignUpStatus,
  submitProspectUserDetails,
} from '@/feature/signIn/prospectSignUp/actions';
import { formatXolPhoneNumber } from '@/feature/signIn/prospectSignUp/details';
import { prospectSignUpSelectors } from '@/feature/signIn/prospectSignUp/selectors';
import { isEmail } from '@/ui/inputs/inputValidators';

/** Shows a message for a failed request that the guest has started. */
const showError = handleServerError(strings.dialogs.errorTryAgain);

/** The time before the next attempt to load whether guests can sign up, in milliseconds. */
const ASK_AGAIN = 10_000;

/**
 * Loads whether guests can sign up. Repeats a failed request, because the button for signing up is hidden until the response.
 */
export const checkStatusEpic: Epic = (actions, _store, { prospectSignUpService, WhiteLabel }) =>
  actions.pipe(
    ofType(checkProspectSignUpStatus),
    switchMap(() =>
      prospectSignUpService.checkStatus$(WhiteLabel.appCode()).pipe(
        mergeMap(({ prospectSignupEnabled, featurePreset }): Action[] => [
          setProspectSignUpStatus(prospectSignupEnabled),
          setProspectSignUpPreset(featurePreset),
        ]),
        catchError((failure) => {
          traceFailure(failure);
          return timer(ASK_AGAIN).pipe(
            map((): Action => checkProspectSignUpStatus()),
            startWith(setProspectSignUpStatus(false)),
          );
        }),
        takeUntil(actions.pipe(ofType(loginSuccess))),
      ),
    ),
  );

export const openProspectSetUpEpic: Epic = (
  actions,
  { getState },
  { prospectSignUpService, RouteNames, WhiteLabel },
) => {
  const verify = ({ email, authKey }: ReturnType<typeof openProspectSetUp>['payload']) =>
    prospectSignUpService.verifyEmail$({ email, authKey, appCode: WhiteLabel.appCode() }).pipe(
      mergeMap(() => [
        setProspectSignUpCredentials({ email, authKey }),
        // The screen may already be open for another email address. So clear that address and reload the clubs.
        navigateTo(RouteNames.ProspectFindClub, { email: undefined }),
        getProspectLocations(),
      ]),
      catchFailure(setProspectLocationsLoading(false)),
      startWithEndWith(setProspectLocationsLoading(true)),
    );
  return actions.pipe(
    ofType(openProspectSetUp),
    filter(({ payload }) => isEmail(payload.email)),
    switchMap(({ payload }) => {
      if (prospectSignUpSelectors.checkProspectSignUpEnabled(getState())) return verify(payload);
      // If a link starts the app, the app doesn't know yet whether guests can sign up. So wait until the server's response is
      // stored. After a failed request, this waits for the next one.
      return actions.pipe(
        ofType(setProspectSignUpPreset),
        take(1),
        mergeMap(() => (prospectSignUpSelectors.checkProspectSignUpEnabled(getState()) ? verify(payload) : EMPTY)),
        takeUntil(actions.pipe(ofType(loginSuccess))),
        startWith(checkProspectSignUpStatus()),
      );
    }),
  );
};

export const submitProspectUserDetailsEpic: Epic = (actions, { getState }, services) => {
  const { prospectSignUpService, QlUsage, RouteNames } = services;
  return actions.pipe(
    ofType(submitProspectUserDetails),
    exhaustRepeats(({ payload: { phoneNumber, sourceOfAcquaintance, ...details } }) => {
      const campaigns = prospectSignUpSelectors.getCampaigns(getState());
      const description = {
        ...details,
        phone: formatXolPhoneNumber(phoneNumber),
        onlineCampaignID: campaigns.find(({ name }) => name === sourceOfAcquaintance)?.id,
      };
      const { title, text } = strings.prospectSignUp.checkEmailBox;
      return prospectSignUpService.submitUserDescription$(description).pipe(
        endForm(services, (_, isThere) => [
          qlUsageThrowEvent(QlUsage.EVENT_ACTION.ABANDON_PROSPECT_SIGN_UP_SEND_EMAIL),
          showInfo(title, text),
          ...(isThere ? [navigateTo(RouteNames.ProspectSignUpLogin)] : []),
        ]),
        answerFailure((failure) => [
          showInfo(
            strings.prospectSignUp.errors.titles.signUpFailed,
            getErrorResponseData(failure)?.message || strings.dialogs.errorTryAgain,
          ),
        ]),
      );
    }),
  );
};

export const getProspectLocationsEpic: Epic = (actions, _store, { prospectSignUpService, WhiteLabel }) =>
  actions.pipe(
    ofType(getProspectLocations),
    // The clubs are requested again as soon as the guest's position is known. `switchMap` then drops the first response, which
    // has no distances and could arrive last.
    switchMap(({ payload: position }) => {
      const place = { appCode: WhiteLabel.appCode() };
      const latlng = position && `${position.latitude},${position.longitude}`;
      return prospectSignUpService.getConnectedLocationsPublic$(latlng ? { ...place, latlng } : place).pipe(
        map(({ distanceUnitName, locations }) => setProspectLocations(distanceUnitName, locations)),
        catchFailure(),
        startWithEndWith(undefined, setProspectLocationsLoading(false)),
      );
    }),
  );

export const getClubOnlineCampaignsEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(getClubOnlineCampaigns),
    switchMap(({ payload: { externalApplicationID, email, locationID } }) =>
      services.prospectSignUpService.getClubOnlineCampaigns$({ externalApplicationID }).pipe(
        untilScreenLeft(services),
        mergeMap(({ campaigns }) => {
          const { ProspectUserSetup, ProspectUserSetupReImagine } = services.RouteNames;
          const details = { externalApplicationID, email };
          return [
            setProspectCampaigns(campaigns),
            // Because of the key, a form that is already open is used again. So the guest's entries are kept if they select
            // another club.
            prospectSignUpSelectors.isProspectFeaturePresetRedesigned(getState())
              ? navigateTo(ProspectUserSetupReImagine, { ...details, locationID }, ProspectUserSetupReImagine)
              : navigateTo(ProspectUserSetup, details, ProspectUserSetup),
          ];
        }),
        catchError(showError),
        startWithEndWith(setClubOnlineCampaignsLoading(true), setClubOnlineCampaignsLoading(false)),
      ),
    ),
  );

export const fetchProspectClubTermsEpic: Epic = (actions, _store, { prospectSignUpService }) =>
  actions.pipe(
    ofType(fetchProspectClubTerms),
    // `switchMap` drops the response for another club, so that the guest accepts the right terms.
    switchMap(({ payload }) =>
      prospectSignUpService.getProspectClubTerms$(payload.externalApplicationID).pipe(
        map(({ terms }) => setProspectClubTerms(terms)),
        catchFailure(showInfo(strings.messenger.unableToLoad, strings.messenger.checkYourInternetConnection)),
      ),
    ),
  );

export const deleteProspectEpic: Epic = (actions, { getState }, { prospectSignUpService, User }) =>
  actions.pipe(
    ofType(deleteProspect),
    mergeMap(() =>
      prospectSignUpService.deleteProspect$(User.id(getState(), true)).pipe(
        map((): Action => logoutUser()),
        catchError(showError),
      ),
    ),
  );

export const fetchIfProspectExpiredEpic: Epic = (actions, { getState }, { prospectSignUpService, User, userService }) =>
  actions.pipe(
    // Also checks when the whole app is reloaded, because a guest pass can expire while the guest is signed in.
    ofType(checkProspectExpirationStatus, fullRefreshApp),
    filter(() => User.isProspectUser(getState())),
    exhaustMap(() => {
      const userID = User.id(getState(), true);
      const check$ = prospectSignUpService
        .checkIfProspectExpired$()
        .pipe(
          mergeMap((answer): Action[] => [
            setProspectExpirationStatus(answer.isProspectExpired),
            checkProspectStatus(answer.isProspectInAppExperienceEnabled, answer.isConvertProspectToMemberEnabled),
          ]),
        );
      // Loads the profile first, because a guest who has become a member has no pass that could expire. If this fails, no
      // message is shown. `waitForRehydrate` is needed at the start of the app, when the stored checkout may be restored only
      // after this response.
      return userService.readProfile$(userID).pipe(
        map(({ prospect }) => prospect !== undefined),
        mergeMap((isGuest) =>
          isGuest ? check$ : [userProfileAssign(userID, { prospect: null }), waitForRehydrate(welcomeMember())],
        ),
        catchFailure(),
      );
    }),
  );

export const checkProspectStatusEpic: Epic = (actions, { getState }, { Group, NavigationService, RouteNames }) =>
  actions.pipe(
    ofType(checkProspectStatus),
    mergeMap(({ payload: { isProspectInAppExperienceEnabled, isConvertProspectToMemberEnabled } }) => {
      const state = getState();
      const { titles, messages } = strings.prospectSignUp.errors;
      /** Signs the guest out, then shows the reason. The sign-out closes all dialogs, so the message must come after it. */
      const signOut = (...reason: Parameters<typeof showInfo>) =>
        merge(
          actions.pipe(
            ofType(clearData),
            take(1),
            map(() => showInfo(...reason)),
          ),
          of(logoutUser()),
        );
      // If the response doesn't contain this field, the guest stays signed in.
      if (isProspectInAppExperienceEnabled === false) {
        return signOut('', messages.inAppExperienceDisabled);
      }
      if (!prospectSignUpSelectors.getProspectExpirationStatus(state)) return EMPTY;
      if (!isConvertProspectToMemberEnabled) {
        return signOut(titles.trialEnded, messages.trialEnded);
      }
      const plans = Group.allowTotalRedesign(state)
        ? RouteNames.ShowMembershipPlanScreenReimagine
        : RouteNames.ShowMembershipPlansScreen;
      // The login sequence closes all screens when it ends. So open the plans only after that.
      const isReady: Observable<unknown> = isLoginSequenceOpen(state)
        ? actions.pipe(
            ofType(loginSequenceCompleted),
            take(1),
            takeUntil(actions.pipe(ofType(logoutUser, logoutClearUserData))),
          )
        : of(true);
      const transition = { type: TRANSITION_TYPES.SLIDE_HORIZONTAL, disableGesture: true };
      // If the plans are already open, the guest may have selected one. So don't go back to the list.
      const isOpen = NavigationService.selectors.isScreenInRoutes(plans);
      return isReady.pipe(map(() => (isOpen() ? setParams(plans, { transition }) : navigateTo(plans, { transition }))));
    }),
  );

export const prospectSignUpEpics = combineEpics(
  checkStatusEpic,
  openProspectSetUpEpic,
  submitProspectUserDetailsEpic,
  getProspectLocationsEpic,
  getClubOnlineCampaignsEpic,
  fetchProspectClubTermsEpic,
  deleteProspectEpic,
  fetchIfProspectExpiredEpic,
  checkProspectStatusEpic,
);
