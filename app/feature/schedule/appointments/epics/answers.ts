import { showInfo } from '@/core/requests/actions';
import { getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { RequestFailure } from '@/core/server/types';
import { strings } from '@/core/strings/strings';
import { toggleIndicatorAction } from '@/feature/schedule/appointments/actions';

/** Refusals that the server words for the user. */
const toldByServer: number[] = [
  RefusalCode.trainerOverlap,
  RefusalCode.clientOverlap,
  RefusalCode.personalEventOverlap,
  RefusalCode.clubAppointmentError,
  403,
];

/** Says what failed, and why where the user can do something about it. */
export const buildRespErrorMessage = (failure: unknown, title: string) => {
  const { isAxiosError, response } = failure as Partial<RequestFailure>;
  if (isAxiosError && !response) return showInfo(title, strings.dialogs.errorNoConnection);
  const { code = 0, message = '' } = getErrorResponseData(failure) ?? {};
  if (code === RefusalCode.noAppointment) return showInfo(title, strings.appt.errorGone);
  return showInfo(title, toldByServer.includes(code) ? message : '');
};

export const videoCallUnavailableError = (isOwner: boolean) => {
  const { title, owner, trainer } = strings.appointmentStrings.videoCallUnavailable;
  return showInfo(title, isOwner ? owner : trainer);
};

/** Has the appointment show that something is under way. It stands last on a request, behind what answers its failure. */
export const showProgress = <Value>(id: number) =>
  startWithEndWith<Value>(toggleIndicatorAction(true, id), toggleIndicatorAction(false, id));
