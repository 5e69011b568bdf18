import type { RootState } from '@/core/store/state';
import { isTodoInProgress } from '@/feature/progress/progressTiles/selectors';

/** True while the day's to-do items are loading. When they appear, the content below them moves. */
export const isHomeLoading = (state: RootState) => state.calendar.isLoading || isTodoInProgress(state);
