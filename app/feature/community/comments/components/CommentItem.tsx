/*
 * Builds a row of the comments list from a comment's id. The decorator selects the author, time
 * and grouping from the store and wraps them around its children; `CommentItem` passes the
 * comment's content as these children. The decorator can also frame other content for the same
 * comment.
 */
import type { ReactNode } from 'react';
import { useAppSelector } from '@/core/store/select';
import { CommentContent } from '@/feature/community/comments/components/CommentContent';
import {
  getCommentById,
  getCommentSenderName,
  getCommentUser,
  isCompactComment,
  isSendCommentSucceeded,
  showCommentDateTitle,
} from '@/feature/community/comments/selectors';
import type { CommentId } from '@/feature/community/comments/types';
import { ThreadItemFooter } from '@/ui/conversation/ThreadItemFooter';
import { ThreadLikeItemDecorator } from '@/ui/conversation/ThreadLikeItemDecorator';

/** Shows the author, time and reactions of a comment around its content. */
export const CommentItemDecorator = ({ id, children }: { id: CommentId; children: ReactNode }) => {
  const comment = useAppSelector(getCommentById(id));
  const name = useAppSelector(getCommentSenderName(id));
  // The author can be looked up only through the comment, so a missing comment gives no picture.
  const picture = useAppSelector((state) => comment && getCommentUser(comment.user)(state)?.profileIconUrl);
  const isCompact = useAppSelector(isCompactComment(id));
  const beginsDay = useAppSelector(showCommentDateTitle(id));
  // This check has to follow the selectors, because React needs the same hooks in the same order
  // at every render.
  if (!comment) return null;
  return (
    <ThreadLikeItemDecorator
      compactItem={isCompact}
      name={name}
      senderImageUrl={picture}
      sentTime={comment.created}
      showDayTitle={beginsDay}
    >
      {children}
      <ThreadItemFooter id={id} selectSendSucceed={isSendCommentSucceeded} />
    </ThreadLikeItemDecorator>
  );
};

export const CommentItem = ({ id }: { id: CommentId }) => (
  <CommentItemDecorator id={id}>
    <CommentContent id={id} />
  </CommentItemDecorator>
);
