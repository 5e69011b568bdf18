import { catchError, forkJoin, map, type Observable, of } from 'rxjs';
import { mayBeDone, ToldElsewhere } from '@/core/server/failures';

/**
 * Waits for all of several changes, also where one fails. Then it fails with what there is to say of them: that nobody knows how
 * one has ended counts before the refusal of another.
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
      const failures = outcomes.filter((failure) => failure !== undefined);
      if (!failures.length) return;
      throw failures.find(mayBeDone) ?? failures.find((one) => !(one instanceof ToldElsewhere)) ?? failures[0];
    }),
  );
