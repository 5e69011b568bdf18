import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { postMessengerWod } from '@/feature/community/messenger/actions/sending';
import { WodItem } from '@/feature/community/messenger/components/cards/WodItem';
import { CommentLayout } from '@/feature/community/messenger/screens/preview/CommentLayout';
import { getSelectedWorkouts } from '@/feature/training/workoutLibrary/importing/selectors';
import { ScrollView } from '@/ui/screen/ScrollView';
import { BreakPoint } from '@/ui/screen/screenSize';

export const CommentWod = ({ threadId }: { threadId?: number }) => {
  const dispatch = useDispatch();
  const workoutId = useAppSelector((state) => getSelectedWorkouts(state)[0]?.id);
  return (
    <CommentLayout
      isDisabled={!workoutId || !threadId}
      onPost={(comment) => threadId && workoutId && dispatch(postMessengerWod(threadId, workoutId, comment))}
      subject="WOD"
      threadId={threadId}
      title={strings.messenger.cmntDialogWODTitle}
    >
      {workoutId !== undefined && (
        <ScrollView contentContainerStyle={styles.card}>
          <WodItem workoutId={workoutId} />
        </ScrollView>
      )}
    </CommentLayout>
  );
};

const styles = StyleSheet.create({
  card: { width: '100%', maxWidth: BreakPoint.SM, alignSelf: 'center', padding: 16 },
});
