/*
 * Turns actions about finished workouts, cardio activities, habits, goals and challenges into
 * summaries for `summaryScreen`. For a workout or cardio activity, the path runs from the store
 * through `withStats`, which prepares the personal bests, to `getSummaryType`, and then to a title
 * builder that needs the chosen type. The finished content goes straight to the screen's channel
 * and not into the store. What an epic emits afterwards differs: nothing, a reload of the goals,
 * the opening of a challenge, or the `postSave` that a cardio activity still needs. Workout and
 * cardio summaries also depend on the loaded totals belonging to the selected client.
 */
import { EMPTY, ignoreElements, map, mergeMap, tap } from 'rxjs';
import { roundToHundredths } from '@/common/units/rounding';
import type { BestStats, BrokenRecordItem } from '@/common/workouts/personalBests';
import type { BrokenRecord } from '@/common/workouts/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getChallengeScreenNavAction } from '@/feature/community/challenges/challengeScreen';
import { getChallengeListItem } from '@/feature/community/challenges/selectors';
import {
  showSummaryBodyStats,
  showSummaryCardio,
  showSummaryCustomGoal,
  showSummaryHabit,
  showSummaryLeaderboardChallenge,
  showSummaryThresholdChallenge,
  showSummaryWorkout,
} from '@/feature/progress/celebration/actions';
import { summaryScreen } from '@/feature/progress/celebration/summaryScreen';
import { getSummaryType } from '@/feature/progress/celebration/summaryType';
import {
  buildGoalTitle,
  buildStreaksTitle,
  buildWeightTitle,
  buildWorkoutTitle,
} from '@/feature/progress/celebration/titles';
import { MODES, SUMMARY_TYPES, type SummaryProps, type SummaryType } from '@/feature/progress/celebration/types';
import { fetchGoals } from '@/feature/progress/goals/actions';
import type { HabitStreakResult } from '@/feature/progress/habits/types';
import { postSave } from '@/feature/training/cardio/actions';

type RecordServices = Pick<Services, 'BestStats' | 'Units' | 'User'>;

/**
 * Adds the pace fields that are derived from the speed. Both the speed and its increase must be
 * present and not 0; otherwise the stats come back unchanged, without a calculated pace. The input
 * object is copied rather than changed, because it comes from the store.
 */
const getBestStatsWithPace = (bestStats: BestStats, { BestStats: best }: RecordServices): BestStats => {
  const { maxSpeed, maxSpeedIncrease } = bestStats;
  if (!maxSpeed || !maxSpeedIncrease) return bestStats;
  return {
    ...bestStats,
    pace: best.calculatePace(maxSpeed),
    paceImprove: best.calculateFastestPace(maxSpeed, maxSpeedIncrease),
  };
};

/**
 * Adds to each personal best the rows that the summary shows. Skips a personal best without the needed fields, because
 * the server may leave them out.
 */
const withStats = (
  records: Partial<BrokenRecord>[],
  state: RootState,
  services: RecordServices,
): BrokenRecordItem[] => {
  const { buildStats, summaryBuilders } = services.BestStats;
  const units = services.Units.unitsShort(state);
  return records.flatMap((record) => {
    const { recordType, exerciseID: id, dailyExerciseID = 0 } = record;
    // An empty array makes `flatMap` drop the record, so the result can be shorter than the input.
    // An id of 0 counts as missing here.
    if (!record.bestStats || !recordType || !id) return [];
    // This has to come before `buildStats`, which builds its rows from the stats it is given and
    // so receives the pace fields too.
    const bestStats = getBestStatsWithPace(record.bestStats, services);
    const stats = buildStats({ builders: summaryBuilders, bestStats, units, withImprove: true, recordType, id });
    // The record's own name wins, even if it is empty. The activity name is looked up only for a
    // missing name, and an id without an entry there gives an empty name.
    const name = record.name ?? strings.cardioActivityTitleNames[id] ?? '';
    return { dailyExerciseID, exerciseID: id, name, recordType, bestStats, stats };
  });
};

/**
 * Returns whether the loaded totals belong to the client who is selected now. The trainer may have selected another one
 * during the load.
 */
const isInView = (state: RootState, { User }: RecordServices) =>
  state.clientSummary.summary.userID === User.getClientContext(state);

