import { createAction } from '@/core/store/action';

/** Loads what the tiles of measured values show. */
export const updateBodyStatsTiles = createAction('DASH_UPDATE_BODY_STATS_TILES');
/** The same for the tile of progress photos. */
export const updatePhotosTile = createAction('DASH_UPDATE_PHOTOS_TILE');
/** Reads what is eaten today, and the goal for it, anew. */
export const getDailyNutritionData = createAction('GET_DAILY_NUTRITION_DATA');
