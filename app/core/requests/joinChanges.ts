import { catchError, forkJoin, map, type Observable, of } from 'rxjs';
import { isMaybeApplied, Superseded } from '@/core/server/failures';

/**
 * Waits for several changes, also if one fails. Then fails with the most important error: first one of a change that may or may
 * not have been applied, then a rejection. Ignores changes that a newer change has replaced, since the newer one reports its
 * own result.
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
