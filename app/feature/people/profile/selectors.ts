import * as Group from '@/common/group/selectors';
import { AppointmentSource } from '@/common/group/types';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

/**
 * True if the user can add session credits. False if the business uses another booking system, which counts the credits itself.
 */
export const showAddSessionCredits = (state: RootState) =>
  !Group.isXolReferralEnabled(state) && Group.getAppointmentSource(state) !== AppointmentSource.mbo;

/** True if the business tracks referrals. */
export const isReferralTrackingEnabled = (state: RootState) =>
  Group.settings(state)?.addons?.qmReferAFriendProspectTracking?.enabled === true;

/** True if the user is a client, and the current user is a member of staff. */
export const isClientOfStaff = (state: RootState, userID: number) =>
  User.isTrainer(state) && User.profile(state, userID).type !== 'trainer';
