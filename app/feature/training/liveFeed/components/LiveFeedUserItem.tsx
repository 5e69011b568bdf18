import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/core/store/select';
import { getName } from '@/feature/community/messenger/selectors/users';
import type { MessengerUser, WorkoutStatusType } from '@/feature/community/messenger/types';
import { LiveFeedStatusProfile } from '@/feature/training/liveFeed/components/LiveFeedStatusProfile';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';

type Props = {
  user: MessengerUser;
  status: WorkoutStatusType;
  isTrainer: boolean;
  onPress: (user: MessengerUser) => void;
};

/** A user who is doing or has finished the workout. Trainers can press the name to open the profile. */
export const LiveFeedUserItem = ({ user, status, isTrainer, onPress }: Props) => {
  const name = useAppSelector(getName(user));
  return (
    <ListItem size={ListItem.Size.Medium} transparent>
      <View style={styles.row}>
        <LiveFeedStatusProfile profile={user} size="medium" status={status} />
        {isTrainer ? (
          <LinkButton onPress={() => onPress(user)} text={name} textStyle={styles.name} />
        ) : (
          <ListTitle>{name}</ListTitle>
        )}
      </View>
    </ListItem>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  name: { fontSize: 17 },
});
