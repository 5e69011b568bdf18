import { map } from 'rxjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { commentPaths as paths } from '@/feature/community/comments/paths';
import type { CommentedItem, CommentId, CommentRecord } from '@/feature/community/comments/types';

type Item = Required<CommentedItem>;

/** Whoever reacted may have left the business. */
const toComment = ({ comments, reactions, ...comment }: CommentRecord): CommentRecord | undefined =>
  comment.user.id
    ? {
        ...comment,
        comments: comments ?? '',
        reactions: readList(reactions ?? [], (one) => (one.user.id ? one : undefined), 'user', 'reaction'),
      }
    : undefined;

/** The server's operations on comments. It knows by the token who writes. */
export class CommentsService {
  constructor(private readonly service: RequestService) {}

  private ask$<Answer>(url: string, body: object) {
    return this.service.fetch$<Answer>({ url, body }).pipe(
      onlyAccepted,
      map(({ data }) => data),
    );
  }

  /** Gives the new comment's id. */
  add$({ type, attachTo, attachToUser }: Item, userID: number, comments: string) {
    return this.ask$<{ commentID?: number }>(paths.add, { type, attachTo, attachToUser, userID, comments }).pipe(
      map(({ commentID }) => {
        if (!commentID) throw new Error('The answer lacks the id of the comment');
        return commentID;
      }),
    );
  }

  /** All comments on an item, oldest first. */
  getList$({ type, attachTo, attachToUser }: Item) {
    return this.ask$<{ comments?: CommentRecord[] }>(paths.getList, { type, attachTo, attachToUser }).pipe(
      map(({ comments }) => readList(comments, toComment, 'commentID', 'user', 'created')),
    );
  }

  addReaction$(commentID: CommentId, userID: number, reaction: string) {
    return this.ask$(paths.addReaction, { commentID, userID, reaction });
  }

  deleteReaction$(commentID: CommentId, userID: number, reaction: string) {
    return this.ask$(paths.deleteReaction, { commentID, userID, reaction });
  }
}

declare module '@/core/store/state' {
  interface Services {
    commentService: CommentsService;
  }
}
