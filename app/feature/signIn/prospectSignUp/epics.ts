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
import { whileThere } from '@/common/navigation/rememberScreen';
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

/** A guest who has pressed a button isn't left wondering. */
const tell = handleServerError(strings.dialogs.errorTryAgain);

/** Milliseconds after which the server is asked again whether guests may sign up. */
const ASK_AGAIN = 10_000;

/** Without an answer guests have no way in, and don't learn that there is one: the question is asked until there is. */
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
        // The screen may be open already: for an address that was typed, and with the clubs of that time.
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
      // A link that starts the app comes before the server has said whether guests may sign up. The preset is stored only
      // when it has: after a failed question the link waits for the next one.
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
    // The clubs are asked for again once the position is known: a late first answer must not take the distances away.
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
        whileThere(services),
        mergeMap(({ campaigns }) => {
          const { ProspectUserSetup, ProspectUserSetupReImagine } = services.RouteNames;
          const details = { externalApplicationID, email };
          return [
            setProspectCampaigns(campaigns),
            // By their keys, since a form that is half filled in goes on for another club.
            prospectSignUpSelectors.isProspectFeaturePresetRedesigned(getState())
              ? navigateTo(ProspectUserSetupReImagine, { ...details, locationID }, ProspectUserSetupReImagine)
              : navigateTo(ProspectUserSetup, details, ProspectUserSetup),
          ];
        }),
        catchError(tell),
        startWithEndWith(setClubOnlineCampaignsLoading(true), setClubOnlineCampaignsLoading(false)),
      ),
    ),
  );

export const fetchProspectClubTermsEpic: Epic = (actions, _store, { prospectSignUpService }) =>
  actions.pipe(
    ofType(fetchProspectClubTerms),
    // Nobody agrees to another club's.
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
        catchError(tell),
      ),
    ),
  );

export const fetchIfProspectExpiredEpic: Epic = (actions, { getState }, { prospectSignUpService, User, userService }) =>
  actions.pipe(
    // A pass can end while the guest stays signed in.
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
      // Who has joined since the app stored their profile has no pass any more that could end, so without an answer nobody reads that
      // it has. At a start the checkout may come back later than the answer.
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
      /** Signing out closes what is open, so that the reason comes behind it. */
      const signOut = (...reason: Parameters<typeof showInfo>) =>
        merge(
          actions.pipe(
            ofType(clearData),
            take(1),
            map(() => showInfo(...reason)),
          ),
          of(logoutUser()),
        );
      // An answer that doesn't say so is no reason to lock anybody out.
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
      // The sequence closes everything at its end, and would take the plans along.
      const isReady: Observable<unknown> = isLoginSequenceOpen(state)
        ? actions.pipe(
            ofType(loginSequenceCompleted),
            take(1),
            takeUntil(actions.pipe(ofType(logoutUser, logoutClearUserData))),
          )
        : of(true);
      const transition = { type: TRANSITION_TYPES.SLIDE_HORIZONTAL, disableGesture: true };
      // Whoever has chosen one of them already stays where they are.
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
