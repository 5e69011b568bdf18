import type { Observable } from 'rxjs';
import { startWithEndWith } from '@/core/requests/helpers';
import { showActivityIndicator } from '@/feature/training/workoutTracker/actions';

export const withProgress =
  (id: number) =>
  <Value>(values: Observable<Value>) =>
    values.pipe(startWithEndWith(showActivityIndicator(true, id), showActivityIndicator(false, id)));
