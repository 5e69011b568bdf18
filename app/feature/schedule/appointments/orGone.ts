import { catchError, type Observable, of, throwError } from 'rxjs';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { RequestFailure, Result } from '@/core/server/types';

/** Cancelling has worked as well when somebody else was faster, which appointments also tell with a code. */
export const orGone = <Data>(answers: Observable<Result<Data>>) =>
  answers.pipe(
    catchError((failure: RequestFailure): Observable<Result<Partial<Data>>> => {
      const isGone = failure.response?.data?.code === RefusalCode.noAppointment;
      return isGone ? of({ data: {}, status: 404 }) : throwError(() => failure);
    }),
  );
