import { createAction } from '@/core/store/action';

/** Loads the trainer's overview anew. */
export const refreshOverviewData = createAction('REFRESH_OVERVIEW_DATA');
