import type { RootState } from '@/core/store/state';
import { isTodoInProgress } from '@/feature/progress/progressTiles/selectors';

/** Are the day's things to do on their way? What stands below them will move. */
export const isHomeLoading = (state: RootState) => state.calendar.isLoading || isTodoInProgress(state);
