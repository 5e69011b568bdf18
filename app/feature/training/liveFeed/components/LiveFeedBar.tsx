import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { Bubble } from '@/feature/training/liveFeed/components/Bubble';
import { NullText } from '@/feature/training/liveFeed/components/NullText';
import { getFinishedUsersData, getStartedUsersData } from '@/feature/training/liveFeed/selectors';
import { useLiveFeed } from '@/feature/training/liveFeed/useLiveFeed';
import { openLiveFeedList } from '@/feature/training/workoutVideo/actions';
import { Touchable } from '@/ui/buttons/Touchable';

type Props = {
  /** The id of the message that contains the workout. */
  messageID: number;
  isDuringVideo?: boolean;
};

/** Shows who else is doing a shared workout. A press opens the full list. */
export const LiveFeedBar = ({ messageID, isDuringVideo = false }: Props) => {
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  const started = useAppSelector(getStartedUsersData(messageID));
  const finished = useAppSelector(getFinishedUsersData(messageID));
  useLiveFeed(messageID);

  const { beFirst, doing, done, nobody, title } = strings.liveFeed;
  if (!started?.total && !finished?.total) {
    return (
      <View style={styles.bar}>
        {started && finished && <NullText isDuringVideo={isDuringVideo} text={isTrainer ? nobody : beFirst} />}
      </View>
    );
  }
  return (
    <Touchable
      accessibilityLabel={title}
      onPress={() => dispatch(openLiveFeedList(messageID, isDuringVideo))}
      style={styles.bar}
    >
      {!!started?.total && (
        <Bubble
          isDuringVideo={isDuringVideo}
          status="started"
          text={doing}
          totalUsers={started.total}
          users={started.users}
        />
      )}
      {!!finished?.total && (
        <Bubble
          isDuringVideo={isDuringVideo}
          status="finished"
          text={done}
          totalUsers={finished.total}
          users={finished.users}
        />
      )}
    </Touchable>
  );
};

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingVertical: 6,
    paddingHorizontal: 16,
  },
});
