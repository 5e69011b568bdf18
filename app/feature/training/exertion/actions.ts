import { createAction } from '@/core/store/action';
import type { Exertion, SaveToRate } from '@/feature/training/exertion/types';

type Rating = Exertion & { attachTo: number; data: SaveToRate };

/** Asks how hard a workout felt. `attachTo` is the daily workout's id. */
export const rpeOpen = createAction<{ attachTo: number; data: SaveToRate }>('RPE_OPEN');
/** The client has answered. */
export const rpeDone = createAction<Rating>('RPE_DONE');
/** The answer is kept, and the workout can be saved with it. `isRepeated`: it may have reached the server before. */
export const rpeIsSaved = createAction<Rating & { isRepeated?: boolean }>('RPE_IS_SAVED');
/** The client doesn't want to save the workout yet. */
export const rpeCancel = createAction('RPE_CANCEL');

export const saveRpe = createAction<Exertion & { attachTo: number }>('SAVE_RPE');
/** Has a workout rated at its next save, or takes that back. */
export const forceRpe = createAction('FORCE_RPE', (attachTo: number, forceToShow: boolean) => ({
  payload: { attachTo, forceToShow },
}));
