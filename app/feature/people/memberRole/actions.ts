import type { Coaching, PrivilegeChange } from '@/common/user/requests/types';
import { createAction } from '@/core/store/action';

type Assignment = { userID: number; locationID: number; trainerID: number };

/*
 * What wasn't changed of what the trainer has `seen` stays as others have set it meanwhile.
 */

/** Gives a client another type of coaching, and makes them active. */
export const changePrivilege = createAction('CHANGE_PRIVILEGE', (change: PrivilegeChange, seen: Coaching) => ({
  payload: change,
  meta: { seen },
}));
/** Moves a client to another trainer, who may work at another location. */
export const switchUserTrainer = createAction(
  'SWITCH_USER_TRAINER',
  ({ userID, locationID, trainerID }: Assignment, seen: Coaching) => ({
    payload: { userID, locationID, trainerID },
    meta: { seen },
  }),
);
export const switchUserLocation = createAction(
  'SWITCH_USER_LOCATION',
  ({ userID, locationID }: Omit<Assignment, 'trainerID'>) => ({ payload: { userID, locationID } }),
);
