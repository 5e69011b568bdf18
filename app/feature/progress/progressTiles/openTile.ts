/*
 * Translates a tile kind into the action that opens its details: a health graph, a body stat
 * graph, the screening graph, the nutrition graph or the gallery. It only returns the action, so
 * the caller has to dispatch it.
 */
import { getCurrentStartEnd } from '@/common/graphs/windows';
import type { Action } from '@/core/store/action';
import { openNutritionGraphScreen } from '@/feature/nutrition/dailyNutrition/actions';
import type { FmsType } from '@/feature/progress/fms/types';
import { openBodystatsGraphByType, openFmsGraphByType } from '@/feature/progress/graphs/actions';
import { openHealthDataGraph } from '@/feature/progress/healthSync/actions';
import { HEALTH_DATA_TYPE } from '@/feature/progress/healthSync/types';
import { openGallery } from '@/feature/progress/photos/actions';
import { TILES, type TileKind } from '@/feature/progress/progressTiles/types';

/** Opens the screen with a tile's details. `type` is the type in the tile's data. */
export const openTile = (kind: TileKind, type?: string): Action => {
  // There is no default case: under strict null checks, a new tile kind without a case here is a
  // compile error.
  switch (kind) {
    case TILES.steps:
      return openHealthDataGraph(HEALTH_DATA_TYPE.step);
    case TILES.sleep:
    case TILES.calorieOut:
    case TILES.bloodPressure:
    case TILES.restingHeartRate:
      // These four kinds have the same names in `HEALTH_DATA_TYPE`, so `kind` can be the key.
      // Steps need their own case because the key there is `step`.
      return openHealthDataGraph(HEALTH_DATA_TYPE[kind]);
    case TILES.bodyWeight:
      return openBodystatsGraphByType('bodyweight');
    case TILES.bodyFat:
      return openBodystatsGraphByType('bodyfatpercent');
    case TILES.leanBodyMass:
      return openBodystatsGraphByType('leanbodymass');
    case TILES.fmsScore:
      // `||` also catches the empty type that `loadFms` stores when there are no screenings.
      return openFmsGraphByType('totalscore', (type as FmsType) || 'full');
    case TILES.caloricIntake: {
      const { startDate, endDate } = getCurrentStartEnd(2);
      return openNutritionGraphScreen(startDate, endDate);
    }
    case TILES.progressPhoto:
      return openGallery();
  }
};
