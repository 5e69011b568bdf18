import { exhaustMap, map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  cancelAutoRenewMembershipAction,
  getMemberCancelDetails,
  getMembership,
  saveMemberCancel,
  selfCancel,
} from '@/feature/purchases/membership/actions';
import { backToMembership, tellFailure, withLoader } from '@/feature/purchases/membership/epics/answers';
import { createChangeOnce } from '@/feature/purchases/membership/epics/changeOnce';
import { MembershipStatus } from '@/feature/purchases/membership/types';

const texts = strings.membership.cancel;
const { Cancelled, PendingCancellation } = MembershipStatus;

const getMemberCancelDetailsEpic: Epic = (actions, _store, { Membership, RouteNames, membershipService }) =>
  actions.pipe(
    ofType(getMemberCancelDetails),
    exhaustMap(() =>
      membershipService.getMemberCancelDetails$().pipe(
        mergeMap((details) => [saveMemberCancel(details), navigateTo(RouteNames.CancelMembershipScreenReimagine)]),
        answerFailure((failure) => [showInfo('', Membership.getSelfCancelErrorMessage(getErrorResponseData(failure)))]),
        withLoader,
      ),
    ),
  );

/** The membership was cancelled; only the e-mail that confirms it couldn't be sent. */
const isCancelledAnyway = (code?: number) =>
  code === RefusalCode.cancelEmailFailed || code === RefusalCode.cancelNoEmail;

const selfCancelMembershipEpic: Epic = (actions, { getState }, services) => {
  const { Membership, User, membershipService } = services;
  const changeOnce = createChangeOnce(services);
  return actions.pipe(
    ofType(selfCancel),
    exhaustMap(({ payload }) => {
      const details = Membership.cancellationData(getState());
      const { cancelCodeId, cancellationType, accountInfoId, isTotalDueAmountPaidUp } = payload;
      const isFree = details !== null && Membership.checkGracefulPeriod(details) && isTotalDueAmountPaidUp;
      const card = accountInfoId && !isFree ? { accountInfoId } : undefined;
      return changeOnce({
        wish: { userID: User.id(getState(), true) },
        asked: payload,
        change$: () => membershipService.selfCancelMembership$({ cancelCodeId, cancellationType, ...card }),
        isMade: ({ membershipStatus }) => membershipStatus === PendingCancellation || membershipStatus === Cancelled,
      }).pipe(
        mergeMap((made) => {
          const { lastAccessDate, totalDueAmount } = details ?? {};
          const isLeftToPay = !made.isTotalDueAmountPaidUp && !made.accountInfoId && totalDueAmount;
          const message = [
            lastAccessDate && texts.cancelSuccessMessage(Membership.formatDateToLocal(lastAccessDate)),
            isLeftToPay && texts.payLaterMessage(totalDueAmount),
          ];
          return [
            showInfo(texts.cancelSuccessTitle, message.filter(Boolean).join('')),
            backToMembership(getState(), services),
            getMembership(),
          ];
        }),
        answerFailure((failure) => {
          const refusal = getErrorResponseData(failure);
          if (!refusal) return [showInfo('', texts.checkInternet)];
          const told = showInfo('', Membership.getSelfCancelErrorMessage(refusal));
          return isCancelledAnyway(refusal.code)
            ? [told, backToMembership(getState(), services), getMembership()]
            : [told];
        }),
        withLoader,
      );
    }),
  );
};

const cancelAutoRenewMembershipEpic: Epic = (actions, _store, { membershipService }) =>
  actions.pipe(
    ofType(cancelAutoRenewMembershipAction),
    exhaustMap(() =>
      membershipService.cancelAutoRenewMembership$().pipe(
        map(() => getMembership()),
        answerFailure(tellFailure(texts.genericError)),
      ),
    ),
  );

export const cancelEpics = combineEpics(
  getMemberCancelDetailsEpic,
  selfCancelMembershipEpic,
  cancelAutoRenewMembershipEpic,
);
