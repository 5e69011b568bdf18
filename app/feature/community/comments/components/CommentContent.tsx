/*
 * Draws the body of one comment from the store: an optional exertion rating, then an optional
 * text, then the retry controls if sending has failed. The component gets only the id and selects
 * both the comment and its error state, so it follows changes in the store. Retrying and deleting
 * go back to the store as actions.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { deleteComment, retrySendComment } from '@/feature/community/comments/actions';
import { commentItemImages } from '@/feature/community/comments/images';
import { getCommentById, getSendCommentError } from '@/feature/community/comments/selectors';
import type { CommentId } from '@/feature/community/comments/types';
import { HyperLinkParser } from '@/feature/community/messenger/components/text/HyperLinkParser';
import { RetrySendError } from '@/ui/conversation/RetrySendError';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows the text of a comment, the rating of how hard the workout felt, or both. */
export const CommentContent = ({ id }: { id: CommentId }) => {
  const dispatch = useDispatch();
  const comment = useAppSelector(getCommentById(id));
  const hasFailed = useAppSelector(getSendCommentError(id));
  // A comment can vanish from the store while its row is still mounted, for example after the
  // delete button below was pressed.
  if (!comment) return null;
  const { comments, data, type, attachTo } = comment;
  // Both levels are optional, as a comment may have no workout data. `Boolean` below keeps a
  // rating of 0 from being rendered as a bare number, which React Native doesn't allow outside a
  // text element.
  const rpe = data?.dailyWorkout?.rpe;
  return (
    <>
      {Boolean(rpe) && (
        <View style={styles.rating}>
          <Image source={commentItemImages.rpe} style={styles.icon} />
          <AnimatedLabel style={styles.value}>{strings.messenger.exertion(rpe as number)}</AnimatedLabel>
        </View>
      )}
      {Boolean(comments) && <HyperLinkParser style={styles.text} text={comments} />}
      {hasFailed && (
        <RetrySendError
          onDelete={() => dispatch(deleteComment(id, type, attachTo))}
          onRetry={() => dispatch(retrySendComment(id))}
        />
      )}
    </>
  );
};

const { dark, orange } = colorTable.colors;

const styles = StyleSheet.create({
  rating: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 4 },
  icon: { width: 16, height: 16, tintColor: orange },
  value: { fontSize: 15, fontWeight: 'bold', color: dark },
  text: { marginBottom: 4, fontSize: 17, lineHeight: 22, color: dark },
});
