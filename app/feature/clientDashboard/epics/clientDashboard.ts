import { combineEpics } from '@/core/store/epics';
import {
  accomplishmentsClearEpic,
  accomplishmentsEpic,
  accomplishmentsNextEpic,
} from '@/feature/clientDashboard/epics/accomplishments';
import { dashboardNutritionEpic } from '@/feature/clientDashboard/epics/nutrition';
import { dashboardEpic, fetchClientDashDataEpic } from '@/feature/clientDashboard/epics/refresh';
import {
  fetchSelectedTilesEpic,
  getDashConfigrationEpic,
  setDashConfigrationEpic,
  updateBodyStatsTilesEpic,
  updateHealthDataTilesEpic,
  updateNutritionTilesEpic,
} from '@/feature/clientDashboard/epics/tiles';

export const clientDashboardEpics = combineEpics(
  accomplishmentsEpic,
  accomplishmentsNextEpic,
  accomplishmentsClearEpic,
  dashboardEpic,
  fetchClientDashDataEpic,
  dashboardNutritionEpic,
  getDashConfigrationEpic,
  setDashConfigrationEpic,
  fetchSelectedTilesEpic,
  updateHealthDataTilesEpic,
  updateBodyStatsTilesEpic,
  updateNutritionTilesEpic,
);
