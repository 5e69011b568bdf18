import { type BrokenRecordItem, getPBQuantity } from '@/common/workouts/personalBests';
import { RECORD_TYPES } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { Item } from '@/feature/home/developerTools/components/Item';
import { summaryScreen } from '@/feature/progress/celebration/summaryScreen';
import { buildGoalTitle, buildStreaksTitle, buildWorkoutTitle } from '@/feature/progress/celebration/titles';
import { MODES, SUMMARY_TYPES, type SummaryMode } from '@/feature/progress/celebration/types';

const { CARDIO, ENDURANCE, TIMED_STRENGTH } = RECORD_TYPES;

const firstCardio: BrokenRecordItem[] = [
  {
    dailyExerciseID: 9240869,
    exerciseID: 243,
    name: 'Cycling',
    recordType: CARDIO,
    bestStats: { maxSpeed: 30, maxSpeedIncrease: 3, maxDistance: 10, maxDistanceIncrease: 1 },
    stats: [
      { attribute: 'Fastest Avg Speed', value: 30, unit: 'mi/h', improvement: 3, type: 'maxSpeed' },
      { attribute: 'Max Distance Ever', value: 10, unit: 'mi', improvement: 1, type: 'maxDistance' },
      {
        attribute: 'Fastest Pace Ever',
        value: '2',
        unit: 'm/mi',
        improvement: '2',
        unitImprovement: 'm/mi',
        type: 'pace',
      },
    ],
  },
];
const personalBests: BrokenRecordItem[] = [
  {
    dailyExerciseID: 9251801,
    exerciseID: 110143,
    name: 'Timed strengths',
    recordType: TIMED_STRENGTH,
    bestStats: { maxLoad: 4, maxLoadIncrease: 3, maxLoadTime: 2, maxLoadWeight: 2 },
    stats: [{ attribute: 'Max Volume (Weight over time)', unit: '%', improvement: 300, type: 'maxLoad' }],
  },
  {
    dailyExerciseID: 9251802,
    exerciseID: 137,
    name: 'Running',
    recordType: CARDIO,
    bestStats: { maxSpeed: 15, maxSpeedIncrease: 7, maxDistance: 20, maxDistanceIncrease: 8 },
    stats: [
      { attribute: 'Fastest Avg Speed', value: 15, unit: 'mi/h', improvement: 7, type: 'maxSpeed' },
      { attribute: 'Max Distance Ever', value: 20, unit: 'mi', improvement: 8, type: 'maxDistance' },
    ],
  },
  {
    dailyExerciseID: 9251803,
    exerciseID: 367,
    name: 'Ab Crunch',
    recordType: ENDURANCE,
    bestStats: { maxReps: 22, maxRepsIncrease: 6 },
    stats: [{ attribute: 'Max Reps Ever', value: 22, unit: 'rep', improvement: 6, type: 'maxReps' }],
  },
];

const celebrate = (mode: SummaryMode, total: number, brokenRecords: BrokenRecordItem[]) => () => {
  const summaryType = SUMMARY_TYPES.PersonalBest;
  const summary = { summaryType, mode, total, milestone: 0, brokenRecords, bestTotal: getPBQuantity(brokenRecords) };
  summaryScreen.show({ ...summary, ...buildWorkoutTitle(summary) });
};

const streak = {
  id: 1,
  currentStreak: 7,
  longestStreak: 7,
  previousLongestStreak: 6,
  streakBroken: false,
  milestoneHabit: 7,
  nextMilestone: 14,
};

const { ChallengeThreshold, CompletedWorkout, GoalHit, MilestoneStreak, MilestoneWorkout } = SUMMARY_TYPES;

/** The summaries that can be opened here and don't show a personal record. */
const others = {
  'Completed workout summary': () => {
    const summary = { summaryType: CompletedWorkout, mode: MODES.Workout, total: 12, milestone: 0 };
    return { ...summary, ...buildWorkoutTitle(summary) };
  },
  'Milestone workout summary': () => {
    const summary = { summaryType: MilestoneWorkout, mode: MODES.Workout, total: 10, milestone: 10 };
    return { ...summary, ...buildWorkoutTitle(summary) };
  },
  'Habit summary': () => {
    const summary = { summaryType: MilestoneStreak, mode: MODES.Habit, milestone: streak.milestoneHabit };
    return { ...summary, ...buildStreaksTitle(summary, streak) };
  },
  'Goal summary': () => ({ summaryType: GoalHit, mode: MODES.Custom, ...buildGoalTitle() }),
  'Challenge summary': () => {
    const { title, subtitle } = strings.groupChallenges.summary.thresholdCompleted;
    return { summaryType: ChallengeThreshold, mode: MODES.Challenge, title: title('Summer steps'), subtitle };
  },
};

/** Rows that open the summaries that clients see after an achievement. */
export const SampleSummaries = () => (
  <>
    <Item onPress={celebrate(MODES.Cardio, 1, firstCardio)} title="First cardio summary" />
    <Item onPress={celebrate(MODES.Workout, 2, personalBests)} title="Personal best summary" />
    {Object.entries(others).map(([title, build]) => (
      <Item key={title} onPress={() => summaryScreen.show(build())} title={title} />
    ))}
  </>
);
