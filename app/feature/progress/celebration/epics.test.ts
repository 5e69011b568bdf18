/*
 * Tests the epics that turn a finished workout, cardio activity, habit or challenge into a
 * summary. `celebrate` builds a small store around the real root epic, dispatches one action and
 * collects both the summary and the actions that follow. The helpers `workout` and `cardio` fill
 * in the state slices, so that the tests state only records, totals and milestones. The state
 * never changes during a test, as the reducer returns it untouched.
 */
import { applyMiddleware, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import * as BestStats from '@/common/workouts/personalBests';
import type { BrokenRecord, ExerciseBestStats, RecordType } from '@/common/workouts/types';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import {
  showSummaryCardio,
  showSummaryHabit,
  showSummaryLeaderboardChallenge,
  showSummaryWorkout,
} from '@/feature/progress/celebration/actions';
import { summaryRootEpic } from '@/feature/progress/celebration/epics';
import { observe, SHOW_SUMMARY } from '@/feature/progress/celebration/summaryScreen';
import type { SummaryProps } from '@/feature/progress/celebration/types';
import type { HabitStreakResult } from '@/feature/progress/habits/types';
import type { CardioMilestone } from '@/feature/training/cardio/types';

/**
 * Dispatches the action in a client's app with these slices. Returns the summary, and the actions that were dispatched after
 * it.
 */
const celebrate = (action: Action, slices: object = {}) => {
  const state: any = { ...stateOf('fullClient'), ...slices };
  const seen: Action[] = [];
  // The epics receive these modules as dependencies.
  const middleware = createEpicMiddleware({ BestStats, Units, User } as any);
  // Stands behind the epic middleware and records the actions which that one passes on.
  const log = () => (next: (sent: any) => unknown) => (sent: any) => {
    seen.push(sent);
    return next(sent);
  };
  const store = createStore((known: any = state) => known, state, applyMiddleware(middleware, log));
  middleware.run(summaryRootEpic);
  let summary: SummaryProps | undefined;
  // The subscription ends right after the dispatch, so only a summary that is sent synchronously
  // is seen. An epic that waited would leave `summary` undefined.
  const stop = observe(SHOW_SUMMARY, (shown) => {
    summary = shown;
  });
  store.dispatch(action);
  stop();
  // The first recorded action is the dispatched one itself, so it's left out.
  return { summary, followed: seen.slice(1) };
};

/**
 * The totals in `clientSummary` must belong to this user, otherwise no summary is shown.
 */
const userID = User.id(stateOf('fullClient') as any);
/**
 * Both IDs default to 1. For cardio records the third argument chooses the activity, which decides
 * the wording of the title.
 */
const broken = (recordType: RecordType, bestStats: ExerciseBestStats, exerciseID = 1): BrokenRecord => ({
  dailyExerciseID: 1,
  exerciseID,
  name: 'Plank',
  recordType,
  bestStats,
});
const workout = (workoutsTotal: number | undefined, brokenRecords: BrokenRecord[], milestone: number | null = null) =>
  celebrate(showSummaryWorkout(), {
    workout: { brokenRecords, milestone },
    clientSummary: { summary: { userID, workoutsTotal }, inProgress: false },
  }).summary;
/**
 * The activity always has the ID 7. An empty object as `record` means that no record was broken,
 * and without `data` there is no milestone.
 */
const cardio = (cardioTotal: number, record: BrokenRecord | object, data?: Partial<CardioMilestone>) =>
  celebrate(showSummaryCardio(7), {
    cardio: { brokenRecords: record, milestone: data && { data } },
    clientSummary: { summary: { userID, cardioTotal }, inProgress: false },
  }).summary;

/**
 * The stats come in pairs of a best value and its increase. Merged with `heavierOnce`, one
 * exercise has two personal bests.
 */
const heavier = { maxWeight: 100, maxWeightIncrease: 5 };
const heavierOnce = { oneRepMax: 110, oneRepMaxIncrease: 5 };
const faster = { maxSpeed: 12, maxSpeedIncrease: 1 };
const { rowing, running } = CardioTypes;

// The columns are the records, the milestone, and the expected type, `bestTotal` and title. Bests
// are counted per value and not per exercise, so one record can give 2. A record without stats
// gives 0 but still a title for one new best. With a milestone, the type changes while the bests
// are still counted and named in the title.
test.each([
  ['one record', [broken('strength', heavier)], null, 'heaviestWeight', 1, 'Heaviest weight ever!'],
  [
    'two bests of one exercise',
    [broken('strength', { ...heavier, ...heavierOnce })],
    null,
    'personalBest',
    2,
    'You set 2 new personal bests!',
  ],
  [
    'a record by name',
    [broken('timedStrength', { maxLoadTime: 90, maxLoadTimeIncrease: 5 })],
    null,
    'longestTime',
    1,
    'Longest Plank ever!',
  ],
  [
    'a record without anything to show',
    [broken('general', {})],
    null,
    'personalBest',
    0,
    'You set a new personal best!',
  ],
  [
    'a milestone, which has priority over records',
    [broken('strength', { ...heavier, ...heavierOnce })],
    50,
    'milestoneWorkout',
    2,
    'Congratulations!\nYou’ve completed 50 workouts and set 2 new personal bests!',
  ],
])('the summary of a workout with %s', (_what, records, milestone, summaryType, bestTotal, title) => {
  expect(workout(50, records, milestone)).toMatchObject({ summaryType, bestTotal, title });
});

test('the first workout has a text of its own, and without a total no number is shown', () => {
  expect(workout(1, [], 1)).toMatchObject({
    title: 'Congratulations!\nYou’ve completed your 1st workout!',
    subtitle: 'You’re off to a great start!',
  });
  // The same total without a milestone gives the plain summary.
  expect(workout(1, [])).toMatchObject({ summaryType: 'completedWorkout', subtitle: 'workouts completed' });
  // An unknown total leaves the type undefined and the subtitle empty, but there is still a title.
  expect(workout(undefined, [])).toMatchObject({
    summaryType: undefined,
    title: expect.stringMatching(/!$/),
    subtitle: '',
  });
});

test('an incomplete record is skipped, and the others are shown', () => {
  // Removes `bestStats` from a valid record, so that this is the only thing wrong with it.
  const { bestStats: _left, ...odd } = broken('strength', heavier);
  expect(workout(9, [odd as BrokenRecord, broken('strength', heavier)])).toMatchObject({
    summaryType: 'heaviestWeight',
    brokenRecords: [{ name: 'Plank' }],
  });
});

test('rowing records show the pace, and running records the speed', () => {
  // Both activities share the type `fastestRun`; only the title tells them apart.
  expect(cardio(3, broken('cardio', faster, rowing))).toMatchObject({
    summaryType: 'fastestRun',
    bestTotal: 1,
    title: 'Fastest row ever!',
  });
  expect(cardio(3, broken('cardio', faster, running))).toMatchObject({ summaryType: 'fastestRun', bestTotal: 1 });
  // A total of 1 takes the singular, and the ID of the activity is handed on in the summary.
  expect(cardio(1, {})).toMatchObject({ subtitle: 'cardio session completed', id: 7 });
});

test('a cardio milestone shows hours or the distance in the user’s unit, and the next milestone if there is one', () => {
  // Times are in seconds: 5400 is 1.5 hours and the next milestone of 36000 is 10 hours.
  const time = { type: 'time', milestoneValue: 5400, nextMilestoneValue: 36000, exerciseID: running } as const;
  expect(cardio(3, {}, time)).toMatchObject({
    title: 'Congratulations!\nYou’ve hit 1.5 hours for Running.',
    subtitle: expect.stringMatching(/when you hit 10 hours\.$/),
  });
  // Without `nextMilestoneValue` the subtitle is a general one. The record that comes with it is
  // added to the title as one new personal best.
  const distance = { type: 'distance', milestoneValue: 100, exerciseID: rowing } as const;
  expect(cardio(3, broken('cardio', faster, rowing), distance)).toMatchObject({
    title: 'Congratulations!\nYou’ve hit 100 kilometers for Rowing with 1 new personal best.',
    subtitle: 'Keep up the good work!',
  });
});

test('a summary isn’t shown if another client was selected meanwhile, but the activity’s save is completed', () => {
  // The totals belong to user 999, while the selected client is another one.
  const other = { clientSummary: { summary: { userID: 999, cardioTotal: 3, workoutsTotal: 3 }, inProgress: false } };
  expect(celebrate(showSummaryWorkout(), { ...other, workout: { brokenRecords: [] } }).summary).toBeUndefined();
  const { summary, followed } = celebrate(showSummaryCardio(7), { ...other, cardio: { brokenRecords: {} } });
  expect(summary).toBeUndefined();
  // The array must match in length too, so the save is the only action that follows.
  expect(followed).toMatchObject([{ type: 'POST_CARDIO_SAVE', payload: { id: 7 } }]);
});

/**
 * An ordinary day, which gives no summary. Each row below overrides only the fields that matter to
 * it.
 */
const streak = { currentStreak: 4, longestStreak: 4, previousLongestStreak: 4, streakBroken: false };
// The optional last column is a pattern for the subtitle; by default it just mustn't be empty.
// `streakBroken` goes with `winningStreak`, so it stands for a beaten record and not for an
// interrupted streak. A `milestoneHabit` has priority over it, but a current streak of 0 gives no
// summary even with a milestone.
test.each<[string, Partial<HabitStreakResult>, string | undefined, RegExp?]>([
  ['the first day', { currentStreak: 1, longestStreak: 1 }, 'startStreak'],
  [
    'the first day after a longer streak',
    { currentStreak: 1, longestStreak: 5, previousLongestStreak: 5 },
    'restartStreak',
    /was 5 days long/,
  ],
  ['a badge', { milestoneHabit: 4, nextMilestone: 7, streakBroken: true }, 'milestoneStreak', /at 7 days!$/],
  ['the last badge', { milestoneHabit: 365 }, 'milestoneStreak', /Instagram!$/],
  ['a new longest streak', { streakBroken: true, nextMilestone: 7 }, 'winningStreak'],
  ['any other day', {}, undefined],
  ['no streak', { currentStreak: 0, milestoneHabit: 3 }, undefined],
])('the summary of a habit after %s', (_day, result, summaryType, subtitle = /./) => {
  const { summary } = celebrate(showSummaryHabit({ id: 1, ...streak, ...result }));
  expect(summary?.summaryType).toBe(summaryType);
  // Rows that expect no summary have no subtitle to check.
  if (summary) expect(summary.subtitle).toMatch(subtitle);
});

test('a place in a challenge opens the challenge, also if its name isn’t known', () => {
  // Only challenge 5 has a name in the state, so 6 serves as the unknown one.
  const known = { groupChallenges: { challengeList: { data: { challenges: { 5: { challengeName: 'Steps' } } } } } };
  const { summary, followed } = celebrate(showSummaryLeaderboardChallenge(5, 2), known);
  expect(summary).toMatchObject({ summaryType: 'challengeLeaderboardSecond', title: 'You finished 2nd in Steps!' });
  const unknown = celebrate(showSummaryLeaderboardChallenge(6, 1), known);
  expect(unknown.summary).toBeUndefined();
  for (const [opened, challenge] of [
    [followed, 5],
    [unknown.followed, 6],
  ]) {
    // Opening the details doesn't depend on the summary, and nothing else is dispatched in either
    // case.
    expect(opened).toMatchObject([{ payload: { name: 'ChallengeDetails', params: { challenge } } }]);
  }
});
