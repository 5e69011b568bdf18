import { exhaustMap, map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import { getToday } from '@/common/today/selectors';
import { showInfo, showPromt } from '@/core/requests/actions';
import { answerFailure, ifConnected } from '@/core/requests/helpers';
import { isInPlace } from '@/core/requests/inPlace';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  getMembership,
  goToSelfFreezeConfirmation,
  goToSelfFreezeScreen,
  goToUnfreezeMembershipScreen,
  saveSelfFreezeConfirmation,
  saveSelfFreezeDetails,
  saveUnfreezeConfirmationDetails,
  selfFreezeMembership,
  unfreezeMembership,
} from '@/feature/purchases/membership/actions';
import {
  backToMembership,
  begin,
  exhaustPresses,
  refuseToBegin,
  showFailure,
  withLoader,
} from '@/feature/purchases/membership/epics/answers';
import { formatFreezeDate, parseFreezeFee } from '@/feature/purchases/membership/freeze';
import { isFreezeComing, selfFreezeDetails } from '@/feature/purchases/membership/selectors';
import { areMethodsOutdated } from '@/feature/purchases/paymentInfo/selectors';
import { leavePaid } from '@/feature/purchases/payments/leavePaid';
import { pay as payOnce } from '@/feature/purchases/payments/pay';

const { errorMessages, freeze: texts } = strings.membership;
const { add, cancel, pay } = strings.dialogs;
const { frozenByNow, lookAtPrice, membershipChanged, priceChanged } = strings.xolShopStrings;

/**
 * Opens the freeze screen. A member with an overdue payment must pay first, and a member without a payment method must add one
 * first.
 */
const goToSelfFreezeScreenEpic: Epic = (actions, { getState, dispatch }, services) => {
  const { Group, RouteNames, User, membershipService } = services;
  const sendTo = (name: RouteName, title: string, message: string, text: string) =>
    showPromt(title, message, [
      { text, onPress: () => dispatch(navigateTo(name)) },
      { text: cancel, style: 'cancel' },
    ]);
  return actions.pipe(
    ofType(goToSelfFreezeScreen),
    exhaustMap((asked) =>
      membershipService.getSelfFreezeDetails$().pipe(
        untilScreenLeft(services),
        mergeMap((details) => {
          const state = getState();
          const isRedesigned = Group.allowTotalRedesign(state);
          if (details.pastDueAmount) {
            const screen = isRedesigned ? RouteNames.MakePaymentReimagine : RouteNames.MakePayment;
            return [sendTo(screen, texts.overduePaymentTitle, texts.overduePaymentBody, pay)];
          }
          // The methods are `undefined` until they are loaded, and always if the club doesn't use them. An outdated empty list
          // says nothing either: the member may have just added the first one.
          const methods = state.paymentInfo.XOLPaymentMethods[User.id(state, true)];
          if (methods?.length === 0 && !areMethodsOutdated(state)) {
            const screen = isRedesigned ? RouteNames.PaymentInfoReimagined : RouteNames.PaymentInfoXOL;
            return [sendTo(screen, texts.noPaymentMethodTitle, texts.noPaymentMethodBody, add)];
          }
          const { SelfFreezeMembershipScreen, SelfFreezeMembershipScreenReimagine } = RouteNames;
          return [
            saveSelfFreezeDetails(details),
            navigateTo(isRedesigned ? SelfFreezeMembershipScreenReimagine : SelfFreezeMembershipScreen),
          ];
        }),
        refuseToBegin(asked, showFailure(errorMessages.selfFreezeDetailsErrorTitle)),
      ),
    ),
  );
};

const goToSelfFreezeConfirmationScreen: Epic = (actions, { getState }, services) => {
  const { Group, RouteNames, membershipService } = services;
  return actions.pipe(
    ofType(goToSelfFreezeConfirmation),
    exhaustPresses((asked) => {
      const { duration, reason } = asked.payload;
      const open = Group.allowTotalRedesign(getState())
        ? navigateTo(RouteNames.SelfFreezeConfirmationScreenReimagine, { duration, name: reason.name })
        : navigateTo(RouteNames.SelfFreezeConfirmationScreen, { duration, reason });
      return membershipService.getSelfFreezeConfirmation$(duration, selfFreezeDetails(getState())?.freezeType).pipe(
        untilScreenLeft(services),
        mergeMap((confirmation) => [...(isInPlace(asked) ? [] : [open]), saveSelfFreezeConfirmation(confirmation)]),
        begin(asked, showFailure(errorMessages.selfFreezeConfirmationsErrorTitle)),
      );
    }),
  );
};

