import { createAction } from '@/core/store/action';
import type { Exertion, SaveToRate } from '@/feature/training/exertion/types';

type Rating = Exertion & { attachTo: number; data: SaveToRate };

/** Asks the client how hard a workout felt. `attachTo` is the id of the daily workout. */
export const rpeOpen = createAction<{ attachTo: number; data: SaveToRate }>('RPE_OPEN');
/** Dispatched after the client has rated the workout. */
export const rpeDone = createAction<Rating>('RPE_DONE');
/**
 * Dispatched after the rating was stored, so that the workout can be saved with it. `isRepeated` is true if the same rating may
 * have reached the server before.
 */
export const rpeIsSaved = createAction<Rating & { isRepeated?: boolean }>('RPE_IS_SAVED');
/** Dispatched if the client doesn't want to save the workout yet. */
export const rpeCancel = createAction('RPE_CANCEL');

export const saveRpe = createAction<Exertion & { attachTo: number }>('SAVE_RPE');
/** Sets whether the client has to rate the workout at its next save. */
export const forceRpe = createAction('FORCE_RPE', (attachTo: number, forceToShow: boolean) => ({
  payload: { attachTo, forceToShow },
}));
