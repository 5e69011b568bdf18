import { catchError, type Observable, of, throwError } from 'rxjs';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { RequestFailure, Result } from '@/core/server/types';

/**
 * Treats a cancellation as successful if the appointment is already gone. The server can report this with an error code instead
 * of status 404.
 */
export const orGone = <Data>(answers: Observable<Result<Data>>) =>
  answers.pipe(
    catchError((failure: RequestFailure): Observable<Result<Partial<Data>>> => {
      const isGone = failure.response?.data?.code === RefusalCode.noAppointment;
      return isGone ? of({ data: {}, status: 404 }) : throwError(() => failure);
    }),
  );
