import { catchError, forkJoin, map, type Observable, of } from 'rxjs';
import { isMaybeApplied, Superseded } from '@/core/server/failures';

/**
 * Waits until all changes have ended, also if one of them fails. If several fail, reports only one error: if possible,
 * that of a change that the server may have applied although no response arrived, otherwise a rejection. Ignores
 * changes that a newer change has replaced, since the newer one reports its own result.
 */
export const joinChanges = (changes: Observable<unknown>[]) =>
  forkJoin(
    changes.map((change) =>
      change.pipe(
        map(() => undefined),
        catchError((failure: unknown) => of(failure)),
      ),
    ),
  ).pipe(
    map((outcomes) => {
      const own = outcomes.filter((one) => !(one instanceof Superseded));
      const failure = own.length ? (own.find(isMaybeApplied) ?? own.find(Boolean)) : outcomes[0];
      if (failure) throw failure;
    }),
  );
