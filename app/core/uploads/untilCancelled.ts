import { filter, type Observable, takeUntil } from 'rxjs';
import { cancelUpload } from '@/core/appEvents/actions';
import { ofType } from '@/core/store/epics';
import type { UploadQueueItem } from '@/core/uploads/types';

/** Ends an upload when `cancelUpload` is dispatched with its id or without any id. */
export const untilCancelled = <Value>(actions: Observable<any>, { id }: Pick<UploadQueueItem, 'id'>) =>
  takeUntil<Value>(
    actions.pipe(
      ofType(cancelUpload),
      filter(({ payload }) => !payload || payload.id === id),
    ),
  );
