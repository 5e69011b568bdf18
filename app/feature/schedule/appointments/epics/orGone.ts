import { catchError, mergeMap, type Observable, of, throwError } from 'rxjs';
import { getErrorResponseData } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Services } from '@/core/store/state';

/** Cancelling has worked once the appointment is gone, whatever became of the answer and whoever was faster. */
export const orGone = <Answer>(
  id: number,
  gone: Answer,
  { appointmentsService }: Pick<Services, 'appointmentsService'>,
) =>
  catchError<Answer, Observable<Answer>>((failure) =>
    appointmentsService.getAppointment$(id).pipe(
      mergeMap(() => throwError(() => failure)),
      catchError((reason) =>
        getErrorResponseData(reason)?.code === RefusalCode.noAppointment ? of(gone) : throwError(() => failure),
      ),
    ),
  );
