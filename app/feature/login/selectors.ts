import type { GroupListItem } from '@/common/group/types';
import type { RootState } from '@/core/store/state';

const NONE: GroupListItem[] = [];

export const isLoginInProgress = ({ login }: RootState) => login.inProgress;
/** The businesses of the e-mail that was typed last. */
export const loginGroups = ({ login }: RootState) => login.groups ?? NONE;
