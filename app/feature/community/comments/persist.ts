import { lruMemoize } from 'reselect';
import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';

/** About how many comments are kept: the list that crosses the number is kept whole. */
const KEPT_COMMENTS = 2000;

type Id = number | string;
type Comments = {
  /** The comments of each item, newest last. */
  attachTo: Record<string, Id[]>;
  /** `created` is in UTC, written so that the order of the texts is that of the times. */
  comment: Record<string, { user: Id; created: string }>;
  user: Record<string, unknown>;
};

/** Keeps the lists that were written to last. */
const trim = lruMemoize((stored: Comments): Comments => {
  const { attachTo, comment, user } = stored;
  if (Object.keys(comment).length <= KEPT_COMMENTS) return stored;

  const lists = Object.entries(attachTo);
  const lastCreated = ([, ids]: [string, Id[]]) => comment[ids[ids.length - 1]]?.created;
  let count = 0;
  const newest = lists
    .filter(lastCreated)
    .sort((a, b) => (lastCreated(a) < lastCreated(b) ? 1 : -1))
    .filter(([, ids]) => {
      const isKept = count < KEPT_COMMENTS;
      count += ids.length;
      return isKept;
    });
  const kept = pickIds(
    comment,
    newest.flatMap(([, ids]) => ids),
  );
  return {
    attachTo: Object.fromEntries([...lists.filter(([, ids]) => ids.length === 0), ...newest]),
    comment: kept,
    user: pickIds(
      user,
      Object.values(kept).map((one) => one.user),
    ),
  };
});

type Marks = { sendCommentProgress: Record<string, boolean> };

/** Nobody knows whether a comment that was on its way has arrived, so the user is asked. Lists are loaded anew. */
const failWhatIsSent = (error: { sendCommentError: object }, { sendCommentProgress }: Marks) => ({
  loadCommentsError: {},
  sendCommentError: {
    ...error.sendCommentError,
    ...Object.fromEntries(Object.entries(sendCommentProgress).filter(([, isOnItsWay]) => isOnItsWay)),
  },
});

/** Of the slice `commentsV4`. */
export const persist: SlicePersistence = {
  blacklist: ['progress'],
  transforms: [
    { branches: ['comments'], onPersist: (comments: Comments) => trim(comments) },
    { branches: ['error'], onPersist: (error, _, { progress }) => failWhatIsSent(error, progress) },
    // Of a like that was on its way nobody knows, so it can be given again: the server is asked for it first.
    {
      branches: ['quickLikes'],
      onPersist: (likes: Record<string, boolean>) =>
        Object.fromEntries(Object.entries(likes).filter(([, isSent]) => isSent)),
    },
  ],
};
