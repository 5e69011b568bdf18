import { system } from '@/platform/system/system';
import { createHealthKit, noHealthKitStore } from './createHealthKit';
import { standIn } from './standIn';

const store = standIn && system.isIOS ? standIn.healthKitStore : undefined;

/** Users' browsers have none, whichever phone they are on. */
export const hasHealthKit = store !== undefined;
export const HealthKitManager = createHealthKit(store ?? noHealthKitStore);
