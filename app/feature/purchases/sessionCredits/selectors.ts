import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { findRecent } from '@/core/requests/recent';
import type { RootState } from '@/core/store/state';
import { showAddSessionCredits } from '@/feature/people/profile/selectors';
import { hasExpired } from '@/feature/purchases/sessionCredits/credits';
import type { SessionCredit } from '@/feature/purchases/sessionCredits/types';

/** What can be booked with, of the client who was asked about last. */
export const getSessionCredits = ({ sessionTracking }: RootState) => sessionTracking.sessionCredits;
/** What is left, as far as it was ever told. Nothing as long as it isn't known, and so with purchases. */
export const getRecentCredits = (state: RootState, userID = User.id(state)) =>
  findRecent(state.sessionTracking.recentCredits, String(userID));
export const getPurchases = (state: RootState, userID = User.id(state)) =>
  findRecent(state.sessionTracking.purchases, String(userID));
export const isLoadingPurchases = ({ sessionTracking }: RootState) => sessionTracking.loading;

/** How many sessions of the type can still be booked. */
export const getSessionCreditCountByAppointmentTypeID = (
  credits: SessionCredit[],
  appointmentTypeID: number | string,
) =>
  credits
    .filter((credit) => String(credit.appointmentTypeID) === String(appointmentTypeID) && !hasExpired(credit))
    .reduce((sum, { amount }) => sum + Math.max(amount, 0), 0);

/** May the signed-in user add session credits? The business says so for each of its roles. */
export const allowAddSessionCredits = (state: RootState) => {
  if (!showAddSessionCredits(state)) return false;
  if (User.hasPrivilegeOwner(state, true)) return true;
  if (User.hasPrivilegeAdmin(state)) return Group.isAdminGiftSessionCreditEnabled(state);
  if (User.hasPrivilegeManager(state, true)) return Group.isManagerGiftSessionCreditEnabled(state);
  if (User.hasPrivilegeSharedTrainer(state, true)) return Group.isSharedGiftSessionCreditEnabled(state);
  return Group.isTrainerGiftSessionCreditEnabled(state);
};
