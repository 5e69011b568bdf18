import { challengePaths } from '@/feature/community/challenges/paths';
import type { ChallengeListView, ChallengeRecord } from '@/feature/community/challenges/types';
import type { Api, Call } from '../api';

export const groupChallengesApi: Api = {
  [challengePaths.getList]: ({
    business,
    account,
    body,
  }: Call<{ view: ChallengeListView }>): { challenges: ChallengeRecord[] } => ({
    challenges: business.challenges
      .filter(({ groupID, members }) => groupID === account.groupID && (body.view === 'all' || account.id in members))
      .map(({ groupID, members, ...challenge }) => ({
        ...challenge,
        userCount: Object.values(members).filter((role) => role === 'challengeParticipant').length,
        singedInRole: members[account.id],
      })),
  }),
};
