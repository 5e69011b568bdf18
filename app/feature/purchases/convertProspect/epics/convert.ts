import { catchError, exhaustMap, map, mergeMap, type Observable, of } from 'rxjs';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { closeScreenOf } from '@/common/navigation/closeScreenOf';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { userProfileAction } from '@/common/user/actions';
import type { UserProfile } from '@/common/user/types';
import { showInfo } from '@/core/requests/actions';
import { isRefusal } from '@/core/requests/addOnce';
import { answerFailure, checkConnectionBefore, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { convertProspectPaymentMethodAction } from '@/feature/purchases/convertProspect/actions';
import { getMembership } from '@/feature/purchases/membership/actions';
import { payUnlessPriceChanged } from '@/feature/purchases/membership/newPrice';
import { getXOLPaymentMethods, showActivityIndicator } from '@/feature/purchases/paymentInfo/actions';

const { convertFail, convertFailTitle } = strings.paymentInfo;

/** Heights come in another unit than the user's own. */
const readProfile$ = ({ userService }: Services, userID: number): Observable<UserProfile> =>
  userService.getProfile$(userID).pipe(
    map(({ data }) => {
      const found = data.usrProfile?.[0];
      if (!found) throw new Error('The server does not know its own user');
      const { height: _, ...profile } = found;
      return profile;
    }),
  );

/**
 * Whoever joins is charged at once, and to the club a second request is a second membership. The answer to the first may have
 * been lost, on this phone or with the app that was killed, so the club is asked before and after who is a member already.
 */
const join$ = (services: Services, userID: number, send$: () => Observable<unknown>): Observable<UserProfile> => {
  const profile$ = readProfile$(services, userID);
  const joined$ = () =>
    send$().pipe(
      // Paid is paid, whether or not the new profile can be had now.
      mergeMap(() => profile$.pipe(catchError(() => of({})))),
      map((profile) => ({ ...profile, prospect: null })),
      catchError((failure) => {
        if (isRefusal(failure)) throw failure;
        return profile$.pipe(
          catchError(() => {
            throw failure;
          }),
          map((profile) => {
            if (profile.prospect) throw failure;
            return profile;
          }),
        );
      }),
    );
  return profile$.pipe(mergeMap((profile) => (profile.prospect ? joined$() : of(profile))));
};

export const convertEpic: Epic = (actions, { getState }, services) => {
  const { Group, RouteNames, User, convertProspectService } = services;
  const welcome = (userID: number, profile: UserProfile): Action[] => [
    // A field that is left out would leave the guest one.
    userProfileAction(userID, { ...profile, prospect: null }),
    qlUsageThrowEvent(EVENT_ACTION.SUCCESSFULL_CONVERT_PROSPECT),
    popToTop(),
    navigateTo(
      Group.allowTotalRedesign(getState())
        ? RouteNames.ConvertProspectConfirmationReimagine
        : RouteNames.ConvertProspectConfirmationScreen,
      { transition: { type: TRANSITION_TYPES.NONE, disableGesture: true } },
    ),
    getMembership({ suppressErrorDialog: true }),
    getXOLPaymentMethods(),
  ];
  const checkouts = [RouteNames.ConvertProspectCheckoutScreen, RouteNames.ConvertProspectCheckoutScreenReimagine];
  return actions.pipe(
    ofType(convertProspectPaymentMethodAction),
    exhaustMap(({ payload: { data } }) => {
      const userID = User.id(getState(), true);
      return of(data).pipe(
        checkConnectionBefore((request) =>
          payUnlessPriceChanged(request.paymentPlanId, getState(), services, () =>
            join$(services, userID, () => convertProspectService.convertPropsect$(request)).pipe(
              mergeMap((profile) => welcome(userID, profile)),
            ),
          ).pipe(
            answerFailure((failure): Action[] => [
              showInfo(convertFailTitle, getErrorResponseData(failure)?.message ?? convertFail),
              ...closeScreenOf(undefined, checkouts, services),
            ]),
          ),
        ),
        startWithEndWith(showActivityIndicator(true), showActivityIndicator(false)),
      );
    }),
  );
};
