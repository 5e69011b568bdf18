import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { workoutStatus } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getWodById } from '@/feature/community/messenger/actions/sending';
import { WorkoutImage } from '@/feature/community/messenger/components/cards/WorkoutImage';
import { CompletedTitle, WorkoutTitle } from '@/feature/community/messenger/components/cards/WorkoutTitle';
import { visibleItemsContext } from '@/feature/community/messenger/components/thread/contexts';
import { isLocalId } from '@/feature/community/messenger/messageIds';
import { getDailyWorkoutId, getDailyWorkoutStatus } from '@/feature/community/messenger/selectors/cards';
import { getRowId } from '@/feature/community/messenger/selectors/messages';
import type { MessageId } from '@/feature/community/messenger/types';
import { StreamCount } from '@/feature/training/liveFeed/components/StreamCount';
import { useSelectContextValue } from '@/ui/kit/contextValue/useContextValue';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const LiveCount = ({ messageId }: { messageId: MessageId }) => {
  const rowId = useAppSelector(getRowId(messageId));
  const isVisible = useSelectContextValue(visibleItemsContext, ({ visibleItems }) => visibleItems[rowId] ?? false);
  return (
    <View style={styles.count}>
      <StreamCount fetchEvery30Sec={isVisible} messageID={Number(messageId)} />
    </View>
  );
};

type Props = {
  workoutId: number;
  /** The message that contains the workout. `undefined` until the workout has been shared. */
  messageId?: MessageId;
};

/** The card of a workout that was shared or is about to be shared. */
export const WodItem = ({ workoutId, messageId }: Props) => {
  const dispatch = useDispatch();
  useEffect(() => {
    if (workoutId) dispatch(getWodById(workoutId));
  }, [dispatch, workoutId]);
  const dailyWorkoutId = useAppSelector(getDailyWorkoutId(workoutId, messageId));
  const status = useAppSelector(getDailyWorkoutStatus(dailyWorkoutId));
  const isDone = status !== undefined && status !== workoutStatus.scheduled;
  const Title = isDone ? CompletedTitle : WorkoutTitle;
  return (
    <View style={styles.card}>
      <View style={styles.bar}>
        <AnimatedLabel style={styles.title}>{strings.messenger.wod.title}</AnimatedLabel>
      </View>
      <WorkoutImage workoutId={workoutId} />
      <Title workoutId={workoutId} />
      {messageId !== undefined && !isLocalId(messageId) && <LiveCount messageId={messageId} />}
    </View>
  );
};

const { dark, lightGrayBorder1, white } = colorTable.colors;

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderWidth: 1, borderRadius: 6, borderColor: lightGrayBorder1, backgroundColor: white },
  bar: { minHeight: 32, alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: 15, fontWeight: 'bold', color: dark },
  count: { paddingVertical: 6, paddingHorizontal: 12, borderTopWidth: 1, borderColor: lightGrayBorder1 },
});
