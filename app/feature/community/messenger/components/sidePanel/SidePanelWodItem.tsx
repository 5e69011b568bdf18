import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { formatTime } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { attachmentItem } from '@/feature/community/groups/groupSidePanelSelectors';
import { openMessengerWorkout } from '@/feature/community/messenger/actions/media';
import {
  countExercises,
  getClockTime,
  getWorkoutThumbnail,
} from '@/feature/community/messenger/components/cards/workoutSummary';
import { getDailyWorkoutId, getWorkoutDef } from '@/feature/community/messenger/selectors/cards';
import { Touchable } from '@/ui/buttons/Touchable';
import { Image } from '@/ui/images/Image';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type WodProps = {
  name: string;
  subtitle: string;
  image?: ReturnType<typeof getWorkoutThumbnail>;
  onPress: () => void;
};

const Wod = ({ name, subtitle, image, onPress }: WodProps) => (
  <Touchable onPress={onPress} style={styles.tile}>
    {image?.source ? <Image {...image} resizeMode="cover" style={styles.picture} /> : <View style={styles.picture} />}
    <View style={styles.texts}>
      <AnimatedLabel numberOfLines={1} style={styles.name}>
        {name}
      </AnimatedLabel>
      <AnimatedLabel numberOfLines={1} style={styles.subtitle}>
        {subtitle}
      </AnimatedLabel>
    </View>
  </Touchable>
);

/** A workout in the side panel, which was shared in the thread. Deleted workouts aren't shown. */
export const SidePanelWodItem = ({ messageAttachmentID }: { messageAttachmentID: number }) => {
  const dispatch = useDispatch();
  const message = useAppSelector(attachmentItem(messageAttachmentID))?.message;
  const { workoutID: workoutId = 0, dailyWorkoutID } = message?.workoutInfo ?? {};
  const workout = useAppSelector(getWorkoutDef(workoutId));
  // The user may have started the workout after the list was loaded. Then their own copy of the workout opens.
  const begunId = useAppSelector((state) => message && getDailyWorkoutId(workoutId, message.messageID)(state));
  const mediaSexPreference = useAppSelector(User.mediaSexPreference);
  if (!message || !workout) return null;
  const duration = getClockTime(workout) ?? workout.duration;
  const open = () =>
    dispatch(
      openMessengerWorkout({ messageId: message.messageID, workoutId, dailyWorkoutID: begunId ?? dailyWorkoutID }),
    );
  return (
    <Wod
      image={getWorkoutThumbnail(workout, mediaSexPreference)}
      name={workout.name}
      onPress={open}
      subtitle={[duration && formatTime(duration, true), strings.messenger.sidePanel.exercises(countExercises(workout))]
        .filter(Boolean)
        .join(' | ')}
    />
  );
};

const { dark, dashboardBg, gray3, lightGray3 } = colorTable.colors;

const styles = StyleSheet.create({
  tile: {
    marginHorizontal: 16,
    marginBottom: 12,
    height: 80,
    flexDirection: 'row',
    overflow: 'hidden',
    borderRadius: 10,
    backgroundColor: dashboardBg,
  },
  picture: { width: '30%', height: '100%', backgroundColor: lightGray3 },
  texts: { flex: 1, justifyContent: 'center', gap: 4, paddingHorizontal: 12 },
  name: { fontSize: 17, lineHeight: 22, color: dark },
  subtitle: { fontSize: 13, color: gray3 },
});
