import * as User from '@/common/user/selectors';
import type { ClientSummary } from '@/common/user/types';
import type { RootState } from '@/core/store/state';

const nothing: ClientSummary = {};

/** How much the client in view has done, as far as it is known. */
export const getTotals = (state: RootState) => state.user.clientSummary[User.id(state)] ?? nothing;
