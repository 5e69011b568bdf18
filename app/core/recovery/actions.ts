import type { RestartPayload } from '@/core/recovery/types';
import { createAction } from '@/core/store/action';

/** The app has deleted its storage after repeated crashes. Signs the same user in again. */
export const recoverFromError = createAction<RestartPayload>('RECOVER_FROM_ERROR');
