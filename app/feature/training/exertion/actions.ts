import { createAction } from '@/core/store/action';
import type { Exertion, SaveToRate } from '@/feature/training/exertion/types';

type Rating = Exertion & { attachTo: number; data: SaveToRate };

/** Asks the client how hard a workout felt. `attachTo` is the id of the workout in the client's calendar. */
export const rpeOpen = createAction<{ attachTo: number; data: SaveToRate }>('RPE_OPEN');
/** Dispatched after the client has rated the workout. */
export const rpeDone = createAction<Rating>('RPE_DONE');
/**
 * Dispatched after the rating was stored on the phone, to save the workout with it. `isRepeated` is true if an earlier
 * save may already have sent the same rating.
 */
export const rpeIsSaved = createAction<Rating & { isRepeated?: boolean }>('RPE_IS_SAVED');
/** Dispatched if the client doesn't want to save the workout yet. */
export const rpeCancel = createAction('RPE_CANCEL');

export const saveRpe = createAction<Exertion & { attachTo: number }>('SAVE_RPE');
/** Stores whether the client has to rate the workout when it is next saved. */
export const forceRpe = createAction('FORCE_RPE', (attachTo: number, forceToShow: boolean) => ({
  payload: { attachTo, forceToShow },
}));
