import { getAge } from '@/common/dates/getAge';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { updateBodyStatsByID } from '@/feature/progress/bodyStats/actions';
import type { BodyStatEntry } from '@/feature/progress/bodyStats/types';
import type { EntrySource } from '@/ui/loading/useEntry';

/** Profile of the client whose entry is open. That client isn't always the selected user. */
const measured = (state: RootState) => User.profile(state, User.getClientContext(state));

export const bodyStatsEntries: EntrySource<BodyStatEntry> = {
  entry: ({ bodyStats }, id) => bodyStats.data[id],
  error: ({ bodyStats }, id) => bodyStats.error[id],
  inProgress: ({ bodyStats }) => bodyStats.inProgress,
  read: updateBodyStatsByID,
};

export const bodyStatsSelectors = {
  inProgress: (state: RootState) => state.bodyStats.inProgress,
  sex: (state: RootState) => measured(state).sex,
  age: (state: RootState) => {
    const { birthDate } = measured(state);
    return birthDate ? getAge(birthDate) : undefined;
  },
};
