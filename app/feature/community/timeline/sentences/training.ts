import { formatShortTime } from '@/common/dates/timeHelpers';
import type { unitsShort } from '@/common/units/units';
import { isMetricDistance, shortText } from '@/common/units/units';
import { CardioTypes, isSystemCardio } from '@/common/workouts/cardioActivities';
import { cardioStats, formatUnitsByExercise } from '@/common/workouts/cardioDistances';
import { strings } from '@/core/strings/strings';
import {
  type Builder,
  buildCardioLink,
  buildUserLink,
  buildWorkoutCommentLink,
  buildWorkoutLink,
  countOf,
  type Piece,
} from '@/feature/community/timeline/links';
import type { ActivityData, TimelineActivity } from '@/feature/community/timeline/types';

export type ShortUnits = ReturnType<typeof unitsShort>;
const titles = strings.cardioActivityTitleNames;

const getRPEText = (rpe: number, hasPersonalBest: boolean) => `rated it ${rpe}/10${hasPersonalBest ? '.' : ''} `;
const personalBests = (count = 0) => countOf(count, 'new personal best');

export const getActivityWorkout: Builder = ({ user, data }) => {
  const { dailyWorkout, personalBests: bests = 0, numberOfComments = 0, milestoneWorkout: place } = data;
  if (!dailyWorkout) return ['Workout item was completed'];
  const [isBest, isCommented] = [bests > 0, numberOfComments > 0];
  const rpe = dailyWorkout.rpe ?? null;
  const isRated = rpe !== null;
  const name = dailyWorkout.name?.trim() || 'a workout';
  const alone = isBest && !isRated && !isCommented ? '.' : '';
  const firstName = user.firstName || 'They';
  const main: Piece[] = [
    'completed ',
    buildWorkoutLink(dailyWorkout, `${name}${isCommented && !isBest ? ',' : alone}`),
    (isRated || isCommented) && !(isCommented && !isBest) && 'and ',
    isRated && getRPEText(rpe, isBest),
    isBest && `${firstName} set ${personalBests(bests)} `,
    isCommented && 'and added ',
    isCommented && buildWorkoutCommentLink(data),
  ];
  if (!place) return [buildUserLink(user), ...main];
  const milestone = place <= 1 ? '1st workout ever!' : `just did their ${place}th workout!`;
  return [buildUserLink(user, { possessive: place <= 1 }), milestone, ` ${firstName} `, ...main];
};

export const getMissedWorkout: Builder = ({ user, data }) => [
  buildUserLink(user),
  'missed ',
  buildWorkoutLink(data.dailyWorkout),
];

export const getCommentWorkout: Builder = ({ user, data }) => [
  buildUserLink(user),
  'added ',
  buildWorkoutCommentLink(data),
  'to ',
  buildWorkoutLink(data.dailyWorkout),
];

// Sentences about cardio activities

const { americanFootball, australianFootball, fitnessClass } = CardioTypes;
const games = new Set<number>([
  americanFootball,
  australianFootball,
  CardioTypes.badminton,
  CardioTypes.baseball,
  CardioTypes.basketball,
  CardioTypes.cricket,
  CardioTypes.golf,
  CardioTypes.handball,
  CardioTypes.hockey,
  CardioTypes.pickleball,
  CardioTypes.rugby,
  CardioTypes.soccer,
  CardioTypes.softball,
  CardioTypes.squash,
  CardioTypes.tableTennis,
  CardioTypes.tennis,
  CardioTypes.volleyball,
]);
/**
 * Returns the name of a cardio activity for a sentence. Games are in lower case, unless their name contains that of a country.
 */
const getCardioActivityName = (kind: number, name = titles[kind]) =>
  games.has(kind) && kind !== americanFootball && kind !== australianFootball ? name.toLowerCase() : name;

/** Returns "a" or "an", depending on the next word, which may be a number. */
const getCardioArticle = (next: string) => (/^([aeiou]|8|11\b|18\b)/i.test(next) ? 'an ' : 'a ');
const round = (value: number) => String(Math.round(value * 100) / 100);

/** Formats a duration. From one minute on, it is rounded to whole minutes. */
const toWords = (seconds: number) => formatShortTime(seconds < 60 ? seconds : Math.round(seconds / 60) * 60);

const getCardioMilestone = ({ milestone }: ActivityData, isCommented: boolean) => {
  if (!milestone) return false;
  const { type, milestoneValue, unit = '' } = milestone;
  const reached = type === 'distance' ? `${milestoneValue} ${shortText(unit)}` : `${milestoneValue / 3600}-hour`;
  return `${isCommented ? '' : 'and '}earned a ${reached} milestone badge `;
};

export const getActivityCardio = (activity: TimelineActivity, units: ShortUnits): Piece[] => {
  const { user, data } = activity;
  const { dailyWorkout, exerciseID: kind = 0, numberOfComments = 0, personalBests: bests = 0, milestone, time } = data;
  if (!dailyWorkout) return ['Activity item was completed '];
  if (!isSystemCardio(kind)) return [buildUserLink(user), 'completed an activity'];
  const unit = { unitDistance: isMetricDistance(units.unitDistance) ? 'km' : 'miles' } as const;
  const { distance } = cardioStats({ exerciseID: kind, distance: data.distance ?? undefined }, unit);
  const isGame = games.has(kind);
  const isCommented = numberOfComments > 0;
  const name = getCardioActivityName(kind, isGame ? dailyWorkout.name || titles[kind] : titles[kind]);
  const length = distance ? `${round(distance)} ${formatUnitsByExercise(unit, kind).unitDistance} ` : '';
  const article = isGame && !length ? '' : getCardioArticle(length || name);
  const isSession = !isGame && kind !== fitnessClass;
  return [
    buildUserLink(user),
    `${isGame ? 'played' : 'completed'} ${article}`,
    length,
    buildCardioLink(dailyWorkout, name),
    isSession && 'session ',
    Boolean(time) && `${isGame ? 'for' : 'in'} ${toWords(time ?? 0)}${milestone && isCommented ? ',' : ''} `,
    getCardioMilestone(data, isCommented),
    bests > 0 && `with ${personalBests(bests)} `,
    isCommented && 'and added ',
    isCommented && buildWorkoutCommentLink(data),
  ];
};

const linkCardio = ({ dailyWorkout, exerciseID = 0 }: ActivityData) =>
  buildCardioLink(dailyWorkout, titles[exerciseID] || dailyWorkout?.name || 'activity');

export const getMissedCardio: Builder = ({ user, data }) =>
  data.dailyWorkout ? [buildUserLink(user), 'missed their ', linkCardio(data)] : [];

export const getCommentCardio: Builder = ({ user, data }) => [
  buildUserLink(user),
  'added ',
  buildWorkoutCommentLink(data),
  'to their ',
  linkCardio(data),
];