/**
 * Collects the content first and the texts last, because `buildWorkoutTitle` reads the type,
 * total, milestone and number of personal bests from `summary`. If the total is unknown,
 * `getSummaryType` returns `undefined`, and the summary is still shown, with the default texts.
 */
const showWorkout = (state: RootState, services: RecordServices) => {
  const { milestone } = state.workout;
  const { workoutsTotal: total } = state.clientSummary.summary;
  const brokenRecords = withStats(state.workout.brokenRecords, state, services);
  const summaryType = getSummaryType(brokenRecords, total, milestone, MODES.Workout);
  // The milestone is passed on only if it decided the type. For example, a milestone of 50 with a
  // total of 50 gives `MilestoneWorkout` and 50, but the same milestone with an unknown total
  // gives no type and 0.
  const summary = {
    summaryType,
    mode: MODES.Workout,
    total,
    milestone: summaryType === SUMMARY_TYPES.MilestoneWorkout ? (milestone ?? 0) : 0,
    brokenRecords,
    bestTotal: services.BestStats.getPBQuantity(brokenRecords),
  };
  summaryScreen.show({ ...summary, ...buildWorkoutTitle(summary) });
};

export const showSummaryWorkoutEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(showSummaryWorkout),
    tap(() => {
      // The state is read once, when the action arrives, so that the check and the summary use the
      // same totals and the same selected client.
      const state = getState();
      if (isInView(state, services)) showWorkout(state, services);
    }),
    ignoreElements(),
  );

const showCardio = (id: number, state: RootState, services: RecordServices) => {
  const { brokenRecords: broken, milestone } = state.cardio;
  const { cardioTotal: total } = state.clientSummary.summary;
  // If no personal best was broken, `broken` is an empty object, which `withStats` skips.
  const brokenRecords = withStats([broken], state, services);
  // Unlike a workout's summary, this one carries `units` and `id`. The title of a distance
  // milestone needs the units to choose between kilometers and miles, and the id tells whose save
  // is to be completed once the summary is shown.
  const summary = {
    units: services.Units.unitsShort(state),
    summaryType: getSummaryType(brokenRecords, total, milestone?.data, MODES.Cardio),
    mode: MODES.Cardio,
    total,
    milestone: milestone?.data,
    brokenRecords,
    id,
    bestTotal: services.BestStats.getPBQuantity(brokenRecords),
  };
  summaryScreen.show({ ...summary, ...buildWorkoutTitle(summary) });
};

/**
 * Shows the summary of a cardio activity. The `Summary` component then dispatches `postSave`, which completes the save. If no
 * summary is shown, this epic dispatches `postSave` itself.
 */
export const showSummaryCardioEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(showSummaryCardio),
    mergeMap(({ payload: { id } }) => {
      const state = getState();
      // The save is completed for the client whose totals are loaded, not for the one who is
      // selected now.
      if (!isInView(state, services)) return [postSave(id, state.clientSummary.summary.userID)];
      showCardio(id, state, services);
      // Nothing is emitted here, because the shown summary leads to `postSave`. Emitting it here
      // too would complete the same save twice.
      return EMPTY;
    }),
  );

/**
 * The order of the checks matters. The first day wins over a milestone: a current streak of 1
 * gives `RestartStreak` if the longest is 5, and `StartStreak` if the longest is 1. After that a
 * milestone wins over `streakBroken`, so a streak of 7 with both set gives `MilestoneStreak`. A
 * longer streak with neither gives `undefined`, which means no summary.
 */
const typeOfStreak = (streak: HabitStreakResult): SummaryType | undefined => {
  const { currentStreak, longestStreak, milestoneHabit, streakBroken } = streak;
  if (currentStreak === 1) return longestStreak > 1 ? SUMMARY_TYPES.RestartStreak : SUMMARY_TYPES.StartStreak;
  if (milestoneHabit) return SUMMARY_TYPES.MilestoneStreak;
  return streakBroken ? SUMMARY_TYPES.WinningStreak : undefined;
};

