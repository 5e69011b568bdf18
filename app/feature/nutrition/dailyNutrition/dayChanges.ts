import { BehaviorSubject, concat, defer, finalize, first, mergeMap, type Observable, of, tap } from 'rxjs';
import type { DailyNutrition } from '@/common/nutrition/types';

/** A day, identified by its id or by its user and date. */
type Day = { id?: number; userID?: number; date?: string };

type DayAnswer = { nutrition: DailyNutrition; isChanging?: boolean };

const isSame = (changed: Day, { id, userID, date }: Day) =>
  changed.id === undefined ? changed.userID === userID && changed.date === date : changed.id === id;

/**
 * Keeps track of the days that are being changed. A response that was sent before the change contains the old day, and storing
 * it would undo the change on screen. So such a day is loaded again after the change.
 */
export class DayChanges {
  private readonly running = new BehaviorSubject<readonly Day[]>([]);

  /** Sends a request that changes this day. */
  change<Answer>(day: Day, request$: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      const one = { ...day };
      // Ends the change before the response is passed on, because the receiver may load the day immediately.
      const end = () => this.running.next(this.running.value.filter((other) => other !== one));
      this.running.next([...this.running.value, one]);
      return request$.pipe(tap({ next: end, error: end }), finalize(end));
    });
  }

  /**
   * Loads a day. If the day is changed during the load, emits two results: the first response immediately, marked with
   * `isChanging`, for screens that have no data yet, and a new one after the change.
   */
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
