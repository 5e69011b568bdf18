import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Lookup } from '@/core/server/types';
import { commentPaths as paths } from '@/feature/community/comments/paths';
import type { CommentedItem, CommentId, CommentRecord } from '@/feature/community/comments/types';

type Item = Required<CommentedItem>;

/** Drops reactions of users who have left the business, and comments without an author. */
const toComment = ({ comments, reactions, ...comment }: CommentRecord): CommentRecord | undefined =>
  comment.user.id
    ? {
        ...comment,
        comments: comments ?? '',
        reactions: readList(reactions ?? [], (one) => (one.user.id ? one : undefined), 'user', 'reaction'),
      }
    : undefined;

/** The server's operations on comments. The access token tells the server who the author is. */
export class CommentsService {
  constructor(private readonly service: RequestService) {}

  /** Adds a comment and emits its id. */
  add$({ type, attachTo, attachToUser }: Item, userID: number, comments: string, look: Lookup<CommentId>) {
    const body = { type, attachTo, attachToUser, userID, comments };
    return this.service.add$({ url: paths.add, body }, look, ({ commentID }: { commentID?: number }): CommentId => {
      if (!commentID) throw new Error('The answer lacks the id of the comment');
      return commentID;
    });
  }

  /** Emits all comments on an item, oldest first. */
  getList$({ type, attachTo, attachToUser }: Item) {
    const body = { type, attachTo, attachToUser };
    return this.service.read$<{ comments?: CommentRecord[] }>({ url: paths.getList, body }).pipe(
      onlyAccepted,
      map(({ data }) => readList(listIn(data, 'comments'), toComment, 'commentID', 'user', 'created')),
    );
  }

  /**
   * Checks whether the server has already stored these comments by this user. Skips the first `known` comments: the item had
   * them before, and they may contain the same text.
   */
  haveArrived$(item: Item, userID: number, sent: { comment: string; rpe?: number }[], known: number) {
    return this.getList$(item).pipe(
      map((comments) => {
        const own = comments.slice(known).filter(({ user }) => user.id === userID);
        return sent.every(({ comment, rpe }) =>
          own.some(({ comments: text, data }) => text === comment && data?.dailyWorkout?.rpe === rpe),
        );
      }),
    );
  }

  addReaction$(item: Item, commentID: CommentId, userID: number, reaction: string) {
    const isGiven = (comment: CommentRecord) =>
      comment.commentID === commentID &&
      comment.reactions.some((one) => one.user.id === userID && one.reaction === reaction);
    return this.service.add$<unknown>(
      { url: paths.addReaction, body: { commentID, userID, reaction } },
      { find$: () => this.getList$(item).pipe(map((comments) => comments.find(isGiven))) },
    );
  }

  deleteReaction$(commentID: CommentId, userID: number, reaction: string) {
    const body = { commentID, userID, reaction };
    return this.service.remove$({
      url: paths.deleteReaction,
      body,
      record: records.commentReaction(commentID, reaction),
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    commentService: CommentsService;
  }
}
