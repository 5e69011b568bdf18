import type { Coaching, PrivilegeChange } from '@/common/user/requests/types';
import { createAction } from '@/core/store/action';

type Assignment = { userID: number; locationID: number; trainerID: number };

/* `seen` is the assignment that the trainer saw. The request sends only the differences from it, so that it doesn't undo the
   changes of other staff. */

/** Changes a client's type of coaching and activates the client. */
export const changePrivilege = createAction('CHANGE_PRIVILEGE', (change: PrivilegeChange, seen: Coaching) => ({
  payload: change,
  meta: { seen },
}));
/** Assigns a client to another trainer, and to the trainer's location. */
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
