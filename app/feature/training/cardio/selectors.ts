import { updateCardio } from '@/feature/training/cardio/actions';
import type { DailyCardio } from '@/feature/training/cardio/types';
import type { EntrySource } from '@/ui/loading/useEntry';

export const cardioEntries: EntrySource<DailyCardio> = {
  entry: ({ cardio }, id) => cardio.cardioById[Number(id)],
  error: ({ cardio }) => cardio.error,
  inProgress: ({ cardio }) => cardio.inProgress,
  read: updateCardio,
};
