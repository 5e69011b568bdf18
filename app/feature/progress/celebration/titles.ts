/*
 * Builds the title and subtitle of a summary from content that is already complete except for
 * these texts. `buildWorkoutTitle` chooses by `summaryType` and hands completed activities and
 * milestones to helpers, while the personal best types share one subtitle and differ in the title.
 * Streaks and goals have builders of their own. Nothing here reads the store, so the type, units
 * and number of personal bests must be set by the caller beforehand.
 */
import { CardioTypes, isRowingOrSwimming } from '@/common/workouts/cardioActivities';
import { strings } from '@/core/strings/strings';
import { MODES, SUMMARY_TYPES, type SummaryProps } from '@/feature/progress/celebration/types';
import type { HabitStreakResult } from '@/feature/progress/habits/types';
import type { CardioMilestone } from '@/feature/training/cardio/types';

type Titles = Pick<SummaryProps, 'title' | 'subtitle'>;
type Summary = Omit<SummaryProps, keyof Titles>;

const none: Titles = { title: '', subtitle: '' };

/** Returns texts like "3 new personal bests!". */
const countText = (bestTotal: number) => {
  const { plural, one } = strings.summary.congratulations.title;
  return `${bestTotal} ${bestTotal > 1 ? plural : one}`;
};
/**
 * The counterpart of `countText` for cardio milestones, whose titles end with a dot.
 */
const countTextWithDot = (bestTotal: number) => {
  const { pluralWithDot, oneWithDot } = strings.summary.congratulations.title;
  return `${bestTotal} ${bestTotal > 1 ? pluralWithDot : oneWithDot}`;
};
const recordSubtitle = (bestTotal: number) => {
  const { default: congratulations, achieved } = strings.summary.congratulations.subtitle;
  return `${congratulations} ${achieved(bestTotal)}`;
};

const completedTitle = ({ mode, total }: Summary): Titles => {
  const { title, subtitle } = strings.summary.completed;
  const { cardioFirst, cardio, workout } = subtitle;
  // Only a total of exactly 1 gets the text for the first activity. An unknown total gets the
  // general one.
  const cardioText = total === 1 ? cardioFirst : cardio;
  return {
    title: title[Math.floor(Math.random() * title.length)],
    subtitle: mode === MODES.Cardio ? cardioText : workout,
  };
};

const workoutMilestoneTitle = ({ total = 0, milestone, bestTotal = 0 }: Summary): Titles => {
  const { title, subtitle } = strings.summary.congratulations;
  // The text for the very first workout takes precedence over this one. With a milestone of 1 and
  // 2 personal bests, the title mentions the 2 personal bests, but the subtitle is
  // `subtitle.first`.
  const withRecords = bestTotal ? subtitle.milestoneWithPB : subtitle.milestone;
  return {
    title: `${title.milestone(total)}${bestTotal ? ` and set ${countText(bestTotal)}` : '!'}`,
    subtitle: milestone === 1 ? subtitle.first : withRecords,
  };
};

const cardioMilestoneTexts = (milestone: Partial<CardioMilestone>, units: Summary['units']): Titles => {
  const { title, subtitle } = strings.summary.congratulations;
  const { hours, kilometers, miles } = strings.summary.units;
  const { type, milestoneValue = 0, nextMilestoneValue, exerciseID = CardioTypes.general } = milestone;
  const names = strings.cardioActivityTitleNames;
  // An activity without a name of its own is called by the general name.
  const activity = names[exerciseID] ?? names[CardioTypes.general];
  if (type === 'time') {
    // The milestone's value is in seconds and the title needs hours, so 36000 becomes 10.
    return {
      title: title.milestoneCardio(milestoneValue / 3600, hours, activity),
      subtitle: nextMilestoneValue ? subtitle.milestoneTimeCardio(nextMilestoneValue) : subtitle.lastMilestone,
    };
  }
  if (type !== 'distance') return none;
  // Rowing and swimming use kilometers whatever the user's units are. For other activities,
  // anything but "km" gives miles, including missing units.
  const unit = isRowingOrSwimming(exerciseID) || units?.unitDistance === 'km' ? kilometers : miles;
  return {
    title: title.milestoneCardio(milestoneValue, unit, activity),
    subtitle: nextMilestoneValue ? subtitle.milestoneDistanceCardio(nextMilestoneValue, unit) : subtitle.lastMilestone,
  };
};
const cardioMilestoneTitle = ({ milestone, units, bestTotal = 0 }: Summary): Titles => {
  // `milestone` can also be a plain number, as for workouts and streaks. Only an object has the
  // fields that are needed here.
  const { title, subtitle } = cardioMilestoneTexts(typeof milestone === 'object' ? milestone : {}, units);
  return { title: `${title}${bestTotal ? ` with ${countTextWithDot(bestTotal)}` : '.'}`, subtitle };
};

