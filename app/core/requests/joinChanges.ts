import { catchError, forkJoin, map, type Observable, of } from 'rxjs';
import { mayBeDone, ToldElsewhere } from '@/core/server/failures';

/**
 * Waits for all of several changes, also where one fails. Then it fails with what there is to say of them: that nobody knows how
 * one has ended counts before the refusal of another. What another wish tells of one is none of the others' business.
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
      const own = outcomes.filter((one) => !(one instanceof ToldElsewhere));
      const failure = own.length ? (own.find(mayBeDone) ?? own.find(Boolean)) : outcomes[0];
      if (failure) throw failure;
    }),
  );
