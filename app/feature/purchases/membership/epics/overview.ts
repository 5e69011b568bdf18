import { exhaustMap, ignoreElements, mergeMap } from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { createPdfFile } from '@/core/files/createPdfFile';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace, switchLoad } from '@/core/requests/inPlace';
import { isFinalRefusal } from '@/core/server/failures';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  downloadMembershipPdf,
  forgetMembership,
  getMembership,
  saveMembership,
  toggleLoading,
} from '@/feature/purchases/membership/actions';
import { getMembership as getSeenMembership } from '@/feature/purchases/membership/selectors';
import type { MembershipDetails } from '@/feature/purchases/membership/types';
import { documentsPath } from '@/platform/files/files';

const { membershipErrorDescription, membershipGenericErrorTitle } = strings.membershipPlanManagement;

/**
 * Loads the membership. A silent load never reports a failure, because the access card loads the membership silently and can be
 * shown without it.
 */
const getMembershipEpic: Epic = (actions, { getState }, { membershipService }) =>
  actions.pipe(
    ofType(getMembership),
    switchLoad(toggleLoading, (asked) => {
      const { throwEvent, isOpening } = asked.payload ?? {};
      const showFailure = (failure: unknown) =>
        showInfo(membershipGenericErrorTitle, getErrorResponseData(failure)?.message || membershipErrorDescription);
      /**
       * Used if the invoices can't be loaded. The overdue amount of the new membership record may still contain an amount that
       * is already paid. So uses the last known overdue amount if that is lower.
       */
      const keepOverdue = (membership: MembershipDetails) => {
        const { data, lastOverdue } = getState().membership;
        const known = data ? (data.overdueAmount ?? 0) : lastOverdue;
        const { overdueAmount = 0 } = membership;
        return known === undefined ? membership : { ...membership, overdueAmount: Math.min(known, overdueAmount) };
      };
      return membershipService.getMembership$().pipe(
        mergeMap((membership) =>
          membershipService
            .correctOverdue$(membership)
            // If the club refuses to send its invoices, uses the overdue amount of the membership record.
            .pipe(answerFailure((failure) => [isFinalRefusal(failure) ? membership : keepOverdue(membership)])),
        ),
        mergeMap((membership) => [saveMembership(membership), ...(throwEvent ? [qlUsageThrowEvent(throwEvent)] : [])]),
        inPlaceOf(asked, getSeenMembership(getState()), {
          progress: toggleLoading,
          fail: (failure) => {
            if (isInPlace(asked)) return [];
            // After a change no message is shown, because it would look as if the change had failed. The membership screen then
            // offers to try again.
            return [isOpening ? showFailure(failure) : forgetMembership()];
          },
        }),
      );
    }),
  );

const downloadPdfEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(downloadMembershipPdf),
    exhaustMap(() => {
      const file = `${documentsPath}/UserAgreement.pdf`;
      return services.membershipService.getPdfAgreement$().pipe(
        mergeMap(({ agreementPDF }) => createPdfFile(file, agreementPDF)),
        untilScreenLeft(services),
        mergeMap(() => services.FileViewer.open$(file)),
        ignoreElements(),
        answerFailure((failure) => [
          showInfo(
            strings.membership.errorMessages.membershipAgreementFetchErrorTitle,
            getErrorResponseData(failure)?.message || strings.genericErrorMessages.contactClub,
          ),
        ]),
        startWithEndWith(toggleLoading(true), toggleLoading(false)),
        ifConnected,
      );
    }),
  );

const { DigitalPasses, MakePayment, MakePaymentReimagine, MembershipScreen, MembershipScreenReimagine } = RouteNames;

export const overviewEpics = combineEpics(
  reloadEpic([DigitalPasses, MembershipScreen, MembershipScreenReimagine, MakePayment, MakePaymentReimagine], () =>
    getMembership(),
  ),
  getMembershipEpic,
  downloadPdfEpic,
);
