import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import type { ChallengeRecord, ChallengeRole } from '@/feature/community/challenges/types';
import type { Seed } from '../business';
import { emblem } from '../portrait';
import { lot } from './form';

declare module '../business' {
  interface Business {
    challenges: Challenge[];
  }
}

type Challenge = Omit<ChallengeRecord, 'userCount' | 'singedInRole'> & {
  groupID: number;
  /** What each one is in it, by user id. */
  members: Record<number, ChallengeRole>;
};

type Row = [name: string, type: string, status: string, starts: number, days: number, share: number, thing: string];
const rows: Row[] = [
  ['30 days of movement', 'threshold', 'inProgress', -12, 30, 0.3, 'fire'],
  ['Step race', 'leaderBoard', 'inProgress', -5, 28, 0.2, 'running-shoe'],
  ['Ten workouts in a month', 'threshold', 'completed', -45, 30, 0.25, 'trophy'],
  ['Fresh start', 'leaderBoard', 'notStarted', 9, 21, 0.15, 'party-popper'],
  ['Staff plank challenge', 'leaderBoard', 'inProgress', -3, 14, 0, 'stopwatch'],
];

const { trainer, sharedTrainer, owner, frontDesk, manager } = people;

export const seedGroupChallenges: Seed = (business) => {
  const clients = Object.values(business.profiles).filter(
    ({ id, type, status }) => type === 'client' && status === 'active' && business.businessOf[id] === 10,
  );
  business.challenges = rows.map(
    ([challengeName, challengeType, challengeStatus, starts, days, share, thing], index) => {
      const challengeID = 61 + index;
      const picture = business.files.push({
        type: 'image/png',
        get content() {
          return emblem(thing, index);
        },
        modified: Date.now(),
        data: { attachTo: challengeID, attachType: 'challenge' },
      });
      const leaders = share ? [trainer, owner] : [owner, manager];
      const staff = [
        ...leaders.map(({ profile }) => [profile.id, 'challengeLeader']),
        ...[sharedTrainer, frontDesk].map(({ profile }) => [profile.id, 'challengeTrainer']),
      ];
      const participants = clients
        .filter(({ id }) => lot(id, challengeID) < share)
        .map(({ id }) => [id, 'challengeParticipant']);
      return {
        groupID: 10,
        challengeID,
        challengeName,
        challengeType,
        challengeStatus,
        startDate: convertToUtc(dayjs().startOf('day').add(starts, 'day')),
        endDate: convertToUtc(
          dayjs()
            .startOf('day')
            .add(starts + days, 'day'),
        ),
        icon: { id: picture },
        members: Object.fromEntries([...staff, ...participants]),
      };
    },
  );
};
