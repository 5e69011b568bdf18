import { type CommentType, commentTypes } from '@/feature/community/comments/types';
import type {
  ActivityData,
  activityTypes,
  Purchase,
  TimelineActivity,
  TimelineMeal,
  TimelineUser,
} from '@/feature/community/timeline/types';

/** The item to which a link leads. `openLink` opens it. */
type LinkTarget =
  | { type: 'user' | 'goals' | 'program' | 'purchases' }
  | { type: 'workout' | 'cardio'; id: number }
  | { type: 'bodyStats' | 'photo' | 'nutrition' | 'customForm'; id: number; date: string }
  | { type: 'comments'; commentType: CommentType; id: number };
export type Link = { value: string } & LinkTarget;

export type MealPhotosPiece = {
  type: typeof activityTypes.NUTRITION_TRACKING_PHOTOS;
  id: number;
  date: string;
  photos: (TimelineMeal & { id: number })[];
};
type ProgressPhotosPiece = { type: typeof activityTypes.PROGRESS_PHOTO; date: string; user: number };
type DatePiece = { type: 'date'; value: string };

/** The parts of an activity that are shown below its sentence, such as photos. */
export type Extra = MealPhotosPiece | ProgressPhotosPiece | DatePiece;
export type Piece = string | Link | Extra | false | null | undefined;
export type Builder = (activity: TimelineActivity) => Piece[];

/** Creates a link. Its text ends with a space, because the next word follows directly. */
const link = <Target extends LinkTarget>(target: Target, text: string) => ({ ...target, value: `${text} ` });

export const nameOf = ({ firstName, lastName }: Partial<TimelineUser> = {}) =>
  [firstName, lastName].filter(Boolean).join(' ');
export const countOf = (count: number, one: string, many = `${one}s`) => `${count} ${count === 1 ? one : many}`;
export const getCommentLinkText = (count = 0) => (count > 1 ? countOf(count, 'comment') : 'a comment');

export const buildUserLink = (user: TimelineUser, { possessive = false } = {}) =>
  link({ type: 'user' }, `${nameOf(user) || 'A client'}${possessive ? '’s' : ''}`);

type Workout = ActivityData['dailyWorkout'];
/** If the item was deleted, its name is only a text and not a link. */
const linkOrText = (id: number | undefined, text: string, target: (id: number) => LinkTarget): Link | string =>
  id ? link(target(id), text) : `${text} `;
export const buildWorkoutLink = (workout: Workout, text = workout?.name || 'a workout') =>
  linkOrText(workout?.id, text, (id) => ({ type: 'workout', id }));
export const buildCardioLink = (workout: Workout, text = workout?.name || 'an activity') =>
  linkOrText(workout?.id, text, (id) => ({ type: 'cardio', id }));
export const buildBodyStatsLink = (id: number | undefined, date: string, text = 'body measurements') =>
  linkOrText(id, text, () => ({ type: 'bodyStats', id: id as number, date }));
export const buildPhotoLink = (id: number | undefined, date: string, text = 'progress photo') =>
  linkOrText(id, text, () => ({ type: 'photo', id: id as number, date }));
export const buildNutritionLink = ({ data, date }: TimelineActivity, text = 'meals') =>
  linkOrText(data.dailyNutrition?.id, text, (id) => ({
    type: 'nutrition',
    id,
    date: data.dailyNutrition?.date || date,
  }));

/** The server sends no id for a deleted item, so there is no link either. */
const buildCommentLink = (commentType: CommentType, id: number | undefined, { numberOfComments }: ActivityData) =>
  linkOrText(id, getCommentLinkText(numberOfComments), () => ({ type: 'comments', commentType, id: id as number }));
const { BODY_STATS, DAILY_NUTRITION, DAILY_WORKOUT, PROGRESS_PHOTO } = commentTypes;
export const buildWorkoutCommentLink = (data: ActivityData) =>
  buildCommentLink(DAILY_WORKOUT, data.dailyWorkout?.id, data);
export const buildBodyStatCommentLink = (data: ActivityData) => buildCommentLink(BODY_STATS, data.bodyStats?.id, data);
export const buildPhotoCommentLink = (data: ActivityData) => buildCommentLink(PROGRESS_PHOTO, data.photo?.id, data);
export const buildNutritionCommentLink = (data: ActivityData) =>
  buildCommentLink(DAILY_NUTRITION, data.dailyNutrition?.id, data);

/** A link to the program, which opens in the client's plan. */
export const buildProgramLink = (program: ActivityData['program']) =>
  link({ type: 'program' }, program?.name || 'a program');

/** A link to a purchase, which opens the list of the client's purchases. */
export const nameThing = (thing: Purchase | undefined, fallback: string) =>
  link({ type: 'purchases' }, thing?.name || fallback);