/**
 * Returns the title for a single personal best. Uses the first one with `stats`, because the others have nothing to
 * show.
 */
const singleRecordTitle = (texts: Record<string, (name: string) => string>, { brokenRecords = [] }: Summary) => {
  const record = brokenRecords.find(({ stats }) => stats?.length);
  // The texts are keyed by the type of a stat, and the record's first row decides. A type without
  // a text gives `undefined`, which makes the caller fall back to `countText`.
  return texts[record?.stats?.[0].type ?? '']?.(record?.name ?? '');
};

/** Returns the texts of the summary for a workout or cardio activity. */
export const buildWorkoutTitle = (summary: Summary): Titles => {
  const { summaryType, bestTotal = 0, brokenRecords = [] } = summary;
  const { title } = strings.summary.congratulations;
  const ofRecord = (text: string) => ({ title: text, subtitle: recordSubtitle(bestTotal) });
  // Names the exercise only if there is exactly one personal best and a text for it. With a
  // `bestTotal` of 3, the title is just the count.
  const ofSingle = (texts: Record<string, (name: string) => string>) =>
    ofRecord((bestTotal === 1 && singleRecordTitle(texts, summary)) || countText(bestTotal));
  switch (summaryType) {
    case SUMMARY_TYPES.CompletedWorkout:
      return completedTitle(summary);
    case SUMMARY_TYPES.MilestoneWorkout:
      return workoutMilestoneTitle(summary);
    case SUMMARY_TYPES.MilestoneCardio:
      return cardioMilestoneTitle(summary);
    case SUMMARY_TYPES.FastestRun:
      return ofRecord(title.fastestRun(brokenRecords[0]?.exerciseID));
    case SUMMARY_TYPES.LongestRun:
      return ofRecord(title.longestRun(brokenRecords[0]?.exerciseID));
    case SUMMARY_TYPES.HeaviestWeight:
      return ofSingle(title.heaviestWeight);
    case SUMMARY_TYPES.LongestTime:
      return ofSingle(title.longestTime);
    case SUMMARY_TYPES.FastestTime:
      return ofSingle(title.fastestTime);
    case SUMMARY_TYPES.MaxReps:
      return ofRecord(title.maxReps);
    case SUMMARY_TYPES.PersonalBest:
      return ofRecord(bestTotal ? title.personalBests(countText(bestTotal)) : title.aPersonalBest);
    default:
      // Reached if the type is `undefined`, as with an unknown total. The title is one of the
      // random ones for a completed activity, and the subtitle is left out.
      return { ...completedTitle(summary), subtitle: '' };
  }
};

/** Returns the texts of the summary for a habit's streak. */
export const buildStreaksTitle = ({ summaryType }: Summary, streak: HabitStreakResult): Titles => {
  const { title, subtitle } = strings.summary.streak;
  const { milestoneHabit = 0, nextMilestone, previousLongestStreak, longestStreak } = streak;
  // There is no next badge after the highest one.
  const next = nextMilestone ? subtitle.next(nextMilestone) : '';
  switch (summaryType) {
    case SUMMARY_TYPES.StartStreak:
      return { title: title.start, subtitle: subtitle.start };
    case SUMMARY_TYPES.RestartStreak:
      // `||` also replaces a previous longest streak of 0. With 0 there and a longest streak of 5,
      // the text mentions 5.
      return { title: title.start, subtitle: subtitle.restart(previousLongestStreak || longestStreak) };
    case SUMMARY_TYPES.MilestoneStreak:
      // The two parts are joined without a space, so any separator has to be in the strings
      // themselves. The same goes for `WinningStreak`.
      return { title: title.milestone(milestoneHabit), subtitle: `${subtitle.milestone}${next}` };
    case SUMMARY_TYPES.WinningStreak:
      return { title: title.winning, subtitle: `${subtitle.winning}${next}` };
    default:
      return none;
  }
};

export const buildGoalTitle = (): Titles => {
  const { title, subtitle } = strings.summary.congratulations;
  return { title: title.goal, subtitle: subtitle.goal };
};
/**
 * `amount` is put into the title as it is, so the caller has to round it and pass it without a
 * sign. The direction tells whether it was lost or gained.
 */
export const buildWeightTitle = (direction: 'lose' | 'gain', amount: number, unit: string): Titles => {
  const { title, subtitle } = strings.summary.congratulations;
  return { title: title.weightGoal(direction, amount, unit), subtitle: subtitle.goal };
};
