import type { UserState } from '@/common/user/types';
import type { HealthDataState } from '@/feature/progress/healthSync/types';

/**
 * The data that is kept when the storage is deleted after repeated crashes: the user, and health data that hasn't been sent
 * yet.
 */
export type RestartPayload = { user?: Partial<UserState>; healthData?: Partial<HealthDataState> };
