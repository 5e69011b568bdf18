import { defer, NEVER, type Observable, tap } from 'rxjs';
import { type WorkoutStatus, workoutStatus } from '@/common/workouts/types';
import { isRefusal } from '@/core/server/failures';
import type { RequestService } from '@/core/server/RequestService';

/** What its user has ticked off here. The calendar shows that a moment later, so they know more than it does. */
export class Ticks {
  private readonly ids = new Set<number>();

  has(id: number) {
    return this.ids.has(id);
  }

  /** For a change that may say how something stands. What the server refuses isn't ticked off. */
  follow(id: number, status: WorkoutStatus | undefined, service: RequestService) {
    const forget = () => this.ids.delete(id);
    return <Answer>(change$: Observable<Answer>) =>
      defer(() => {
        if (status === workoutStatus.scheduled) forget();
        if (status !== workoutStatus.tracked) return change$;
        this.ids.add(id);
        // The next user hasn't ticked off anything.
        NEVER.pipe(service.untilSignOut()).subscribe({ complete: forget });
        return change$.pipe(tap({ error: (failure) => isRefusal(failure) && forget() }));
      });
  }
}
