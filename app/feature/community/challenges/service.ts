import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { challengePaths as paths } from '@/feature/community/challenges/paths';
import {
  type AddByTagResult,
  type ChallengeAdmin,
  type ChallengeLevel,
  type ChallengeLevels,
  type ChallengeListView,
  type ChallengeParticipant,
  type ChallengeRecord,
  type ChallengeRole,
  LevelType,
} from '@/feature/community/challenges/types';

type Member = { challengeID: number; userID: number };
type PageRequest = { challengeID: number; searchTerm: string | null; start: number; count: number };
type People<Person> = { total?: number } & Person;

const readParticipants = (list?: ChallengeParticipant[]) =>
  readList(list, (one) => ({ ...one, points: one.points ?? 0 }), 'userID', 'name');

const readLevel = ({ participants, participantCount }: ChallengeLevel): ChallengeLevel => {
  const named = readParticipants(participants ?? []);
  return { participants: named, participantCount: participantCount ?? named.length };
};

export class GroupChallengeService {
  constructor(private readonly service: RequestService) {}

  private send$<Answer = unknown>(url: string, body: object) {
    return this.service.fetch$<Answer>({ url, body }).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }

  add$(body: Partial<ChallengeRecord>) {
    return this.send$(paths.add, body);
  }
  set$(body: Partial<ChallengeRecord>) {
    return this.send$(paths.set, body);
  }
  delete$(challengeID: number) {
    return this.send$(paths.delete, { challengeID });
  }
  get$(challengeID: number) {
    return this.send$<{ challenge: ChallengeRecord }>(paths.get, { challengeID }).pipe(
      map(({ challenge }) => {
        const [record] = readList([challenge], 'challengeID', 'challengeName');
        if (!record) throw new Error('The answer lacks its challenge');
        return { challenge: record };
      }),
    );
  }
  getList$(body: { view: ChallengeListView; role?: ChallengeRole }) {
    return this.send$<{ challenges: ChallengeRecord[] }>(paths.getList, body).pipe(
      map(({ challenges }) => ({ challenges: readList(challenges, 'challengeID', 'challengeName') })),
    );
  }
  join$(challengeID: number) {
    return this.send$(paths.join, { challengeID });
  }
  leave$(challengeID: number) {
    return this.send$(paths.leave, { challengeID });
  }

  addParticipants$(body: { challengeID: number; userIDs: number[] }) {
    return this.send$(paths.addParticipants, body);
  }
  addParticipantsByTag$(body: { challengeID: number; userTags: string[] }) {
    return this.send$<AddByTagResult>(paths.addParticipantsByTag, body).pipe(
      map((result) => ({ ...result, addedToChallengeCount: result.addedToChallengeCount ?? 0 })),
    );
  }
  removeParticipants$(body: Member) {
    return this.send$(paths.removeParticipants, body);
  }
  /**
   * `preload` asks for the part that begins so many places before `userID`; without a user the list begins at its top.
   * `reversed` would begin with the fewest points.
   */
  getLeaderboardParticipantList$(body: PageRequest & { userID: number | null; reversed: boolean; preload: number }) {
    return this.getParticipants$(paths.getLeaderboardParticipantList, body);
  }
  getThresholdParticipantList$(body: PageRequest & { level?: LevelType }) {
    return this.getParticipants$(paths.getThresholdParticipantList, body);
  }
  private getParticipants$(url: string, body: PageRequest) {
    return this.send$<People<{ participants: ChallengeParticipant[] }>>(url, body).pipe(
      map(({ participants, total }) => ({ participants: readParticipants(participants), total })),
    );
  }
  getParticipantOverview$(body: { challengeID: number; participantsToDisplay: number }) {
    return this.send$<{ levels: ChallengeLevels }>(paths.getParticipantOverview, body).pipe(
      map(({ levels }) => {
        const all = Object.values(LevelType).flatMap((level) => {
          const sent = levels[level];
          return sent ? [[level, readLevel(sent)]] : [];
        });
        return { levels: Object.fromEntries(all) as ChallengeLevels };
      }),
    );
  }

  addAdmin$(body: Member) {
    return this.send$(paths.addAdmin, body);
  }
  removeAdmin$(body: Member) {
    return this.send$(paths.removeAdmin, body);
  }
  setAdminRole$(body: Member & { challengeRole: ChallengeRole }) {
    return this.send$(paths.setAdminRole, body);
  }
  getAdminList$(body: PageRequest) {
    return this.send$<People<{ admins: ChallengeAdmin[] }>>(paths.getAdminList, body).pipe(
      map(({ admins, total }) => ({ admins: readList(admins, 'userID', 'name'), total })),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    groupChallengeService: GroupChallengeService;
  }
}
