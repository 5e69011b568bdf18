import { RefusalCode } from '@/core/server/refusalCodes';
import { strings } from '@/core/strings/strings';
import type { MemberCancelDetails } from '@/feature/purchases/membership/types';

const texts = strings.membership.cancel.errorMessages;

const messages: Record<number, string | undefined> = {
  [RefusalCode.cancelNotPrimary]: texts.onlyPrimaryCanCancelError,
  [RefusalCode.cancelOnlyPrimary]: texts.onlyPrimaryCanCancelError,
  [RefusalCode.cancelTypeNotCancellable]: texts.membershipTypeNotCancellableError,
  [RefusalCode.cancelPendingDraft]: texts.pendingDraftError,
  [RefusalCode.cancelCardChargeFailed]: texts.creditCardChargeFailedError,
  [RefusalCode.cancelFailed]: texts.genericCancellationError,
  [RefusalCode.cancelNotAccepted]: texts.genericCancellationError,
  [RefusalCode.cancelNotProcessed]: texts.genericCancellationError,
  [RefusalCode.cancelNotSaved]: texts.genericCancellationError,
  [RefusalCode.cancelNotSent]: texts.genericCancellationError,
  [RefusalCode.cancelNotFinished]: texts.genericCancellationError,
  [RefusalCode.cancelNotSynced]: texts.membershipNotSyncedError,
  [RefusalCode.cancelNotManaged]: texts.membershipNotManagedError,
  [RefusalCode.cancelAgreementNotFound]: texts.membershipAgreementNotFoundError,
  [RefusalCode.cancelAlreadyPending]: texts.membershipAlreadyPendingCancellationError,
  [RefusalCode.cancelOnlyOpenOrInstallment]: texts.onlyOpenOrInstallmentPlanCancellationError,
  [RefusalCode.cancelAgreementMissing]: texts.membershipAgreementMissingError,
  [RefusalCode.cancelNoCardOnFile]: texts.creditCardNotOnFileError,
  [RefusalCode.cancelEmailFailed]: texts.confirmationEmailSendFailedError,
  [RefusalCode.cancelNoEmail]: texts.noEmailOnFileError,
  [RefusalCode.cancelStatusUnverified]: texts.membershipAgreementStatusUnverifiedError,
  [RefusalCode.cancelBalanceDue]: texts.outstandingBalanceDueError,
  [RefusalCode.cancelFutureMembership]: texts.futureMembershipContinuesError,
  [RefusalCode.cancelNoValidEmail]: texts.noValidEmailOnFileError,
  [RefusalCode.cancelSystemIssue]: texts.logSystemIssueError,
};

export const getSelfCancelErrorMessageByCode = (code: number) => messages[code];

/** The reason why a membership couldn't be cancelled: the app's text for the code, or else the server's message. */
export const getSelfCancelErrorMessage = ({ code = 0, message }: { code?: number; message?: string } = {}) =>
  getSelfCancelErrorMessageByCode(code) || message || strings.genericErrorMessages.contactClub;

/** Whether the member joined so recently that cancelling is free. */
export const checkGracefulPeriod = ({ isGracefulPeriod }: MemberCancelDetails) => isGracefulPeriod === true;

/** Whether nothing is due. The server may send that as "0.00". */
export const isTotalDuePaidUp = ({ totalDueAmount = '' }: MemberCancelDetails) =>
  !(Number(String(totalDueAmount).replaceAll(',', '')) > 0);
