import { createAction } from '@/core/store/action';

/** A new session has begun. */
export const userSetSessionCount = createAction('USER_SET_SESSIONCOUNT');
export const storeUserSessionCount = createAction('STORE_USER_SESSION_COUNT', (userId: number) => ({
  payload: { userId },
}));
/** The user has rated the app from 0 to 10. */
export const npsRating = createAction('NPS_RATING', (rating: number) => ({ payload: { rating } }));
