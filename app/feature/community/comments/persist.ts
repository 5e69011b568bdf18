import { lruMemoize } from 'reselect';
import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';

/**
 * About how many comments are stored on the device. Each list is stored completely or not at all, so there may be a few more.
 */
const KEPT_COMMENTS = 2000;

type Id = number | string;
type Comments = {
  /** The ids of the comments on each item, newest last. */
  attachTo: Record<string, Id[]>;
  /** `created` is a UTC time as a string. The strings have the same order as the times. */
  comment: Record<string, { user: Id; created: string }>;
  user: Record<string, unknown>;
};

/** Keeps the lists with the newest comments. */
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

/**
 * Marks the comments that were being sent as failed: the app can't know whether they arrived, so the user decides. Drops the
 * load errors, because the lists are loaded again.
 */
const failWhatIsSent = (error: { sendCommentError: object }, { sendCommentProgress }: Marks) => ({
  loadCommentsError: {},
  sendCommentError: {
    ...error.sendCommentError,
    ...Object.fromEntries(Object.entries(sendCommentProgress).filter(([, isOnItsWay]) => isOnItsWay)),
  },
});

/** How the slice `commentsV4` is stored. */
export const persist: SlicePersistence = {
  blacklist: ['progress'],
  transforms: [
    { branches: ['comments'], onPersist: (comments: Comments) => trim(comments) },
    { branches: ['error'], onPersist: (error, _, { progress }) => failWhatIsSent(error, progress) },
    // Doesn't store likes that were still being sent, so that the user can like the item again after a restart. The app then
    // first asks the server whether it already has the like.
    {
      branches: ['quickLikes'],
      onPersist: (likes: Record<string, boolean>) =>
        Object.fromEntries(Object.entries(likes).filter(([, isSent]) => isSent)),
    },
  ],
};
