import type { RestartPayload } from '@/core/recovery/types';
import { createAction } from '@/core/store/action';

/** The app has wiped what was stored after a row of crashes. Signs the same user in again. */
export const recoverFromError = createAction<RestartPayload>('RECOVER_FROM_ERROR');
