import {
  type Builder,
  buildBodyStatCommentLink,
  buildBodyStatsLink,
  buildNutritionCommentLink,
  buildNutritionLink,
  buildPhotoCommentLink,
  buildPhotoLink,
  buildUserLink,
  countOf,
  type Link,
  type Piece,
} from '@/feature/community/timeline/links';
import type { ShortUnits } from '@/feature/community/timeline/sentences/training';
import { activityTypes, type TimelineActivity, type TimelineHabit } from '@/feature/community/timeline/types';

const dayOf = (date: string) => date.split(/[ T]/)[0];

export const getBodyStats = ({ user, data, date }: TimelineActivity, units: ShortUnits): Piece[] => {
  const { weight, fat, bloodPressureSystolic: systolic, bloodPressureDiastolic: diastolic, heartRate } = data;
  const buildSentence = (phrase: string, text: string) => [
    buildUserLink(user),
    phrase,
    buildBodyStatsLink(data.bodyStatusID, date, text),
  ];
  const weighed = `${weight} ${units.unitWeight}`;
  if (weight && fat) return buildSentence('weighed in at ', `${weighed} with ${fat}% BF`);
  if (weight) return buildSentence('weighed in at ', weighed);
  if (fat) return buildSentence('added a body fat of ', `${fat}% BF`);
  if (systolic && diastolic) {
    return buildSentence('measured their blood pressure at ', `${systolic} / ${diastolic} ${units.unitPressure}`);
  }
  return heartRate
    ? buildSentence('measured their resting heart rate at ', `${heartRate} bpm`)
    : buildSentence('added ', 'body measurements');
};

export const getProgresssPhoto: Builder = ({ user, data, date }) => [
  buildUserLink(user),
  'added ',
  buildPhotoLink(data.photo?.id, date, 'progress photos'),
  { type: activityTypes.PROGRESS_PHOTO, date: dayOf(date), user: user.id },
];

export const getComment: Builder = ({ type, user, data, date }) => {
  const isPhoto = type === activityTypes.COMMENT_PHOTO;
  return [
    buildUserLink(user),
    'added ',
    isPhoto ? buildPhotoCommentLink(data) : buildBodyStatCommentLink(data),
    'to their ',
    isPhoto ? buildPhotoLink(data.photo?.id, date) : buildBodyStatsLink(data.bodyStats?.id, date),
  ];
};

// Sentences about meals

export const getCommentNutrition: Builder = (activity) => [
  buildUserLink(activity.user),
  'added ',
  buildNutritionCommentLink(activity.data),
  'to ',
  buildNutritionLink(activity),
];

export const getNutritionTracking: Builder = (activity) => {
  const { user, data, date } = activity;
  const { id, mealPhoto, meals, date: ofDay } = data.dailyNutrition ?? {};
  const photoID = mealPhoto?.id;
  return [
    buildUserLink(user),
    'added ',
    id !== undefined &&
      photoID !== undefined && {
        type: activityTypes.NUTRITION_TRACKING_PHOTOS,
        id,
        date: ofDay || date,
        photos: (meals ?? []).map((meal) => ({ ...meal, id: photoID })),
      },
    buildNutritionLink(activity),
  ];
};

export const getNutritionHitGoal: Builder = (activity) => [
  buildUserLink(activity.user),
  'hit their nutrition goal with these ',
  buildNutritionLink(activity),
];

// Sentences about goals, habits and forms

const toGoals = (value: string): Link => ({ type: 'goals', value: `${value} ` });

export const getGoalHitWeight = ({ user, data }: TimelineActivity, { unitWeight }: ShortUnits): Piece[] => [
  buildUserLink(user),
  'reached their ',
  toGoals(data.goal?.weightGoal ? `goal weight of ${data.goal.weightGoal} ${unitWeight}` : 'goal weight'),
];

export const getGoalHitCustom: Builder = ({ user, data }) => [
  buildUserLink(user),
  'reached their ',
  toGoals(data.goal?.text ? `goal “${data.goal.text.trim()}”` : 'goal'),
];

const habitName = ({ name }: TimelineHabit) => name || 'a habit';
const listOf = (names: string[]) => [names.slice(0, -1).join(', '), ...names.slice(-1)].filter(Boolean).join(' and ');

export const getHabitsNonStreak: Builder = ({ user, data }) => [
  buildUserLink(user),
  `practiced ${listOf((data.habits ?? []).map(habitName))}`,
];

export const getHabitsStreak: Builder = ({ user, data }) => {
  const [habit] = data.habits ?? [];
  if (!habit) return [];
  const { streak, streakMilestone } = habit;
  return [
    buildUserLink(user),
    `practiced ${habitName(habit)} ${streak === 1 ? 'once' : `${countOf(streak, 'time')} in a row`}`,
    streakMilestone > 0 && `, a ${streakMilestone}-day milestone`,
  ];
};

export const getCustomFormCompleted: Builder = ({ user, data: { customForm }, date }) => {
  const name = customForm?.name || 'a check-in form';
  return [
    buildUserLink(user),
    'completed ',
    customForm?.id ? { type: 'customForm', id: customForm.id, date, value: `${name} ` } : name,
  ];
};
