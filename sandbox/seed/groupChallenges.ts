/*
 * Turns a table of challenge descriptions into the sandbox's stored challenges, with dates
 * relative to today, so that they keep matching their status whenever the sandbox is seeded.
 * Seeding picks the active clients, draws who takes part and how many points they have, and adds
 * staff as leaders and trainers. The draws depend on the user's and the challenge's id, so they
 * repeat at each seeding. Profiles, `businessOf` and `files` must already be filled.
 */
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import type {
  ChallengeRecord,
  ChallengeRole,
  ChallengeRules,
  ChallengeStatus,
  ChallengeThemes,
  ChallengeType,
} from '@/feature/community/challenges/types';
import type { Seed } from '../business';
import { emblem } from '../portrait';
import { lot } from './form';

declare module '../business' {
  interface Business {
    challenges: SandboxChallenge[];
  }
}

/**
 * `members` contains staff as well as participants, `points` only participants. A member without
 * an entry in `points` is therefore normal.
 */
export type SandboxChallenge = Omit<ChallengeRecord, 'userCount' | 'singedInRole' | 'challengeParticipant'> & {
  groupID: number;
  /** The roles of the members, by user id. */
  members: Record<number, ChallengeRole>;
  /** The points of the participants, by user id. Ranks and levels are calculated from them. */
  points: Record<number, number>;
};

type Row = {
  name: string;
  description: string;
  type: ChallengeType;
  status: ChallengeStatus;
  theme: ChallengeThemes;
  /**
   * The first day, counted from today; negative if it has passed. The status isn't calculated from
   * it, so both have to agree: -45 with 30 days ended 15 days ago and is `completed`.
   */
  starts: number;
  days: number;
  /** The share of the clients who take part, from 0 to 1. */
  share: number;
  /**
   * The name of the picture that `emblem` draws for the icon.
   */
  thing: string;
  rules: ChallengeRules;
  /** Users with a fixed number of points. `null` means that they don't take part. */
  certain?: Record<number, number | null>;
};

const { trainer, sharedTrainer, owner, frontDesk, manager, fullClient, basicClient } = people;
const CLIENT = fullClient.profile.id;

/**
 * The position of a row determines its challenge's id, and the id is a seed for the draws. A row
 * inserted in the middle changes the ids, participants and points of those after it, so add new
 * ones at the end.
 */
const rows: Row[] = [
  {
    name: '30 days of movement',
    description: 'Move a little every day for a month. It all counts, and everybody can get to the top.',
    type: 'threshold',
    status: 'inProgress',
    theme: 'thresholdTheme1',
    starts: -12,
    days: 30,
    share: 0.75,
    thing: 'fire',
    rules: {
      completionThreshold: 400,
      dailyCapItemCount: 3,
      workoutCompleted: 20,
      cardioCompleted: 10,
      habitCompleted: 5,
    },
    certain: { [CLIENT]: 230 },
  },
  {
    name: 'Step race',
    description: 'Who goes the furthest in four weeks? Walks, runs and rides all bring points.',
    type: 'leaderBoard',
    status: 'inProgress',
    theme: 'leaderboardTheme1',
    starts: -5,
    days: 28,
    share: 0.8,
    thing: 'running-shoe',
    rules: { cardioCompleted: 15, personalBest: 25, goalHit: 50 },
    certain: { [CLIENT]: null },
  },
  {
    name: 'Ten workouts in a month',
    description: 'Ten workouts in thirty days, in any order.',
    type: 'threshold',
    status: 'completed',
    theme: 'thresholdTheme2',
    starts: -45,
    days: 30,
    share: 0.25,
    thing: 'trophy',
    rules: { completionThreshold: 100, workoutCompleted: 10 },
    certain: { [CLIENT]: 100 },
  },
  {
    name: 'Fresh start',
    description: 'Three weeks of good habits.',
    type: 'leaderBoard',
    status: 'notStarted',
    theme: 'leaderboardTheme1',
    starts: 9,
    days: 21,
    share: 0.15,
    thing: 'party-popper',
    rules: { habitCompleted: 5, nutritionGoalHit: 10 },
  },
  {
    name: 'Staff plank challenge',
    description: 'For those who always tell others to hold on.',
    type: 'leaderBoard',
    status: 'inProgress',
    theme: 'leaderboardTheme1',
    starts: -3,
    days: 14,
    share: 0,
    thing: 'stopwatch',
    rules: { workoutCompleted: 10 },
  },
  {
    name: 'Eat well together',
    description: 'Six weeks of meals that do you good.',
    type: 'threshold',
    status: 'inProgress',
    theme: 'thresholdTheme3',
    starts: -20,
    days: 42,
    share: 0.5,
    thing: 'green-salad',
    rules: { completionThreshold: 300, dailyCapItemCount: 1, nutritionGoalHit: 10, goalHit: 40 },
  },
  {
    name: 'Autumn cardio cup',
    description: 'Every minute out of breath brought the cup a little nearer.',
    type: 'leaderBoard',
    status: 'completed',
    theme: 'leaderboardTheme1',
    starts: -60,
    days: 40,
    share: 0.3,
    thing: 'sports-medal',
    rules: { cardioCompleted: 10, personalBest: 20 },
    certain: { [CLIENT]: 900, [basicClient.profile.id]: 1000 },
  },
];

