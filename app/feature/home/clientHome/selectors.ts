import type { RootState } from '@/core/store/state';
import { isTodoInProgress } from '@/feature/progress/progressTiles/selectors';

/** True while the day's to-do items are loading. The content below them will move then. */
export const isHomeLoading = (state: RootState) => state.calendar.isLoading || isTodoInProgress(state);
