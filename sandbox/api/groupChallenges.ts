import { RefusalCode } from '@/core/server/refusalCodes';
import { challengePaths as paths } from '@/feature/community/challenges/paths';
import {
  type AddByTagResult,
  type ChallengeAdmin,
  type ChallengeLevels,
  type ChallengeListView,
  type ChallengeParticipant,
  type ChallengeRecord,
  type ChallengeRole,
  LevelType,
  THRESHOLD_TOP_LEVEL,
} from '@/feature/community/challenges/types';
import { type Api, type Call, Refusal } from '../api';
import type { SandboxChallenge } from '../seed/groupChallenges';
import { clientsOf } from './user';

/** The maximum number of participants. */
const LIMIT = 500;

type About<More = unknown> = Call<{ challengeID: number } & More>;
type PageRequest = { searchTerm?: string | null; start?: number; count?: number };

const find = ({ business, account, body }: About) => {
  const challenge = business.challenges.find(
    ({ challengeID, groupID }) => challengeID === body.challengeID && groupID === account.groupID,
  );
  if (!challenge) throw new Refusal(406, 'This challenge is gone', 406);
  return challenge;
};
const findLed = (call: About) => {
  const challenge = find(call);
  if (challenge.members[call.account.id] !== 'challengeLeader') {
    throw new Refusal(403, 'Only leaders of the challenge can do this', 403);
  }
  return challenge;
};

const isParticipant = (role?: ChallengeRole) => role === 'challengeParticipant';
const withRole = ({ members }: SandboxChallenge, isWanted: (role: ChallengeRole) => boolean) =>
  Object.keys(members)
    .map(Number)
    .filter((id) => isWanted(members[id]));

const personOf = ({ business }: Call, userID: number) => {
  const { firstName, lastName, profileIconUrl } = business.profiles[userID];
  return { userID, name: `${firstName} ${lastName}`, profileIconUrl };
};

/** Returns the participants, the most points first. Equal points share a rank, and the next ranks are skipped. */
const rank = (call: Call, challenge: SandboxChallenge): (ChallengeParticipant & { level: number })[] => {
  const all = withRole(challenge, isParticipant)
    .map((id) => ({ ...personOf(call, id), points: challenge.points[id] ?? 0 }))
    .sort((one, other) => other.points - one.points || one.name.localeCompare(other.name));
  return all.map((one) => ({ ...one, level: all.findIndex(({ points }) => points === one.points) + 1 }));
};

/** Returns the participant's level. All levels need the same number of additional points. */
const levelOf = ({ rules }: SandboxChallenge, points: number) => {
  const part = Math.floor((points / (rules?.completionThreshold || 1)) * THRESHOLD_TOP_LEVEL);
  return `level${Math.min(part, THRESHOLD_TOP_LEVEL)}` as LevelType;
};

const toRecord = (call: Call, challenge: SandboxChallenge): ChallengeRecord => {
  const { groupID, members, points, ...record } = challenge;
  const { id } = call.account;
  const own = rank(call, challenge).find(({ userID }) => userID === id);
  return {
    ...record,
    userCount: withRole(challenge, isParticipant).length,
    singedInRole: members[id] ?? null,
    challengeParticipant: own ? { level: own.level, points: own.points } : null,
  };
};

const pageOf = <Person extends { name: string }>(people: Person[], { searchTerm, start = 0, count }: PageRequest) => {
  const term = (searchTerm ?? '').trim().toLowerCase();
  const found = people.filter(({ name }) => name.toLowerCase().includes(term));
  return { page: found.slice(start, count === undefined ? undefined : start + count), total: found.length };
};

const enter = (challenge: SandboxChallenge, userID: number) => {
  if (userID in challenge.members) return;
  if (withRole(challenge, isParticipant).length >= LIMIT) throw new Refusal(403, 'This challenge is full', 403);
  challenge.members[userID] = 'challengeParticipant';
  challenge.points[userID] = 0;
};
/** Removes a leader. A challenge must keep at least one. */
const letGo = ({ members }: SandboxChallenge, userID: number) => {
  const leaders = Object.values(members).filter((role) => role === 'challengeLeader').length;
  if (members[userID] === 'challengeLeader' && leaders === 1) {
    throw new Refusal(403, 'A challenge needs a leader', RefusalCode.lastChallengeLeader);
  }
};
const leave = (challenge: SandboxChallenge, userID: number) => {
  letGo(challenge, userID);
  delete challenge.members[userID];
  delete challenge.points[userID];
};

type Leaderboard = PageRequest & { userID: number | null; reversed?: boolean; preload?: number };

