import { lruMemoize } from 'reselect';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

const none: number[] = [];
const toList = lruMemoize((times: number[]) => times.map((key) => ({ key })));

/** The lengths of the last countdowns that the signed-in user has used. */
export const getMostRecentList = (state: RootState) =>
  toList(state.generalTimer.recentlyUsedTimes[User.id(state, true)] ?? none);
