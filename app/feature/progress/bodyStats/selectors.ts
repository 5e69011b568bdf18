import { getAge } from '@/common/dates/getAge';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

/** The person who is measured. Their item can be open without being in their session. */
const measured = (state: RootState) => User.profile(state, User.getClientContext(state));

export const bodyStatsSelectors = {
  entry: (id: string) => (state: RootState) => state.bodyStats.data[id],
  error: (id: string) => (state: RootState) => state.bodyStats.error[id],
  inProgress: (state: RootState) => state.bodyStats.inProgress,
  sex: (state: RootState) => measured(state).sex,
  age: (state: RootState) => {
    const { birthDate } = measured(state);
    return birthDate ? getAge(birthDate) : undefined;
  },
};
