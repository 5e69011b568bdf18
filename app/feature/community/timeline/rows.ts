import type { QuickLike } from '@/feature/community/comments/actions';
import { getActivityIcon, getMessagesByType, getQuickLikeActivity } from '@/feature/community/timeline/activityKinds';
import type { Extra, Link, Piece } from '@/feature/community/timeline/links';
import type { ShortUnits } from '@/feature/community/timeline/sentences/training';
import { activityTypes, HABITS, type TimelineActivity, type TimelineUser } from '@/feature/community/timeline/types';

/** An activity in the form in which it is displayed. */
export type ActivityRow = {
  /** The key contains the type, because the ids of habits may be the same as those of other activities. */
  key: string;
  user: TimelineUser;
  icon?: number;
  message: (string | Link)[];
  extras: Extra[];
  /** Missing if the activity can't be liked. */
  quickLike?: QuickLike;
};

const EXTRAS: string[] = [activityTypes.PROGRESS_PHOTO, activityTypes.NUTRITION_TRACKING_PHOTOS, 'date'];
const isExtra = (piece: Piece): piece is Extra => typeof piece === 'object' && EXTRAS.includes(piece?.type ?? '');
const isText = (piece: Piece): piece is string | Link => Boolean(piece) && !isExtra(piece);

const textOf = (piece: string | Link) => (typeof piece === 'string' ? piece : piece.value);
const withText = <One extends string | Link>(piece: One, value: string) =>
  (typeof piece === 'string' ? value : { ...(piece as Link), value }) as One;

/** Joins the parts of a sentence. Between two parts only one space is left, and none before a comma or a period. */
const joinPieces = (pieces: (string | Link)[]) =>
  pieces.reduce<(string | Link)[]>((joined, piece) => {
    const last = joined.at(-1);
    const text = textOf(piece);
    if (last === undefined) return [piece];
    const isMark = /^\s*[,.]/.test(text);
    const before = isMark ? withText(last, textOf(last).trimEnd()) : last;
    const hasBlank = isMark || /\s$/.test(textOf(last));
    return [...joined.slice(0, -1), before, hasBlank ? withText(piece, text.trimStart()) : piece];
  }, []);

/** Adds a period to a sentence, unless it already ends with a punctuation mark. */
export const formatPeriod = (pieces: (string | Link)[]) => {
  const last = pieces.at(-1);
  if (last === undefined) return pieces;
  const text = textOf(last).trimEnd();
  return [...pieces.slice(0, -1), withText(last, /[.!?]$/.test(text) ? text : `${text}.`)];
};

/** Splits a day's habits into rows. Each streak has its own row, and all other habits share one. */
export const processHabits = (activities: readonly TimelineActivity[]) =>
  activities.flatMap((activity): TimelineActivity[] => {
    if (activity.type !== HABITS) return [activity];
    const habits = activity.data.habits ?? [];
    const plain = habits.filter(({ streak, streakMilestone }) => !streak && !streakMilestone);
    const streaks = habits.filter(({ streak }) => streak > 0);
    return [
      ...(plain.length ? [{ ...activity, type: activityTypes.HABITS_NON_STREAK, data: { habits: plain } }] : []),
      ...streaks.map((habit) => ({
        ...activity,
        id: habit.habitsDailyItemID,
        type: activityTypes.HABITS_STREAK,
        data: { habits: [habit] },
      })),
    ];
  });

const toRow = (activity: TimelineActivity, units: ShortUnits): ActivityRow[] => {
  const { id, type, user, date } = activity;
  const pieces = getMessagesByType(activity, units);
  const message = formatPeriod(joinPieces(pieces.filter(isText)));
  if (!message.length) return [];
  return [
    {
      key: `${type}_${id}`,
      user,
      icon: getActivityIcon(activity),
      message,
      extras: [...pieces.filter(isExtra), { type: 'date', value: date }],
      quickLike: getQuickLikeActivity(activity),
    },
  ];
};

/** The rows of unchanged activities are kept, so that they don't render again when others are loaded. */
const known = new WeakMap<TimelineActivity, { units: ShortUnits; rows: ActivityRow[] }>();

export const getActivities = (activities: readonly TimelineActivity[], units: ShortUnits) =>
  activities.flatMap((activity) => {
    const held = known.get(activity);
    if (held?.units === units) return held.rows;
    const rows = processHabits([activity]).flatMap((one) => toRow(one, units));
    known.set(activity, { units, rows });
    return rows;
  });
