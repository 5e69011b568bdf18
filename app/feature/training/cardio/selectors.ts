import { updateCardio } from '@/feature/training/cardio/actions';
import type { DailyCardio } from '@/feature/training/cardio/types';
import type { EntrySource } from '@/ui/loading/useEntry';

export const cardioEntries: EntrySource<DailyCardio> = {
  entry: ({ cardio }, id) => cardio.cardioById[Number(id)],
  error: ({ cardio }, id) => cardio.error[Number(id)],
  inProgress: ({ cardio }, id) => [cardio.inProgress, cardio.isLoading].some((active) => active[Number(id)]),
  read: updateCardio,
};
