import { createAction } from '@/core/store/action';

/** Loads a user's goals anew: those under way, and the first of those achieved. */
export const fetchAllGoals = createAction('FETCH_ALL_GOALS', (userID: number) => ({ payload: { userID } }));
