/*
 * Reads feature flags from the store; for trainers the redesign is off, whatever its flag says.
 */
import { isTrainer } from '@/common/user/identity';
import type { RootState } from '@/core/store/state';

export const isRedesignDashboardEnabled = (state: RootState) =>
  isTrainer(state) ? false : state.featureFlags.flags.isRedesignDashboardEnabled;
export const isMarkAttendanceEnabled = (state: RootState) =>
  state.featureFlags.flags.isMarkAttendancePermissionEnabled === true;
