import { map } from 'rxjs';
import { searchEither$ } from '@/common/search/plainSigns';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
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

const withPoints = <Person extends { points: number }>(one: Person) => ({ ...one, points: one.points ?? 0 });

const readLevel = ({ participants, participantCount }: ChallengeLevel): ChallengeLevel => {
  const named = readList(participants ?? [], withPoints, 'name');
  return { participants: named, participantCount: participantCount ?? named.length };
};

export class GroupChallengeService {
  constructor(private readonly service: RequestService) {}

  private read$<Answer>(url: string, body: object) {
    return this.service.read$<Answer>({ url, body }).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }
  /** Sends a change to a challenge's participants or trainers. */
  private setMembers$<Answer = unknown>(url: string, body: { challengeID: number }) {
    return this.service
      .set$<Answer>({ url, body, record: records.challengeMembers(body.challengeID) })
      .pipe(map(({ data }) => data));
  }
  private removeMember$(url: string, body: { challengeID: number }) {
    return this.service.remove$({ url, body, record: records.challengeMembers(body.challengeID) });
  }

  /**
   * Adds a challenge. `known` contains the ids of the challenges that the user had before. If the response is lost, the app
   * uses them to find the added challenge: it has the same name and a new id.
   */
  add$(body: Partial<ChallengeRecord>, known: number[]) {
    const isNew = (before: number[]) => (one: ChallengeRecord) =>
      one.challengeName === body.challengeName && !before.includes(one.challengeID);
    return this.service.add$<unknown, unknown, number[]>(
      { url: paths.add, body },
      {
        mark: known,
        find$: (before) =>
          this.getList$({ view: 'mine' }).pipe(map(({ challenges }) => challenges.find(isNew(before)))),
      },
    );
  }
  /** Changes only the given fields. */
  set$(body: Partial<ChallengeRecord> & { challengeID: number }) {
    return this.service.set$({ url: paths.set, body, isPlain: true, record: records.challenge(body.challengeID) });
  }
  /**
   * Deletes a challenge and all its points. `participants` is the number that the user has seen. Stops if there are more by
   * now, because they would lose points without the user knowing.
   */
  delete$(challengeID: number, participants: number) {
    return this.service.remove$({
      url: paths.delete,
      body: { challengeID },
      record: records.challenge(challengeID),
      read$: (own) => new GroupChallengeService(own).get$(challengeID),
      findUnseen: ({ challenge: { userCount = 0 } }) => userCount > participants,
    });
  }
  get$(challengeID: number) {
    return this.read$<{ challenge: ChallengeRecord }>(paths.get, { challengeID }).pipe(
      map(({ challenge }) => {
        const [record] = readList([challenge], 'challengeID', 'challengeName');
        if (!record) throw new Error('The answer lacks its challenge');
        return { challenge: record };
      }),
    );
  }
  getList$(body: { view: ChallengeListView; role?: ChallengeRole }) {
    return this.read$<{ challenges: ChallengeRecord[] }>(paths.getList, body).pipe(
      map((data) => ({ challenges: readList(listIn(data, 'challenges'), 'challengeID', 'challengeName') })),
    );
  }
  join$(challengeID: number) {
    return this.setMembers$(paths.join, { challengeID });
  }
  leave$(challengeID: number) {
    return this.removeMember$(paths.leave, { challengeID });
  }

  addParticipants$(body: { challengeID: number; userIDs: number[] }) {
    return this.setMembers$(paths.addParticipants, body);
  }
  addParticipantsByTag$(body: { challengeID: number; userTags: string[] }) {
    return this.setMembers$<AddByTagResult>(paths.addParticipantsByTag, body).pipe(
      map((result) => ({ ...result, addedToChallengeCount: result.addedToChallengeCount ?? 0 })),
    );
  }
  removeParticipants$(body: Member) {
    return this.removeMember$(paths.removeParticipants, body);
  }
  /**
   * Loads a page of the leaderboard. With `userID`, the page begins `preload` places before this user, otherwise at the top.
   * `reversed` begins with the lowest points.
   */
  getLeaderboardParticipantList$(body: PageRequest & { userID: number | null; reversed: boolean; preload: number }) {
    return this.getParticipants$(paths.getLeaderboardParticipantList, body);
  }
  getThresholdParticipantList$(body: PageRequest & { level?: LevelType }) {
    return this.getParticipants$(paths.getThresholdParticipantList, body);
  }
  private getParticipants$(url: string, { searchTerm, ...body }: PageRequest) {
    const ask$ = (name: string | null) =>
      this.read$<People<{ participants: ChallengeParticipant[] }>>(url, { ...body, searchTerm: name }).pipe(
        map((data) => ({
          participants: readList(listIn(data, 'participants'), withPoints, 'userID', 'name'),
          total: data.total,
        })),
      );
    return searchTerm
      ? searchEither$(searchTerm, ask$, ({ participants, total }) => total ?? participants.length)
      : ask$(searchTerm);
  }
  getParticipantOverview$(body: { challengeID: number; participantsToDisplay: number }) {
    return this.read$<{ levels: ChallengeLevels }>(paths.getParticipantOverview, body).pipe(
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
    return this.setMembers$(paths.addAdmin, body);
  }
  removeAdmin$(body: Member) {
    return this.removeMember$(paths.removeAdmin, body);
  }
  setAdminRole$(body: Member & { challengeRole: ChallengeRole }) {
    return this.setMembers$(paths.setAdminRole, body);
  }
  getAdminList$(body: PageRequest) {
    return this.read$<People<{ admins: ChallengeAdmin[] }>>(paths.getAdminList, body).pipe(
      map((data) => ({ admins: readList(listIn(data, 'admins'), 'userID', 'name'), total: data.total })),
    );
  }
}

declare module '@/core/store/state' {
  interface Services {
    groupChallengeService: GroupChallengeService;
  }
}
