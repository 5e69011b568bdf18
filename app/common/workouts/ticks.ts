import { defer, NEVER, type Observable, tap } from 'rxjs';
import { type WorkoutStatus, workoutStatus } from '@/common/workouts/types';
import { isRefusal } from '@/core/server/failures';
import type { RequestService } from '@/core/server/RequestService';

/**
 * Remembers which items the current user has marked as completed in this app, because the calendar shows that only
 * after it has been reloaded.
 */
export class Ticks {
  private readonly ids = new Set<number>();

  has(id: number) {
    return this.ids.has(id);
  }

  /**
   * Returns an operator for a change that may mark the item as completed, or reset it. If the server rejects the
   * change, the item doesn't count as completed.
   */
  follow(id: number, status: WorkoutStatus | undefined, service: RequestService) {
    const forget = () => this.ids.delete(id);
    return <Answer>(change$: Observable<Answer>) =>
      defer(() => {
        if (status === workoutStatus.scheduled) forget();
        if (status !== workoutStatus.tracked) return change$;
        this.ids.add(id);
        // Forget the item at sign-out.
        NEVER.pipe(service.untilSignOut()).subscribe({ complete: forget });
        return change$.pipe(tap({ error: (failure) => isRefusal(failure) && forget() }));
      });
  }
}
