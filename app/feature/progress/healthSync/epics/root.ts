/*
 * Joins the epics for health data into one. They don't call each other here: the queue's epics,
 * for example, react to actions such as `batchAddItemsQueue`, whichever part of the app dispatches
 * them.
 */
import { combineEpics } from '@/core/store/epics';
import { healthGraphEpics } from '@/feature/progress/healthSync/epics/graph';
import { healthConnectRootEpic } from '@/feature/progress/healthSync/epics/healthConnect/root';
import { checkDevicesConnectivityEpic } from '@/feature/progress/healthSync/epics/healthKit/devices';
import { healthKitEpics } from '@/feature/progress/healthSync/epics/healthKit/root';
import { healthQueueEpics } from '@/feature/progress/healthSync/epics/queue';

export const healthDataRootEpic = combineEpics(
  healthKitEpics,
  healthGraphEpics,
  checkDevicesConnectivityEpic,
  healthQueueEpics,
  healthConnectRootEpic,
);
