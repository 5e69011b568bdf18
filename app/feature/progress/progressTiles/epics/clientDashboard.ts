import { combineEpics } from '@/core/store/epics';
import {
  accomplishedEpic,
  accomplishmentsClearEpic,
  accomplishmentsEpic,
} from '@/feature/progress/progressTiles/epics/accomplishments';
import { dashboardNutritionEpic } from '@/feature/progress/progressTiles/epics/nutrition';
import { dashboardEpic, fetchClientDashDataEpic, returnEpic } from '@/feature/progress/progressTiles/epics/refresh';
import {
  fetchSelectedTilesEpic,
  getDashConfigrationEpic,
  setDashConfigrationEpic,
  updateBodyStatsTilesEpic,
  updateHealthDataTilesEpic,
  updateNutritionTilesEpic,
} from '@/feature/progress/progressTiles/epics/tiles';

export const clientDashboardEpics = combineEpics(
  accomplishmentsEpic,
  accomplishmentsClearEpic,
  accomplishedEpic,
  dashboardEpic,
  returnEpic,
  fetchClientDashDataEpic,
  dashboardNutritionEpic,
  getDashConfigrationEpic,
  setDashConfigrationEpic,
  fetchSelectedTilesEpic,
  updateHealthDataTilesEpic,
  updateBodyStatsTilesEpic,
  updateNutritionTilesEpic,
);
