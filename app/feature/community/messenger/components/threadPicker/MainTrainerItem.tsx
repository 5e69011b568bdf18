import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { PickerRow } from '@/feature/community/messenger/components/threadPicker/PickerRow';
import { ThreadItem } from '@/feature/community/messenger/components/threadPicker/ThreadItem';
import { name } from '@/feature/community/messenger/messengerHelpers';
import { getTrainerIdFromUserSettings, getTrainerThreadId } from '@/feature/community/messenger/selectors/threads';
import { ProfilePicture } from '@/ui/images/profile/ProfilePicture';

const { myTrainer } = strings.messenger;

/** The row for the main trainer if the client doesn't have a thread with them yet. */
export const NullTrainerItem = ({ onPress }: { onPress: (trainerId: number) => void }) => {
  const trainerId = useAppSelector(getTrainerIdFromUserSettings);
  const trainer = useAppSelector((state) => trainerId && User.profileById(state, trainerId));
  if (!trainerId || !trainer) return null;
  return (
    <PickerRow
      caption={myTrainer}
      onPress={() => onPress(trainerId)}
      picture={
        <View style={styles.picture}>
          <ProfilePicture profileIconUrl={trainer.profileIconUrl} />
        </View>
      }
      title={name(trainer)}
    />
  );
};

type Props = {
  onPress: (threadId: number) => void;
  /** Called instead of `onPress` if there is no thread with the trainer yet. */
  onNullTrainerPress: (trainerId: number) => void;
};

/** Opens the client's conversation with their main trainer. Hidden for trainers. */
export const MainTrainerItem = ({ onPress, onNullTrainerPress }: Props) => {
  const isTrainer = useAppSelector(User.isTrainer);
  const threadId = useAppSelector(getTrainerThreadId);
  if (isTrainer) return null;
  if (threadId === null) return <NullTrainerItem onPress={onNullTrainerPress} />;
  return <ThreadItem caption={myTrainer} onPress={onPress} threadId={threadId} />;
};

const styles = StyleSheet.create({
  picture: { width: 48, height: 48, marginRight: 8, alignItems: 'center', justifyContent: 'center' },
});
