import { system } from '@/platform/system/system';
import { createHealthKit, noHealthKitStore } from './createHealthKit';
import { standIn } from './standIn';

const store = standIn && system.isIOS ? standIn.healthKitStore : undefined;

/** False outside the sandbox, since browsers have no health store, not even on an iPhone. */
export const hasHealthKit = store !== undefined;
export const HealthKitManager = createHealthKit(store ?? noHealthKitStore);
