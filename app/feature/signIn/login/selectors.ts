import type { GroupListItem } from '@/common/group/types';
import type { RootState } from '@/core/store/state';

const NONE: GroupListItem[] = [];

export const isLoginInProgress = ({ login }: RootState) => login.inProgress;
/** True if the businesses of this email address have been looked up. */
export const areGroupsKnown = ({ login }: RootState, email: string) => login.email === email;
/** The businesses of this email address, or an empty list if they aren't known. */
export const loginGroups = (state: RootState, email: string) =>
  (areGroupsKnown(state, email) && state.login.groups) || NONE;
