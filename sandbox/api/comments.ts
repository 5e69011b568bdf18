/*
 * Stores, lists and announces comments on calendar entries (workouts, nutrition, body stats and
 * progress photos) and the reactions to them. `find` is the common entrance: it resolves the
 * client, the calendar item and the list of comments for a place. `postComment` appends to that
 * list, notifies the participants and sends a push message; `keepComments` uses it for workouts.
 * Reactions carry only a comment's id, so they bypass `find` and search all lists.
 */
import { dayjs } from '@/common/dates/dayjs';
import { EVENT_TYPES } from '@/core/socket/types';
import { commentPaths as paths } from '@/feature/community/comments/paths';
import { commentTypes } from '@/feature/community/comments/types';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { poses } from '@/feature/progress/photos/types';
import { CalendarItemType, WORKOUT_KINDS } from '@/feature/schedule/calendar/types';
import { type Api, type Call, Refusal } from '../api';
import { type PlannedItem, planOf } from '../seed/calendar';
import { commentsOn, type SandboxComment } from '../seed/comments';
import { toUser } from '../threads';
import { findManaged } from './user';

type Place = { type: string; attachTo: number; attachToUser: number };

/**
 * The calendar items that each type of comment may belong to. A type that is missing here matches
 * no item, so `find` answers with 404. Photos are matched separately in `isAbout`.
 */
const kinds: Record<string, readonly string[]> = {
  [commentTypes.DAILY_WORKOUT]: [...WORKOUT_KINDS, CalendarItemType.Cardio],
  [commentTypes.DAILY_NUTRITION]: [CalendarItemType.Nutrition],
  [commentTypes.BODY_STATS]: [CalendarItemType.BodyStat],
};
/**
 * A photo comment names a photo, not an item, so the item is found by the photo ids in its poses.
 * Other comments need the item's id and a fitting kind.
 */
const isAbout =
  ({ type, attachTo }: Place, id: number) =>
  (item: PlannedItem) =>
    type === commentTypes.PROGRESS_PHOTO
      ? item.type === CalendarItemType.Photo && poses.some((pose) => item.detail[pose] === Number(attachTo))
      : item.id === id && Boolean(kinds[type]?.includes(item.type));

const find = (call: Call, place: Place) => {
  const { business } = call;
  const userID = findManaged(call, place.attachToUser).id;
  // A completed program workout may have got a new id. Translating the old one keeps requests
  // working that still use it.
  const id = business.newWorkoutIDs[place.attachTo] ?? Number(place.attachTo);
  const item = planOf(business, userID).find(isAbout(place, id));
  if (!item) throw new Refusal(404, 'This entry has been deleted', 404);
  // The item's initial comments belong to its first photo.
  const isOther = place.type === commentTypes.PROGRESS_PHOTO && item.id !== id;
  // A copy, because the item must keep its own count. The original is returned below so that
  // `postComment` can update it.
  const begun = isOther ? { ...item, numberOfComments: 0 } : item;
  return { userID, id, item, comments: commentsOn(business, place.type, id, userID, begun) };
};

/** Tells everyone in the conversation about a change, except the device that made it. */
const notifyParticipants = (call: Call, { type, attachTo }: Place, userID: number, comments: SandboxComment[]) => {
  const { business, headers, send } = call;
  // A client without a trainer takes the trainer's place here. The `Set` below removes such
  // duplicates.
  const trainers = [business.profiles[userID].trainerID ?? userID, ...comments.map((comment) => comment.userID)];
  const event = { type: EVENT_TYPES.NEW_COMMENT, attachType: type, attachTo, attachUserID: userID };
  return send([...new Set([userID, ...trainers])], event, headers.authorization);
};

type Written = { comment: string; rpe?: number };
/** Adds a comment by the current user. */
export const postComment = (call: Call, place: Place, { comment, rpe }: Written) => {
  const { business, account } = call;
  const { userID, id, item, comments } = find(call, place);
  business.nextCommentID += 1;
  const created = dayjs.utc().format('YYYY-MM-DDTHH:mm:ss');
  // Nothing writes the list back, so `comments` has to be the stored array and not a copy. The
  // push also comes before the count and the notification, which both read the list.
  comments.push({ id: business.nextCommentID, userID: account.id, text: comment, rpe, created, reactions: [] });
  if (place.type !== commentTypes.PROGRESS_PHOTO || item.id === id) item.numberOfComments = comments.length;
  const away = notifyParticipants(call, { ...place, attachTo: id }, userID, comments);
  // `send` returned the users for the push message. The author may be among them and is filtered
  // out.
  call.push(
    away.filter((one) => one !== account.id),
    {
      title: business.profiles[account.id].firstName,
      body: comment,
      category: 'comment',
      action: {
        type: 'comment.new',
        action: PUSH_ACTIONS.COMMENT_ADD,
        attachType: place.type,
        attachTo: id,
        attachToUser: userID,
      },
    },
  );
  return business.nextCommentID;
};

/** Stores the comments that are sent with a workout's results. */
export const keepComments = (call: Call, attachToUser: number, attachTo: number, comments: Written[] = []) => {
  for (const comment of comments) {
    // A rating without text is kept too. An entry with neither is skipped.
    if (comment.comment || comment.rpe) {
      postComment(call, { type: commentTypes.DAILY_WORKOUT, attachTo, attachToUser }, comment);
    }
  }
};

/** Returns the number of comments on a photo. The item itself counts only the comments on its first photo. */
export const countOnPhoto = ({ business }: Call, photoID: number, item: PlannedItem) =>
  business.comments[`${commentTypes.PROGRESS_PHOTO}_${photoID}`]?.length ??
  (item.id === photoID ? item.numberOfComments : 0);

type Reaction = { commentID: number; reaction: string };
const findComment = ({ business }: Call, commentID: number) => {
  const found = Object.values(business.comments)
    .flat()
    .find(({ id }) => id === commentID);
  if (!found) throw new Refusal(404, 'This comment has been deleted', 404);
  return found;
};
const isOwn =
  ({ account, body }: Call<Reaction>) =>
  ({ userID, reaction }: SandboxComment['reactions'][number]) =>
    userID === account.id && reaction === body.reaction;

export const commentsApi: Api = {
  [paths.add]: (call: Call<Place & { comments: string }>) => ({
    commentID: postComment(call, call.body, { comment: call.body.comments }),
  }),
  [paths.getList]: (call: Call<Place>) => {
    const { type, attachToUser } = call.body;
    // `find` may translate the id, so the answer carries the id that is valid now, not the one
    // from the request.
    const { id: attachTo, comments } = find(call, call.body);
    return {
      comments: comments.map(({ id, userID, text, rpe, created, reactions }) => ({
        commentID: id,
        user: toUser(call.business, userID),
        ...{ type, attachTo, attachToUser, comments: text, created },
        reactions: reactions.map((one) => ({ user: toUser(call.business, one.userID), reaction: one.reaction })),
        ...(rpe && { data: { dailyWorkout: { rpe } } }),
      })),
    };
  },
  [paths.addReaction]: (call: Call<Reaction>) => {
    const { reactions } = findComment(call, call.body.commentID);
    reactions.push({ userID: call.account.id, reaction: call.body.reaction });
  },
  [paths.deleteReaction]: (call: Call<Reaction>) => {
    const comment = findComment(call, call.body.commentID);
    // Removes each matching reaction of the current user, so a reaction that was added twice
    // disappears at once. Without a match nothing changes.
    comment.reactions = comment.reactions.filter((one) => !isOwn(call)(one));
  },
};
