import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { findRecent } from '@/core/requests/recent';
import type { RootState } from '@/core/store/state';
import { showAddSessionCredits } from '@/feature/people/profile/selectors';
import { hasExpired } from '@/feature/purchases/sessionCredits/credits';
import type { SessionCredit } from '@/feature/purchases/sessionCredits/types';

/** The credits for bookings, of the client for whom they were last requested. */
export const getSessionCredits = ({ sessionTracking }: RootState) => sessionTracking.sessionCredits;
/** The last known credits. `undefined` if they were never loaded. */
export const getRecentCredits = (state: RootState, userID = User.id(state)) =>
  findRecent(state.sessionTracking.recentCredits, String(userID));
export const getPurchases = (state: RootState, userID = User.id(state)) =>
  findRecent(state.sessionTracking.purchases, String(userID));
export const isLoadingCredits = ({ sessionTracking }: RootState) => sessionTracking.loading;
export const isLoadingPurchases = ({ sessionTracking }: RootState) => sessionTracking.purchasesLoading;

/** The number of sessions of this type that the client can still book. */
export const getSessionCreditCountByAppointmentTypeID = (
  credits: SessionCredit[],
  appointmentTypeID: number | string,
) =>
  credits
    .filter((credit) => String(credit.appointmentTypeID) === String(appointmentTypeID) && !hasExpired(credit))
    .reduce((sum, { amount }) => sum + Math.max(amount, 0), 0);

/** Whether the current user can add session credits. The business has a setting for each role. */
export const allowAddSessionCredits = (state: RootState) => {
  if (!showAddSessionCredits(state)) return false;
  if (User.hasPrivilegeOwner(state, true)) return true;
  if (User.hasPrivilegeAdmin(state)) return Group.isAdminGiftSessionCreditEnabled(state);
  if (User.hasPrivilegeManager(state, true)) return Group.isManagerGiftSessionCreditEnabled(state);
  if (User.hasPrivilegeSharedTrainer(state, true)) return Group.isSharedGiftSessionCreditEnabled(state);
  return Group.isTrainerGiftSessionCreditEnabled(state);
};
