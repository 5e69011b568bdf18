import { showInfo } from '@/core/requests/actions';
import { getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { RequestFailure } from '@/core/server/types';
import { strings } from '@/core/strings/strings';
import { toggleIndicatorAction } from '@/feature/schedule/appointments/actions';

/** Error codes for which the server sends a message for the user. */
const codesWithMessage: number[] = [
  RefusalCode.trainerOverlap,
  RefusalCode.clientOverlap,
  RefusalCode.personalEventOverlap,
  RefusalCode.clubAppointmentError,
  403,
];

/** Builds the message for a failed request. It includes the reason if the user can do something about it. */
export const buildRespErrorMessage = (failure: unknown, title: string) => {
  const { isAxiosError, response } = failure as Partial<RequestFailure>;
  if (isAxiosError && !response) return showInfo(title, strings.dialogs.errorNoConnection);
  const { code = 0, message = '' } = getErrorResponseData(failure) ?? {};
  if (code === RefusalCode.noAppointment) return showInfo(title, strings.appt.errorGone);
  return showInfo(title, codesWithMessage.includes(code) ? message : '');
};

export const videoCallUnavailableError = (isOwner: boolean) => {
  const { title, owner, trainer } = strings.appointmentStrings.videoCallUnavailable;
  return showInfo(title, isOwner ? owner : trainer);
};

/** Shows the appointment's loading indicator during a request. Use it as the last operator, after the error handling. */
export const showProgress = <Value>(id: number) =>
  startWithEndWith<Value>(toggleIndicatorAction(true, id), toggleIndicatorAction(false, id));
