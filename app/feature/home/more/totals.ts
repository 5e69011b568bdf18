import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

/** How much the client in view has done, once that is known. */
export const getTotals = (state: RootState) => state.user.clientSummary[User.id(state)] ?? undefined;
