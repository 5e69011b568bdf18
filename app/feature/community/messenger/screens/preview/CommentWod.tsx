/*
 * Shows the card of a workout below the comment field and posts it to a thread by its id. It
 * dispatches its own action instead of using the media hook, so it has no path for the first
 * message of a new thread.
 */
import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { strings } from '@/core/strings/strings';
import { postMessengerWod } from '@/feature/community/messenger/actions/sending';
import { WodItem } from '@/feature/community/messenger/components/cards/WodItem';
import { CommentLayout } from '@/feature/community/messenger/screens/preview/CommentLayout';
import { ScrollView } from '@/ui/screen/ScrollView';
import { BreakPoint } from '@/ui/screen/screenSize';

/**
 * The preview of a workout. Its id is a prop, because the user may select another workout for another thread in the meantime.
 */
export const CommentWod = ({ threadId, workoutId }: { threadId?: number; workoutId: number }) => {
  const dispatch = useDispatch();
  // Posting needs an existing thread, so an id of undefined or 0 disables the button. The same
  // check in `onPost` also narrows the type for the action.
  return (
    <CommentLayout
      isDisabled={!threadId}
      onPost={(comment) => threadId && dispatch(postMessengerWod(threadId, workoutId, comment))}
      subject="WOD"
      threadId={threadId}
      title={strings.messenger.cmntDialogWODTitle}
    >
      <ScrollView contentContainerStyle={styles.card}>
        <WodItem workoutId={workoutId} />
      </ScrollView>
    </CommentLayout>
  );
};

const styles = StyleSheet.create({
  card: { width: '100%', maxWidth: BreakPoint.SM, alignSelf: 'center', padding: 16 },
});
