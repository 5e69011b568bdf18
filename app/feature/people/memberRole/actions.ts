import type { PrivilegeChange } from '@/common/user/requests/types';
import { createAction } from '@/core/store/action';

type Assignment = { userID: number; locationID: number; trainerID: number };

/** Gives a client another type of coaching, and makes them active. */
export const changePrivilege = createAction<PrivilegeChange>('CHANGE_PRIVILEGE');
/** Moves a client to another trainer, who may work at another location. */
export const switchUserTrainer = createAction(
  'SWITCH_USER_TRAINER',
  ({ userID, locationID, trainerID }: Assignment) => ({ payload: { userID, locationID, trainerID } }),
);
export const switchUserLocation = createAction(
  'SWITCH_USER_LOCATION',
  ({ userID, locationID }: Omit<Assignment, 'trainerID'>) => ({ payload: { userID, locationID } }),
);
