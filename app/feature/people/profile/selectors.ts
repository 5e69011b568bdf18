import * as Group from '@/common/group/selectors';
import { AppointmentSource } from '@/common/group/types';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

/** May session credits be given to clients here? Other systems keep their own count. */
export const showAddSessionCredits = (state: RootState) =>
  !Group.isXolReferralEnabled(state) && Group.getAppointmentSource(state) !== AppointmentSource.mbo;

/** Does the business follow who has recommended it to whom? */
export const isReferralTrackingEnabled = (state: RootState) =>
  Group.settings(state)?.addons?.qmReferAFriendProspectTracking?.enabled === true;

/** Is it a client whom the signed-in user looks after as one of the staff? */
export const isClientOfStaff = (state: RootState, userID: number) =>
  User.isTrainer(state) && User.profile(state, userID).type !== 'trainer';
