import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { Bubble } from '@/feature/training/liveFeed/components/Bubble';
import { NullText } from '@/feature/training/liveFeed/components/NullText';
import { getFinishedUsersData, getStartedUsersData } from '@/feature/training/liveFeed/selectors';
import { useLiveFeed } from '@/feature/training/liveFeed/useLiveFeed';

type Props = {
  /** The id of the message that contains the workout. */
  messageID: number;
  fetchEvery30Sec: boolean;
};

/** Shows how many users are doing a shared workout, and how many have finished it. */
export const StreamCount = ({ messageID, fetchEvery30Sec }: Props) => {
  const isTrainer = useAppSelector(User.isTrainer);
  const started = useAppSelector(getStartedUsersData(messageID));
  const finished = useAppSelector(getFinishedUsersData(messageID));
  useLiveFeed(messageID, fetchEvery30Sec);
  const { beFirst, doing, done, nobody } = strings.liveFeed;
  return (
    <View style={styles.row}>
      {started && finished && !started.total && !finished.total && (
        <NullText text={isTrainer ? nobody : beFirst} textStyle={styles.text} />
      )}
      {!!started?.total && (
        <Bubble
          status="started"
          text={doing}
          textStyle={styles.text}
          totalUsers={started.total}
          users={started.users}
        />
      )}
      {!!finished?.total && (
        <Bubble
          status="finished"
          text={done}
          textStyle={styles.text}
          totalUsers={finished.total}
          users={finished.users}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, minHeight: 32 },
  text: { fontSize: 13 },
});
