import type { GroupListItem } from '@/common/group/types';
import type { RootState } from '@/core/store/state';

const NONE: GroupListItem[] = [];

export const isLoginInProgress = ({ login }: RootState) => login.inProgress;
/** Have the businesses of this e-mail been looked up? */
export const areGroupsKnown = ({ login }: RootState, email: string) => login.email === email;
/** The businesses of this e-mail, as far as they are known. */
export const loginGroups = (state: RootState, email: string) =>
  (areGroupsKnown(state, email) && state.login.groups) || NONE;
