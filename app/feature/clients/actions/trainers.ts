import { createAction } from '@/core/store/action';

/** Loads the first page of the business's trainers. */
export const getTrainers = createAction('USER_TRAINERS_GET_TRAINERS');
