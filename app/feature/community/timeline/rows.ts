import type { QuickLike } from '@/feature/community/comments/actions';
import { getActivityIcon, getMessagesByType, getQuickLikeActivity } from '@/feature/community/timeline/activityKinds';
import type { Extra, Link, Piece } from '@/feature/community/timeline/links';
import type { ShortUnits } from '@/feature/community/timeline/sentences/training';
import { activityTypes, HABITS, type TimelineActivity, type TimelineUser } from '@/feature/community/timeline/types';

/** An activity as it is read. */
export type ActivityRow = {
  /** The ids of habits come from another series than those of the rest. */
  key: string;
  user: TimelineUser;
  icon?: number;
  message: (string | Link)[];
  extras: Extra[];
  /** There where the activity can be liked. */
  quickLike?: QuickLike;
};

const EXTRAS: string[] = [activityTypes.PROGRESS_PHOTO, activityTypes.NUTRITION_TRACKING_PHOTOS, 'date'];
const isExtra = (piece: Piece): piece is Extra => typeof piece === 'object' && EXTRAS.includes(piece?.type ?? '');
const isText = (piece: Piece): piece is string | Link => Boolean(piece) && !isExtra(piece);

const textOf = (piece: string | Link) => (typeof piece === 'string' ? piece : piece.value);
const withText = <One extends string | Link>(piece: One, value: string) =>
  (typeof piece === 'string' ? value : { ...(piece as Link), value }) as One;

/** Phrases carry their own blanks. Where two meet one is left, and none before a comma or a period. */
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

/** Ends a sentence. One that has ended already stays as it is. */
export const formatPeriod = (pieces: (string | Link)[]) => {
  const last = pieces.at(-1);
  if (last === undefined) return pieces;
  const text = textOf(last).trimEnd();
  return [...pieces.slice(0, -1), withText(last, /[.!?]$/.test(text) ? text : `${text}.`)];
};

/** A day's habits are told together, but each streak is news of its own. */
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

/** An activity that stays keeps its rows, so that they aren't drawn again when others come. */
const known = new WeakMap<TimelineActivity, { units: ShortUnits; rows: ActivityRow[] }>();

export const getActivities = (activities: readonly TimelineActivity[], units: ShortUnits) =>
  activities.flatMap((activity) => {
    const held = known.get(activity);
    if (held?.units === units) return held.rows;
    const rows = processHabits([activity]).flatMap((one) => toRow(one, units));
    known.set(activity, { units, rows });
    return rows;
  });