const selfFreezeEpic: Epic = (actions, store, services) => {
  const { Membership, membershipService } = services;
  return actions.pipe(
    ofType(selfFreezeMembership),
    exhaustMap((asked) => {
      const leave = leavePaid(services);
      const { freezeReasonCode, duration } = asked.payload;
      const fee = parseFreezeFee(Membership.selfFreezeConfirmationDetails(store.getState())?.freezeFee);
      const type = selfFreezeDetails(store.getState())?.freezeType;
      return payOnce(
        {
          asked,
          name: strings.membership.moreMenu.freeze,
          // What the payment is for. Includes the duration, because a freeze with another duration isn't the same purchase. If
          // the member has just booked one, the app asks before it charges again.
          subjects: ['freezing', `freezing for ${duration}`],
          record$: () =>
            membershipService.getKnownMembership$('isFrozen').pipe(
              map((now) => {
                const state = store.getState();
                if (!now.isFrozen && !isFreezeComing(now, state)) return { count: 0 };
                const { freezeStartDate = getToday(state) } = now;
                const dialog = showInfo(membershipChanged, frozenByNow(formatFreezeDate(freezeStartDate)));
                return { count: 1, instead: [dialog, getMembership()] };
              }),
            ),
          adds: 1,
          amount: fee,
          check$: () =>
            membershipService
              .getSelfFreezeConfirmation$(duration, type)
              .pipe(
                map((now) =>
                  parseFreezeFee(now.freezeFee) === fee
                    ? []
                    : [saveSelfFreezeConfirmation(now), showInfo(priceChanged, lookAtPrice)],
                ),
              ),
          charge$: (note) => membershipService.freezeMembership$(freezeReasonCode, duration, note),
          paid: () => [
            showInfo(texts.membershipFrozen),
            ...backToMembership(leave, store.getState(), services),
            getMembership(),
          ],
          failed: showFailure(errorMessages.selfFreezeErrorTitle),
        },
        store,
        services,
      ).pipe(withLoader);
    }),
  );
};

const goToUnfreezeMembershipScreenEpic: Epic = (actions, { getState }, services) => {
  const { Group, RouteNames, membershipService } = services;
  return actions.pipe(
    ofType(goToUnfreezeMembershipScreen),
    exhaustPresses((asked) => {
      const { UnfreezeMembershipScreen, UnfreezeMembershipScreenReimagine } = RouteNames;
      const screen = Group.allowTotalRedesign(getState())
        ? UnfreezeMembershipScreenReimagine
        : UnfreezeMembershipScreen;
      return membershipService.getSelfUnfreezeDetails$().pipe(
        untilScreenLeft(services),
        mergeMap((details) => [
          ...(isInPlace(asked) ? [] : [navigateTo(screen)]),
          saveUnfreezeConfirmationDetails(details),
        ]),
        refuseToBegin(asked, showFailure(errorMessages.unfreezeDetailsErrorTitle)),
      );
    }),
  );
};

const unfreezeMembershipEpic: Epic = (actions, { getState }, services) => {
  const { InfoBlock, membershipService } = services;
  return actions.pipe(
    ofType(unfreezeMembership),
    exhaustMap(() => {
      const leave = leavePaid(services);
      return membershipService.unfreezeMembership$().pipe(
        mergeMap(() => {
          InfoBlock.showUnfreezeProcessed();
          return [...backToMembership(leave, getState(), services), getMembership()];
        }),
        answerFailure(showFailure(errorMessages.unfreezeErrorTitle)),
        withLoader,
        ifConnected,
      );
    }),
  );
};

export const freezeEpics = combineEpics(
  goToSelfFreezeScreenEpic,
  goToSelfFreezeConfirmationScreen,
  selfFreezeEpic,
  goToUnfreezeMembershipScreenEpic,
  unfreezeMembershipEpic,
  // Reloads the dates on this screen, because they depend on the day on which the member confirms.
  reloadEpic([RouteNames.SelfFreezeConfirmationScreen], ({ duration, reason }) =>
    goToSelfFreezeConfirmation(duration, reason),
  ),
  reloadEpic([RouteNames.SelfFreezeConfirmationScreenReimagine], ({ duration, name }) =>
    goToSelfFreezeConfirmation(duration, { id: name, name }),
  ),
  reloadEpic([RouteNames.UnfreezeMembershipScreen, RouteNames.UnfreezeMembershipScreenReimagine], () =>
    goToUnfreezeMembershipScreen(),
  ),
);
