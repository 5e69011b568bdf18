import * as Group from '@/common/group/selectors';
import type { RootState } from '@/core/store/state';

/** The business has booked the water tracker, and shows it to its clients. */
export const isWaterTrackerEnabled = (state: RootState) => {
  const { addons, permission } = Group.settings(state) ?? {};
  return addons?.nutrition?.waterTrackerEnabled === true && permission?.waterTrackerDisplayEnabled === true;
};
