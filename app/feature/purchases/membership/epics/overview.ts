import { exhaustMap, ignoreElements, mergeMap, switchMap } from 'rxjs';
import { loadOnReturn } from '@/common/navigation/loadOnReturn';
import { loadOpenAnew } from '@/common/navigation/loadOpenAnew';
import { whileThere } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { connectionFound } from '@/core/connectivity/actions';
import { createPdfFile } from '@/core/files/createPdfFile';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, catchFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import {
  downloadMembershipPdf,
  getMembership,
  saveMembership,
  toggleLoading,
} from '@/feature/purchases/membership/actions';
import { loadSilently } from '@/feature/purchases/membership/epics/answers';
import { documentsPath } from '@/platform/files/files';

const { membershipErrorDescription, membershipGenericErrorTitle } = strings.membershipPlanManagement;

/** The newest wins. */
const getMembershipEpic: Epic = (actions, _store, { membershipService }) =>
  actions.pipe(
    ofType(getMembership),
    switchMap(({ payload: { throwEvent, suppressErrorDialog } = {} }) =>
      membershipService.getMembership$().pipe(
        mergeMap((membership) => membershipService.correctOverdue$(membership).pipe(catchFailure(membership))),
        mergeMap((membership) => [saveMembership(membership), ...(throwEvent ? [qlUsageThrowEvent(throwEvent)] : [])]),
        answerFailure((failure) =>
          suppressErrorDialog
            ? []
            : [
                showInfo(
                  membershipGenericErrorTitle,
                  getErrorResponseData(failure)?.message || membershipErrorDescription,
                ),
              ],
        ),
        startWithEndWith(toggleLoading(true), toggleLoading(false)),
      ),
    ),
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
      );
    }),
  );

const { DigitalPasses, MakePayment, MakePaymentReimagine, MembershipScreen, MembershipScreenReimagine } = RouteNames;

export const overviewEpics = combineEpics(
  loadOpenAnew(
    [MembershipScreen, MembershipScreenReimagine, MakePayment, MakePaymentReimagine],
    loadSilently,
    // What was due before a payment is still there if the connection broke right after it.
    connectionFound,
  ),
  loadOnReturn([DigitalPasses, MembershipScreen, MembershipScreenReimagine], loadSilently),
  getMembershipEpic,
  downloadPdfEpic,
);
