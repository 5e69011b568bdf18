import { exhaustMap, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import type { RouteName } from '@/common/navigation/routeNames';
import { showInfo, showPromt } from '@/core/requests/actions';
import { answerFailure } from '@/core/requests/helpers';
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
import { backToMembership, tellFailure, withLoader } from '@/feature/purchases/membership/epics/answers';
import { createChangeOnce } from '@/feature/purchases/membership/epics/changeOnce';

const { errorMessages, freeze: texts } = strings.membership;
const { add, cancel, pay } = strings.dialogs;

/** Who owes something pays first, and who has nothing to pay with adds it first. */
const goToSelfFreezeScreenEpic: Epic = (actions, { getState, dispatch }, services) => {
  const { Group, RouteNames, User, membershipService } = services;
  const sendTo = (name: RouteName, title: string, message: string, text: string) =>
    showPromt(title, message, [
      { text, onPress: () => dispatch(navigateTo(name)) },
      { text: cancel, style: 'cancel' },
    ]);
  return actions.pipe(
    ofType(goToSelfFreezeScreen),
    exhaustMap(() =>
      membershipService.getSelfFreezeDetails$().pipe(
        mergeMap((details) => {
          const state = getState();
          const isRedesigned = Group.allowTotalRedesign(state);
          if (details.pastDueAmount) {
            const screen = isRedesigned ? RouteNames.MakePaymentReimagine : RouteNames.MakePayment;
            return [sendTo(screen, texts.overduePaymentTitle, texts.overduePaymentBody, pay)];
          }
          // As long as the methods aren't loaded, nobody is told that there are none.
          if (state.paymentInfo.XOLPaymentMethods[User.id(state, true)]?.length === 0) {
            const screen = isRedesigned ? RouteNames.PaymentInfoReimagined : RouteNames.PaymentInfoXOL;
            return [sendTo(screen, texts.noPaymentMethodTitle, texts.noPaymentMethodBody, add)];
          }
          const { SelfFreezeMembershipScreen, SelfFreezeMembershipScreenReimagine } = RouteNames;
          return [
            saveSelfFreezeDetails(details),
            navigateTo(isRedesigned ? SelfFreezeMembershipScreenReimagine : SelfFreezeMembershipScreen),
          ];
        }),
        answerFailure(tellFailure(errorMessages.selfFreezeDetailsErrorTitle)),
        withLoader,
      ),
    ),
  );
};

const goToSelfFreezeConfirmationScreen: Epic = (actions, { getState }, { Group, RouteNames, membershipService }) =>
  actions.pipe(
    ofType(goToSelfFreezeConfirmation),
    exhaustMap(({ payload: { duration, reason } }) =>
      membershipService.getSelfFreezeConfirmation$(duration).pipe(
        mergeMap((confirmation) => [
          Group.allowTotalRedesign(getState())
            ? navigateTo(RouteNames.SelfFreezeConfirmationScreenReimagine, { duration, name: reason.name })
            : navigateTo(RouteNames.SelfFreezeConfirmationScreen, { duration, reason }),
          saveSelfFreezeConfirmation(confirmation),
        ]),
        answerFailure(tellFailure(errorMessages.selfFreezeConfirmationsErrorTitle)),
        withLoader,
      ),
    ),
  );

const selfFreezeEpic: Epic = (actions, { getState }, services) => {
  const { User, membershipService } = services;
  const changeOnce = createChangeOnce(services);
  return actions.pipe(
    ofType(selfFreezeMembership),
    exhaustMap(({ payload }) =>
      changeOnce({
        wish: { userID: User.id(getState(), true) },
        asked: payload,
        change$: () => membershipService.freezeMembership$(payload.freezeReasonCode, payload.duration),
        isMade: ({ isFrozen }) => isFrozen === true,
      }).pipe(
        mergeMap(() => [showInfo(texts.membershipFrozen), backToMembership(getState(), services), getMembership()]),
        answerFailure(tellFailure(errorMessages.selfFreezeErrorTitle)),
        withLoader,
      ),
    ),
  );
};

const goToUnfreezeMembershipScreenEpic: Epic = (actions, { getState }, { Group, RouteNames, membershipService }) =>
  actions.pipe(
    ofType(goToUnfreezeMembershipScreen),
    exhaustMap(() => {
      const { UnfreezeMembershipScreen, UnfreezeMembershipScreenReimagine } = RouteNames;
      const screen = Group.allowTotalRedesign(getState())
        ? UnfreezeMembershipScreenReimagine
        : UnfreezeMembershipScreen;
      return membershipService.getSelfUnfreezeDetails$().pipe(
        mergeMap((details) => [navigateTo(screen), saveUnfreezeConfirmationDetails(details)]),
        answerFailure(tellFailure(errorMessages.unfreezeDetailsErrorTitle)),
        withLoader,
      );
    }),
  );

const unfreezeMembershipEpic: Epic = (actions, { getState }, services) => {
  const { InfoBlock, User, membershipService } = services;
  const changeOnce = createChangeOnce(services);
  return actions.pipe(
    ofType(unfreezeMembership),
    exhaustMap((asked) =>
      changeOnce({
        wish: { userID: User.id(getState(), true) },
        asked,
        change$: () => membershipService.unfreezeMembership$(),
        isMade: ({ isFrozen }) => !isFrozen,
      }).pipe(
        mergeMap(() => {
          InfoBlock.showUnfreezeProcessed();
          return [backToMembership(getState(), services), getMembership()];
        }),
        answerFailure(tellFailure(errorMessages.unfreezeErrorTitle)),
        withLoader,
      ),
    ),
  );
};

export const freezeEpics = combineEpics(
  goToSelfFreezeScreenEpic,
  goToSelfFreezeConfirmationScreen,
  selfFreezeEpic,
  goToUnfreezeMembershipScreenEpic,
  unfreezeMembershipEpic,
);
