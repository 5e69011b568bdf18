import { BehaviorSubject, concat, defer, finalize, first, mergeMap, type Observable, of, tap } from 'rxjs';
import type { DailyNutrition } from '@/common/nutrition/types';

/** A day by its id, or by whose it is and its date. */
type Day = { id?: number; userID?: number; date?: string };

type DayAnswer = { nutrition: DailyNutrition; isChanging?: boolean };

const isSame = (changed: Day, { id, userID, date }: Day) =>
  changed.id === undefined ? changed.userID === userID && changed.date === date : changed.id === id;

/**
 * Knows which days are being changed. An answer that was on its way meanwhile may tell of the day as it was, and whoever
 * stored it would take the change back: such a day is read once more after the change.
 */
export class DayChanges {
  private readonly running = new BehaviorSubject<readonly Day[]>([]);

  /** Sends a change of that day. */
  change<Answer>(day: Day, request$: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      const one = { ...day };
      // The change has ended before anybody hears of it, since they may want to read the day at once.
      const end = () => this.running.next(this.running.value.filter((other) => other !== one));
      this.running.next([...this.running.value, one]);
      return request$.pipe(tap({ next: end, error: end }), finalize(end));
    });
  }

  /** Gives a day that is being changed twice: at once, marked, for whoever knows nothing of it, and as it is afterwards. */
  read(request$: Observable<DayAnswer>): Observable<DayAnswer> {
    return defer(() => {
      const changed = new Set<Day>();
      const watching = this.running.subscribe((days) => {
        for (const day of days) changed.add(day);
      });
      return request$.pipe(
        mergeMap((answer) => {
          watching.unsubscribe();
          const isOfAnswer = (day: Day) => isSame(day, answer.nutrition);
          if (![...changed].some(isOfAnswer)) return of(answer);
          const changed$ = this.running.pipe(
            first((days) => !days.some(isOfAnswer)),
            mergeMap(() => this.read(request$)),
          );
          return concat(of({ ...answer, isChanging: true }), changed$);
        }),
        finalize(() => watching.unsubscribe()),
      );
    });
  }
}
