import { exhaustMap, ignoreElements, mergeMap, switchMap } from 'rxjs';
import { loadOpenAnew } from '@/common/navigation/loadOpenAnew';
import { whileThere } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { createPdfFile } from '@/core/files/createPdfFile';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, ifConnected, startWithEndWith } from '@/core/requests/helpers';
import { inPlaceOf, isInPlace } from '@/core/requests/inPlace';
import { isRefusal } from '@/core/server/failures';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  downloadMembershipPdf,
  getMembership,
  saveMembership,
  toggleLoading,
} from '@/feature/purchases/membership/actions';
import { getMembership as getSeenMembership, inProgress } from '@/feature/purchases/membership/selectors';
import type { MembershipDetails } from '@/feature/purchases/membership/types';
import { documentsPath } from '@/platform/files/files';

const { membershipErrorDescription, membershipGenericErrorTitle } = strings.membershipPlanManagement;

/**
 * The newest wins. After a change its loader covers what isn't so any longer. In place nobody reads of a failure, also where there
 * is no membership yet: the pass for the club's door is shown without it.
 */
const getMembershipEpic: Epic = (actions, { getState }, { membershipService }) =>
  actions.pipe(
    ofType(getMembership),
    switchMap((asked) => {
      const { throwEvent } = asked.payload ?? {};
      // The screen to which a change has led asks for itself. What the loader covers still isn't so any longer.
      const isBeneath = isInPlace(asked) && !inProgress(getState());
      const tell = (failure: unknown) =>
        showInfo(membershipGenericErrorTitle, getErrorResponseData(failure)?.message || membershipErrorDescription);
      /** Without the invoices nobody owes more than before: by the record alone, who has paid would owe it again. */
      const keepOverdue = (membership: MembershipDetails) => {
        const seen = getSeenMembership(getState());
        const { overdueAmount = 0 } = membership;
        return seen ? { ...membership, overdueAmount: Math.min(seen.overdueAmount ?? 0, overdueAmount) } : membership;
      };
      return membershipService.getMembership$().pipe(
        mergeMap((membership) =>
          membershipService
            .correctOverdue$(membership)
            // Where the club tells nobody of its invoices, the record is all that there is.
            .pipe(answerFailure((failure) => [isRefusal(failure) ? membership : keepOverdue(membership)])),
        ),
        mergeMap((membership) => [saveMembership(membership), ...(throwEvent ? [qlUsageThrowEvent(throwEvent)] : [])]),
        inPlaceOf(isBeneath && getSeenMembership(getState()), {
          progress: toggleLoading,
          fail: (failure) => (isBeneath ? [] : [tell(failure)]),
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
        whileThere(services),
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
  loadOpenAnew([DigitalPasses, MembershipScreen, MembershipScreenReimagine, MakePayment, MakePaymentReimagine], () =>
    getMembership(),
  ),
  getMembershipEpic,
  downloadPdfEpic,
);
