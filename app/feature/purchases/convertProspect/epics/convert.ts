import { concat, exhaustMap, map, mergeMap, type Observable, of } from 'rxjs';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { closeScreenWhere } from '@/common/navigation/closeScreenOf';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { userProfileAssign } from '@/common/user/actions';
import type { UserProfile } from '@/common/user/types';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  convertProspectPaymentMethodAction,
  endJoining,
  welcomeMember,
} from '@/feature/purchases/convertProspect/actions';
import { getMembership } from '@/feature/purchases/membership/actions';
import { checkPlanPrice$, getDueToday } from '@/feature/purchases/membership/newPrice';
import { getPlanById } from '@/feature/purchases/membership/selectors';
import { getXOLPaymentMethods, showActivityIndicator } from '@/feature/purchases/paymentInfo/actions';
import { type LeavePaid, leavePaid } from '@/feature/purchases/payments/leavePaid';
import { pay } from '@/feature/purchases/payments/pay';

const { confirmationDescription, confirmationTitle } = strings.convertProspect;
const { convertFail, convertFailTitle } = strings.paymentInfo;
const { memberByNow, membershipChanged } = strings.xolShopStrings;

/** Loads the profile without the height, which the server sends in another unit than the one that the user has chosen. */
const readProfile$ = ({ userService }: Services, userID: number): Observable<UserProfile> =>
  userService.getProfile$(userID).pipe(
    map(({ data }) => {
      const found = data.usrProfile?.[0];
      if (!found) throw new Error('The server does not know its own user');
      const { height: _, ...profile } = found;
      return profile;
    }),
  );

const welcome = (leave: LeavePaid, state: RootState, { Group, RouteNames }: Services): Action[] => [
  ...leave(
    [
      popToTop(),
      navigateTo(
        Group.allowTotalRedesign(state)
          ? RouteNames.ConvertProspectConfirmationReimagine
          : RouteNames.ConvertProspectConfirmationScreen,
        { transition: { type: TRANSITION_TYPES.NONE, disableGesture: true } },
      ),
    ],
    [showInfo(confirmationTitle, confirmationDescription)],
  ),
  // Deletes the entries only after the navigation, because the checkout would otherwise be visible without them.
  endJoining(),
  getMembership(),
  getXOLPaymentMethods(),
];

export const welcomeEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(welcomeMember),
    mergeMap(() => welcome(leavePaid(services), getState(), services)),
  );

export const convertEpic: Epic = (actions, store, services) => {
  const { RouteNames, User, convertProspectService, membershipService } = services;
  const checkouts = [RouteNames.ConvertProspectCheckoutScreen, RouteNames.ConvertProspectCheckoutScreenReimagine];
  return actions.pipe(
    ofType(convertProspectPaymentMethodAction),
    exhaustMap((asked) => {
      const leave = leavePaid(services);
      const { data } = asked.payload;
      const { paymentPlanId } = data;
      const userID = User.id(store.getState(), true);
      // The payment has succeeded. So the guest becomes a member in the app even if the new profile can't be loaded.
      const joined$ = readProfile$(services, userID).pipe(
        catchFailure({}),
        mergeMap((profile) => [
          // The profile is merged into the stored one, so a missing `prospect` would leave the user a guest. `null` removes it.
          userProfileAssign(userID, { ...profile, prospect: null }),
          qlUsageThrowEvent(EVENT_ACTION.SUCCESSFULL_CONVERT_PROSPECT),
          ...welcome(leave, store.getState(), services),
        ]),
      );
      const failed = (failure: unknown): Action[] => [
        showInfo(convertFailTitle, getErrorResponseData(failure)?.message || convertFail),
        ...closeScreenWhere(({ planId }) => planId === paymentPlanId, checkouts, services),
      ];
      return pay(
        {
          asked,
          name: getPlanById(store.getState(), paymentPlanId)?.planName,
          subjects: ['membership'],
          // Checks whether the guest has joined on another phone or at the club. The membership's field `isProspect`
          // says so. A profile without the field `prospect` doesn't prove it, because the response may be incomplete.
          record$: () =>
            membershipService
              .getKnownMembership$('isProspect')
              .pipe(
                map(({ isProspect }) =>
                  isProspect
                    ? { count: 0 }
                    : { count: 1, instead: concat(joined$, of(showInfo(membershipChanged, memberByNow))) },
                ),
              ),
          adds: 1,
          amount: getDueToday(store.getState(), paymentPlanId),
          check$: () => checkPlanPrice$(paymentPlanId, store.getState(), services),
          charge$: (note) => convertProspectService.convertPropsect$(data, note),
          paid: () => joined$,
          failed,
        },
        store,
        services,
      ).pipe(startWithEndWith(showActivityIndicator(true), showActivityIndicator(false)));
    }),
  );
};
