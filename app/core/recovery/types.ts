import type { UserState } from '@/common/user/types';
import type { HealthDataState } from '@/feature/progress/healthSync/types';

/** What outlives the wiping of all that is stored: who was signed in, and the health data that the server hasn't got yet. */
export type RestartPayload = { user?: Partial<UserState>; healthData?: Partial<HealthDataState> };
