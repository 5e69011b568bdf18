import { catchError, type Observable, of, throwError } from 'rxjs';
import type { RequestFailure, Result } from '@/core/server/RequestService';
import { RefusalCode } from '@/core/server/refusalCodes';

const NOT_FOUND = 404;

/** Cancelling has worked as well when somebody else was faster. */
export const orGone = <Data>(answers: Observable<Result<Data>>) =>
  answers.pipe(
    catchError((failure: RequestFailure): Observable<Result<Partial<Data>>> => {
      const { status, data } = failure.response ?? {};
      const isGone = status === NOT_FOUND || data?.code === RefusalCode.noAppointment;
      return isGone ? of({ data: {}, status: NOT_FOUND }) : throwError(() => failure);
    }),
  );
