import { filter, type Observable, takeUntil } from 'rxjs';
import { cancelUpload } from '@/core/appEvents/actions';
import { ofType } from '@/core/store/epics';
import type { UploadQueueItem } from '@/core/uploads/types';

/** Ends the upload of an item when the user cancels it, or whatever is under way, but not when they cancel another. */
export const untilCancelled = <Value>(actions: Observable<any>, { id }: Pick<UploadQueueItem, 'id'>) =>
  takeUntil<Value>(
    actions.pipe(
      ofType(cancelUpload),
      filter(({ payload }) => !payload || payload.id === id),
    ),
  );
