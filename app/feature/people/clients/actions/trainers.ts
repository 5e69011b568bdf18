import { createAction } from '@/core/store/action';
import type { Trainer } from '@/feature/people/clients/types/trainers';

// Actions that screens dispatch

/** Loads the first page of the business's trainers. */
export const getTrainers = createAction('USER_TRAINERS_GET_TRAINERS');
export const fetchMoreTrainers = createAction('USER_TRAINERS_FETCH_MORE_TRAINERS');
/** Searches trainers by name. An empty name ends the search. */
export const searchTrainerByName = createAction('USER_TRAINERS_SEARCH_TRAINERS', (name: string) => ({
  payload: { name },
}));
export const getTrainersByLocation = createAction('USER_TRAINERS_GET_BY_LOCATION', (locationID: number) => ({
  payload: { locationID },
}));
export const fetchMoreTrainersByLocation = createAction(
  'USER_TRAINERS_FETCH_MORE_BY_LOCATION',
  (locationID: number) => ({ payload: { locationID } }),
);

/** Stores the loaded trainers. `total` is the number of all trainers. */
export const saveTrainers = createAction('USER_TRAINERS_SAVE', (data: Trainer[], total: number) => ({
  payload: { data, total },
}));
export const appendTrainers = createAction('USER_TRAINERS_APPEND', (data: Trainer[]) => ({ payload: { data } }));
export const updateTrainerSearch = createAction('USER_TRAINERS_UPDATE_SEARCH', (data: Trainer[]) => ({
  payload: { data },
}));
export const clearTrainerSearch = createAction('USER_TRAINERS_CLEAR_SEARCH');
export const toggleLoading = createAction('USER_TRAINERS_TOGGLE_LOADING', (isLoading: boolean) => ({
  payload: { isLoading },
}));
export const toggleAppending = createAction('USER_TRAINERS_TOGGLE_APPENDING', (isAppending: boolean) => ({
  payload: { isAppending },
}));
export const toggleSearch = createAction('USER_TRAINERS_TOGGLE_SEARCH', (onSearch: boolean) => ({
  payload: { onSearch },
}));
export const saveTrainersByLocation = createAction(
  'USER_TRAINERS_BY_LOCATION',
  (locationID: number, users: Trainer[], total: number) => ({ payload: { locationID, users, total } }),
);
export const appendTrainersByLocation = createAction(
  'USER_APPEND_TRAINERS_BY_LOCATION',
  (locationID: number, users: Trainer[]) => ({ payload: { locationID, users } }),
);

/** Stores the selected location and trainer. An argument that is left out clears its selection. */
export const updateLocationTrainer = createAction(
  'UPDATE_LOCATION_TRAINER',
  (locationID?: number | null, trainerID?: number | null) => ({ payload: { locationID, trainerID } }),
);
export const clearPicker = createAction('CLEAR_PICKER');
