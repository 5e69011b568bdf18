import { system } from '@/platform/system/system';
import { createHealthKit, noHealthKitStore } from './createHealthKit';
import { standIn } from './standIn';

export const HealthKitManager = createHealthKit(standIn && system.isIOS ? standIn.healthKitStore : noHealthKitStore);
