import { lruMemoize } from 'reselect';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

const none: number[] = [];
const toList = lruMemoize((times: number[]) => times.map((key) => ({ key })));

/** The lengths that who is signed in has counted down from last. */
export const getMostRecentList = (state: RootState) =>
  toList(state.generalTimer.recentlyUsedTimes[User.id(state, true)] ?? none);
