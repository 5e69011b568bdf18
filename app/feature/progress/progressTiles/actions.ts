import type { DailyNutrition, NutritionTargets } from '@/common/nutrition/types';
import type { DashTile } from '@/common/user/requests/types';
import { createAction } from '@/core/store/action';
import type { AccomplishmentRecord } from '@/feature/progress/accomplishments/types';
import type { PhotosTileData, TileData } from '@/feature/progress/progressTiles/types';

const withTiles = (tiles: DashTile[] | null) => ({ payload: { tiles } });
const withProgress = (inProgress: boolean) => ({ payload: { inProgress } });
const withCalendar = (updateCalendar?: boolean) => ({ payload: { updateCalendar } });

// Actions with which the home and other features load or change the home's data

/**
 * Reloads the home's data after a second without further requests. `updateCalendar` reloads the calendar and the health data,
 * too.
 */
export const refreshDashboard = createAction('REFRESH_CLIENT_DASHBOARD', withCalendar);
/** Reloads the home's data at once. */
export const fetchClientDashData = createAction('FETCH_CLIENT_DASHBOARD_DATA', withCalendar);

/** Reloads the nutrition goal, and the nutrition data of the days that the home shows. */
export const getDailyNutritionData = createAction('GET_DAILY_NUTRITION_DATA');
export const refreshDailyNutritionUp = createAction('REFRESH_DAILY_NUTRITION_UP');
export const refreshDailyNutritionDown = createAction('REFRESH_DAILY_NUTRITION_DOWN');

/** Reloads the newest accomplishments, which replace the loaded ones. */
export const getMyAccomplishments = createAction('GET_ACCOMPLISHMENTS');
export const getNextAccomplishments = createAction('GET_NEXT_ACCOMPLISHMENTS');
export const clearAccomplishments = createAction('CLEAR_ACCOMPLISHMENTS');

/** Loads the configuration of the client's tiles, then the tiles. */
export const getDashConfigration = createAction('DASH_GET_CONFIGURATION');
/** Saves the configuration of the tiles. */
export const setDashConfigration = createAction('DASH_SET_CONFIGURATION', (tiles: DashTile[]) => ({
  payload: { tiles },
}));
/** Loads the data of these tiles. `null` loads the default tiles. */
export const fetchSelectedTiles = createAction('DASH_FETCH_SELECTED_TILES', withTiles);
/** Each of these actions reloads the tiles of one kind, if they are on the client's home. */
export const updateHealthDataTiles = createAction('DASH_FETCH_HEALTH_DATA_TILES');
export const updateBodyStatsTiles = createAction('DASH_UPDATE_BODY_STATS_TILES');
export const updateNutritionTiles = createAction('DASH_UPDATE_NUTRITION_TILES');
export const updatePhotosTile = createAction('DASH_UPDATE_PHOTOS_TILE');

// The epics dispatch the following actions to change the store.

export const dashboardNutrition = createAction('DASHBOARD_NUTRITION', (nutrition: DailyNutrition[]) => ({
  payload: { nutrition },
}));
export const dashboardGoal = createAction('DASHBOARD_GOAL', (goal: NutritionTargets | null) => ({ payload: { goal } }));
export const dashboardNutritionProgress = createAction('DAHSBOARD_NUTRITION_PROGRESS', withProgress);

export const dashboardProgressAccomplishments = createAction<AccomplishmentRecord[]>(
  'DASHBOARD_PROGRESS_ACCOMPLISHMENTS',
);
export const dashboardProgressAccomplishmentsReplace = createAction<AccomplishmentRecord[]>(
  'DASHBOARD_PROGRESS_ACCOMPLISHMENTS_REPLACE',
);
export const dashboardAccomplishmentsClear = createAction('DASHBOARD_PROGRESS_ACCOMPLISHMENTS_CLEAR');
export const dashboardAccomplishmentsInProgress = createAction(
  'DASHBOARD_PROGRESS_ACCOMPLISHMENTS_PROGRESS',
  withProgress,
);
export const dashboardAccomplishmentsBottomInProgress = createAction(
  'DASHBOARD_PROGRESS_ACCOMPLISHMENTS_BOTTOM_PROGRESS',
  withProgress,
);

export const dashboardStoreTilesConfiguration = createAction('DASHBOARD_STORE_TILES_CONFIGURATION', withTiles);
export const toggleTilesLoading = createAction('TOGGLE_TILES_LOADING', withProgress);

// The following actions store the data of a tile, or whether the tile is loading.
export const dashboardProgressWeight = createAction<TileData>('DASHBOARD_PROGRESS_WEIGHT');
export const dashboardProgressSteps = createAction<TileData>('DASHBOARD_PROGRESS_STEPS');
export const dashboardProgressSleep = createAction<TileData>('DASHBOARD_PROGRESS_SLEEP');
export const dashboardProgressBloodPressure = createAction<TileData>('DASHBOARD_PROGRESS_BLOOD_PRESSURE');
export const dashboardProgressCaloriesOut = createAction<TileData>('DASHBOARD_PROGRESS_CALORIES_OUT');
export const dashboardProgressPhotos = createAction<PhotosTileData>('DASHBOARD_PROGRESS_PHOTOS');
export const dashboardProgressBodyFat = createAction<TileData>('DASHBOARD_PROGRESS_BODY_FAT');
export const dashboardProgressHeartRate = createAction<TileData>('DASHBOARD_PROGRESS_HEART_RATE');
export const dashboardProgressLeanBodyMass = createAction<TileData>('DASHBOARD_PROGRESS_LEAN_BODY_MASS');
export const dashboardProgressCalories = createAction<TileData>('DASHBOARD_PROGRESS_CALORIES');
export const dashboardProgressFMS = createAction<TileData>('DASHBOARD_PROGRESS_FMS');

export const dashboardBodyWeightProgress = createAction<boolean>('DASHBOARD_BODY_WEIGHT_PROGRESS');
export const dashboardStepsProgress = createAction<boolean>('DASHBOARD_STEPS_PROGRESS');
export const dashboardSleepProgress = createAction<boolean>('DASHBOARD_SLEEP_PROGRESS');
export const dashboardBloodPressureProgress = createAction<boolean>('DASHBOARD_BLOOD_PRESSURE_PROGRESS');
export const dashboardCaloriesOutProgress = createAction<boolean>('DASHBOARD_CALORIES_OUT_PROGRESS');
export const dashboardPhotosProgress = createAction<boolean>('DASHBOARD_PHOTOS_PROGRESS');
export const dashboardBodyFatProgress = createAction<boolean>('DASHBOARD_BODY_FAT_PROGRESS');
export const dashboardHeartRateProgress = createAction<boolean>('DASHBOARD_HEART_RATE_PROGRESS');
export const dashboardLeanBodyMassProgress = createAction<boolean>('DASHBOARD_LEAN_BODY_MASS_PROGRESS');
export const dashboardCaloriesProgress = createAction<boolean>('DASHBOARD_CALORIES_PROGRESS');
export const dashboardFmsProgress = createAction<boolean>('DASHBOARD_FMS_PROGRESS');
