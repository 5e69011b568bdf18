import { screen } from '@testing-library/react-native';
import { Status } from '@/core/requests/fetchStatus';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { MyChallenges } from '@/feature/community/challenges/components/tiles/MyChallenges';
import { TrainerGroups } from '@/feature/community/groups/components/myGroups/TrainerGroups';
import { renderIn } from '@/ui/kit/testing/renderIn';

const { groups, groupChallenges, dialogs } = strings;

const drawGroups = (isKnown: boolean, status: Status) =>
  renderIn(<TrainerGroups />, {
    slices: { userGroups: { data: [], isKnown, fetchStatus: { status } } as unknown as RootState['userGroups'] },
  });
const drawChallenges = (isKnown: boolean, status: Status) => {
  const data = { allIds: [], challenges: {}, mineIds: isKnown ? [] : undefined };
  // The list of all challenges is loaded. The user's own challenges must not use its status.
  const listStatus = { mine: status, all: Status.Success };
  const groupChallenges = { challengeList: { data }, listStatus } as unknown as RootState['groupChallenges'];
  return renderIn(<MyChallenges />, { slices: { groupChallenges } });
};

test.each([
  ['groups', drawGroups, groups.description],
  ['challenges', drawChallenges, groupChallenges.dashboardTile.none],
])('the home screen shows that there are no %s once they have been loaded, also if a reload fails', (_, draw, none) => {
  const read = (isKnown: boolean, status: Status) => {
    const { unmount } = draw(isKnown, status);
    const seen = [none, dialogs.tryAgain].map((text) => screen.queryByText(text) !== null);
    unmount();
    return seen;
  };
  expect(read(false, Status.Loading)).toEqual([false, false]);
  expect(read(false, Status.Error)).toEqual([false, true]);
  expect(read(true, Status.Loading)).toEqual([true, false]);
  expect(read(true, Status.Error)).toEqual([true, false]);
});
