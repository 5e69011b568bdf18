import { combineEpics } from '@/core/store/epics';
import { disconnectHealthKit } from '@/feature/progress/healthSync/actions';
import { healthKitConnectionEpics, healthKitSyncEpics } from '@/feature/progress/healthSync/epics/healthKit/connection';
import { deliveriesEpic } from '@/feature/progress/healthSync/epics/healthKit/deliveries';
import { healthKitSampleEpics } from '@/feature/progress/healthSync/epics/healthKit/samples';
import {
  healthKitWorkoutEpics,
  healthKitWorkoutStoreEpics,
} from '@/feature/progress/healthSync/epics/healthKit/workouts';
import { untilDisconnected } from '@/feature/progress/healthSync/epics/untilDisconnected';

const readingEpics = combineEpics(healthKitSyncEpics, healthKitSampleEpics, healthKitWorkoutEpics);

/** All epics for the iPhone's health store, including workouts. */
export const healthKitEpics = combineEpics(
  deliveriesEpic,
  untilDisconnected(disconnectHealthKit, readingEpics),
  healthKitWorkoutStoreEpics,
  healthKitConnectionEpics,
);