export const showSummaryHabitEpic: Epic = (actions) =>
  actions.pipe(
    ofType(showSummaryHabit),
    tap(({ payload: streak }) => {
      // `typeOfStreak` doesn't check for a streak of 0 itself, and could return a milestone for
      // it. This condition keeps such a streak from getting a summary.
      const summaryType = streak.currentStreak ? typeOfStreak(streak) : undefined;
      if (!summaryType) return;
      const milestone = summaryType === SUMMARY_TYPES.MilestoneStreak ? streak.milestoneHabit : 0;
      const summary = { summaryType, mode: MODES.Habit, milestone };
      summaryScreen.show({ ...summary, ...buildStreaksTitle(summary, streak) });
    }),
    ignoreElements(),
  );

export const showBodystatsEpic: Epic = (actions, { getState }, { Units, User }) =>
  actions.pipe(
    ofType(showSummaryBodyStats),
    map(({ payload: { weightGoal, startWeight, currentWeight } }) => {
      const state = getState();
      // The direction comes from the goal and the start, not from the current weight. A goal equal
      // to the start counts as a gain.
      const direction = weightGoal < startWeight ? 'lose' : 'gain';
      // This is the change since the start, not the distance to the goal. With a start of 80, a
      // goal of 70 and a current weight of 69.5, the direction is "lose" and the amount 10.5.
      const amount = roundToHundredths(Math.abs(startWeight - currentWeight));
      // A weight of 0 counts as unknown. Without this check, a start of 80 and a current weight of
      // 0 would be announced as a change of 80, so the general goal text is used instead.
      const isKnown = startWeight > 0 && currentWeight > 0;
      const texts = isKnown ? buildWeightTitle(direction, amount, Units.units(state).unitWeight) : buildGoalTitle();
      summaryScreen.show({ mode: MODES.Weight, summaryType: SUMMARY_TYPES.GoalWeight, ...texts });
      return fetchGoals(User.id(state));
    }),
  );

export const showCustomGoalEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(showSummaryCustomGoal),
    map(() => {
      summaryScreen.show({ mode: MODES.Custom, summaryType: SUMMARY_TYPES.GoalHit, ...buildGoalTitle() });
      return fetchGoals(User.id(getState()));
    }),
  );

/**
 * Shows a challenge's summary, and returns the action that opens the challenge. There is no summary if the challenge's name
 * hasn't been loaded.
 */
const showChallenge = (
  state: RootState,
  challenge: number,
  build: (name: string) => Pick<SummaryProps, 'title' | 'subtitle' | 'summaryType'>,
) => {
  const name = getChallengeListItem(challenge)(state)?.challengeName;
  // `build` runs only with a loaded name, so the callers can put the name into their titles
  // without checking it.
  if (name) summaryScreen.show({ mode: MODES.Challenge, ...build(name) });
  return getChallengeScreenNavAction(challenge);
};

export const showSummaryThresholdChallengeEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(showSummaryThresholdChallenge),
    map(({ payload: { challenge } }) => {
      const { title, subtitle } = strings.groupChallenges.summary.thresholdCompleted;
      const summaryType = SUMMARY_TYPES.ChallengeThreshold;
      return showChallenge(getState(), challenge, (name) => ({ summaryType, title: title(name), subtitle }));
    }),
  );

const places: Record<number, [text: string, summaryType: SummaryType]> = {
  1: ['1st', SUMMARY_TYPES.ChallengeLeaderboardFirst],
  2: ['2nd', SUMMARY_TYPES.ChallengeLeaderboardSecond],
};
const otherPlace: (typeof places)[number] = ['3th', SUMMARY_TYPES.ChallengeLeaderboardThird];

export const showSummaryLeaderboardChallengeEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(showSummaryLeaderboardChallenge),
    map(({ payload: { challenge, place } }) => {
      const { title, subtitle } = strings.groupChallenges.summary.leaderboardCompleted;
      // Only 1 and 2 have entries of their own. Place 2 gives the second entry's text and type,
      // while 3 or any other number falls back to `otherPlace`.
      const [text, summaryType] = places[place] ?? otherPlace;
      return showChallenge(getState(), challenge, (name) => ({ summaryType, title: title(name, text), subtitle }));
    }),
  );

/**
 * Joins the epics into a single one. A new epic in this group has to be added to this list to run
 * along with the others.
 */
export const summaryRootEpic = combineEpics(
  showBodystatsEpic,
  showCustomGoalEpic,
  showSummaryWorkoutEpic,
  showSummaryCardioEpic,
  showSummaryHabitEpic,
  showSummaryThresholdChallengeEpic,
  showSummaryLeaderboardChallengeEpic,
);