export const groupChallengesApi: Api = {
  [paths.getList]: (
    call: Call<{ view: ChallengeListView; role?: ChallengeRole }>,
  ): { challenges: ChallengeRecord[] } => {
    const { business, account, body } = call;
    return {
      challenges: business.challenges
        .filter(({ groupID }) => groupID === account.groupID)
        .filter(({ members }) => body.view === 'all' || account.id in members)
        .filter(({ members }) => !body.role || members[account.id] === body.role)
        .map((challenge) => toRecord(call, challenge)),
    };
  },
  [paths.get]: (call: About) => ({ challenge: toRecord(call, find(call)) }),
  [paths.add]: ({ business, account, body }: Call<Partial<ChallengeRecord>>) => {
    if (business.profiles[account.id].type !== 'trainer') throw new Refusal(403, 'Only trainers add challenges', 403);
    const challengeID = Math.max(0, ...business.challenges.map((challenge) => challenge.challengeID)) + 1;
    const { challengeName = 'New challenge' } = body;
    const members = { [account.id]: 'challengeLeader' as const };
    business.challenges.push({ ...body, challengeID, challengeName, groupID: account.groupID, members, points: {} });
    return { challengeID };
  },
  [paths.set]: (call: About<Partial<ChallengeRecord>>) => {
    const { userCount, singedInRole, challengeParticipant, ...changes } = call.body;
    Object.assign(findLed(call), changes);
  },
  [paths.delete]: (call: About) => {
    const { business } = call;
    business.challenges.splice(business.challenges.indexOf(findLed(call)), 1);
  },
  [paths.join]: (call: About) => enter(find(call), call.account.id),
  [paths.leave]: (call: About) => leave(find(call), call.account.id),

  [paths.addParticipants]: (call: About<{ userIDs: number[] }>) => {
    const challenge = findLed(call);
    const managed = new Set(clientsOf(call).map(({ id }) => id));
    for (const id of call.body.userIDs) {
      if (!managed.has(id)) throw new Refusal(403, 'No privilege to manage user', 403);
    }
    for (const id of call.body.userIDs) enter(challenge, id);
  },
  [paths.addParticipantsByTag]: (call: About<{ userTags: string[] }>): AddByTagResult => {
    const { business, account, body } = call;
    const challenge = findLed(call);
    const managed = new Set(clientsOf(call).map(({ id }) => id));
    const tagged = Object.values(business.profiles).filter(
      ({ id, type, status, tags }) =>
        type === 'client' &&
        status === 'active' &&
        business.businessOf[id] === account.groupID &&
        tags?.user?.some((tag) => body.userTags.includes(tag)),
    );
    const already = tagged.filter(({ id }) => id in challenge.members);
    const others = tagged.filter(({ id }) => !(id in challenge.members));
    const allowed = others.filter(({ id }) => managed.has(id));
    const added = allowed.slice(0, LIMIT - withRole(challenge, isParticipant).length);
    for (const { id } of added) enter(challenge, id);
    return {
      addedToChallengeCount: added.length,
      noAccessCount: others.length - allowed.length,
      overTheLimitCount: allowed.length - added.length,
      alreadyInChallengeCount: already.length,
      noAccessToUserGroupCount: 0,
    };
  },
  [paths.removeParticipants]: (call: About<{ userID: number }>) => {
    const challenge = findLed(call);
    if (isParticipant(challenge.members[call.body.userID])) leave(challenge, call.body.userID);
  },

  [paths.getLeaderboardParticipantList]: (call: About<Leaderboard>) => {
    const { body } = call;
    const all = rank(call, find(call));
    if (body.reversed) all.reverse();
    const own = body.userID ? all.findIndex(({ userID }) => userID === body.userID) : 0;
    const start = (body.start ?? 0) + Math.max(own - (body.preload ?? 0), 0);
    const { page, total } = pageOf(all, { ...body, start });
    return { participants: page, total };
  },
  [paths.getThresholdParticipantList]: (call: About<PageRequest & { level?: LevelType }>) => {
    const challenge = find(call);
    const { level } = call.body;
    const wanted = rank(call, challenge).filter(({ points }) => !level || levelOf(challenge, points) === level);
    const { page, total } = pageOf(wanted, call.body);
    return { participants: page.map(({ level: place, ...participant }) => participant), total };
  },
  [paths.getParticipantOverview]: (call: About<{ participantsToDisplay: number }>): { levels: ChallengeLevels } => {
    const challenge = find(call);
    const all = rank(call, challenge);
    const isLeaderboard = challenge.challengeType === 'leaderBoard';
    const levels = Object.values(LevelType).filter((level) => !isLeaderboard || level !== 'level0');
    return {
      levels: Object.fromEntries(
        levels.map((level) => {
          const there = all.filter((one) =>
            isLeaderboard ? `level${one.level}` === level : levelOf(challenge, one.points) === level,
          );
          const first = there.slice(0, call.body.participantsToDisplay);
          const participants = first.map(({ name, profileIconUrl, points }) => ({ name, profileIconUrl, points }));
          return [level, { participants, participantCount: there.length }];
        }),
      ),
    };
  },

  [paths.getAdminList]: (call: About<PageRequest>): { admins: ChallengeAdmin[]; total: number } => {
    const challenge = find(call);
    const admins = withRole(challenge, (role) => !isParticipant(role))
      .map((id) => ({ ...personOf(call, id), challengeRole: challenge.members[id] }))
      .sort((one, other) => one.challengeRole.localeCompare(other.challengeRole) || one.name.localeCompare(other.name));
    const { page, total } = pageOf(admins, call.body);
    return { admins: page, total };
  },
  [paths.addAdmin]: (call: About<{ userID: number }>) => {
    const { business, account, body } = call;
    const challenge = findLed(call);
    const user = business.profiles[body.userID];
    if (user?.type !== 'trainer' || business.businessOf[user.id] !== account.groupID) {
      throw new Refusal(404, 'This trainer is not known', 404);
    }
    challenge.members[user.id] ??= 'challengeTrainer';
  },
  [paths.removeAdmin]: (call: About<{ userID: number }>) => leave(findLed(call), call.body.userID),
  [paths.setAdminRole]: (call: About<{ userID: number; challengeRole: ChallengeRole }>) => {
    const { userID, challengeRole } = call.body;
    const challenge = findLed(call);
    if (!(userID in challenge.members)) throw new Refusal(404, 'This trainer is not in the challenge', 404);
    if (challengeRole !== 'challengeLeader') letGo(challenge, userID);
    challenge.members[userID] = challengeRole;
  },
};
