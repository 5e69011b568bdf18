import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

/** Returns the totals of the selected client, or `undefined` until they are loaded. */
export const getTotals = (state: RootState) => state.user.clientSummary[User.id(state)] ?? undefined;
