import { catchError, map, mergeMap, type Observable, of, throwError } from 'rxjs';
import { dayjs } from '@/common/dates/dayjs';
import { ERRORS, getErrorType } from '@/core/requests/errorType';
import { getErrorResponseData } from '@/core/requests/helpers';
import { orDone } from '@/core/requests/orDone';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Services } from '@/core/store/state';

type Needed = Pick<Services, 'appointmentsService'>;

/** Cancelling has worked once the appointment is gone, whatever became of the answer and whoever was faster. */
export const orGone = <Answer>(id: number, gone: Answer, { appointmentsService }: Needed) =>
  catchError<Answer, Observable<Answer>>((failure) =>
    appointmentsService.getAppointment$(id).pipe(
      mergeMap(() => throwError(() => failure)),
      catchError((reason) =>
        getErrorResponseData(reason)?.code === RefusalCode.noAppointment ? of(gone) : throwError(() => failure),
      ),
    ),
  );

/** A class takes place without the client who has left it. They find it without themselves, or may no longer look. */
export const orLeft = (id: number, userID: number, { appointmentsService }: Needed) =>
  orDone(() =>
    appointmentsService.getAppointment$(id).pipe(
      map(({ attendents }) => attendents !== undefined && !attendents.some((one) => one.userID === userID)),
      catchError((reason) => {
        const answer = getErrorResponseData(reason);
        return of(answer?.code === RefusalCode.noAppointment || getErrorType(answer) !== ERRORS.CONNECTION_ERROR);
      }),
    ),
  );

/** `startTime` is in UTC, as free times are. */
export const orMoved = (id: number, startTime: string, { appointmentsService }: Needed) =>
  orDone(() =>
    appointmentsService.getAppointment$(id).pipe(map(({ startDate }) => dayjs.utc(startTime).isSame(dayjs(startDate)))),
  );
