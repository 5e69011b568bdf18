import { system } from '@/platform/system/system';
import { createHealthKit, noHealthKitStore } from './createHealthKit';
import { healthKitStore } from './healthKitStore';

export const hasHealthKit = system.isIOS;
export const HealthKitManager = createHealthKit(system.isIOS ? healthKitStore : noHealthKitStore);
