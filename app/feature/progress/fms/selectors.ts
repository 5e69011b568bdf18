import { updateFms } from '@/feature/progress/fms/actions';
import type { FmsRecord } from '@/feature/progress/fms/types';
import type { EntrySource } from '@/ui/loading/useEntry';

export const fmsEntries: EntrySource<FmsRecord> = {
  entry: ({ fms }, id) => fms.byId[id],
  error: ({ fms }, id) => fms.error[id],
  inProgress: ({ fms }, id) => [fms.inProgress, fms.isLoading].some((active) => active[id]),
  read: updateFms,
};