/** Generates a participant's points. They are rounded, so that many participants have equal points. */
const earned = (userID: number, challengeID: number, { rules, type, status }: Row) => {
  if (status === 'notStarted') return 0;
  // The range goes 15% past the threshold, so that some participants have completed the challenge.
  // With a threshold of 400 the limit is 460: a lot of 0.9 gives 414, which is rounded to 425.
  // Without a threshold, everybody would get 0.
  const most = type === 'threshold' ? (rules.completionThreshold ?? 0) * 1.15 : 500;
  return Math.round((lot(userID, challengeID, 1) * most) / 25) * 25;
};

export const seedGroupChallenges: Seed = (business) => {
  const clients = Object.values(business.profiles).filter(
    ({ id, type, status }) => type === 'client' && status === 'active' && business.businessOf[id] === 10,
  );
  business.challenges = rows.map((row, index) => {
    const { name, description, type, status, theme, starts, days, share, thing, rules, certain = {} } = row;
    // The seven rows get the ids 61 to 67.
    const challengeID = 61 + index;
    const picture = business.files.push({
      type: 'image/png',
      // A getter, so the emblem is drawn when the content is read, not during seeding. Copying the
      // file with a spread would draw it at once.
      get content() {
        return emblem(thing, index);
      },
      modified: Date.now(),
      data: { attachTo: challengeID, attachType: 'challenge' },
    });
    // A share of 0 marks a challenge among staff, which the manager leads in place of the trainer.
    const leaders = share ? [trainer, owner] : [owner, manager];
    const staff = [
      ...leaders.map(({ profile }) => [profile.id, 'challengeLeader']),
      ...[sharedTrainer, frontDesk].map(({ profile }) => [profile.id, 'challengeTrainer']),
    ];
    // An entry in `certain` overrules the draw: a number lets the client in whatever the share is,
    // `null` keeps them out. For the others, a share of 0.25 admits those whose lot is below 0.25,
    // and a share of 0 admits nobody.
    const participants = clients
      .map(({ id }) => id)
      .filter((id) => (id in certain ? certain[id] !== null : lot(id, challengeID) < share));
    // Days are added to local midnight before the conversion to UTC. The end is the midnight after
    // the last day: a start of -12 with 30 days ends as the 18th day from today begins.
    const start = dayjs().startOf('day').add(starts, 'day');
    return {
      groupID: 10,
      challengeID,
      challengeName: name,
      description,
      challengeType: type,
      challengeStatus: status,
      theme,
      rules,
      startDate: convertToUtc(start),
      endDate: convertToUtc(start.add(days, 'day')),
      icon: { id: picture },
      members: Object.fromEntries([...staff, ...participants.map((id) => [id, 'challengeParticipant'])]),
      points: Object.fromEntries(participants.map((id) => [id, certain[id] ?? earned(id, challengeID, row)])),
    };
  });
};
