import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import type { WorkoutStatusType } from '@/feature/community/messenger/types';
import { LiveFeedStatusProfile } from '@/feature/training/liveFeed/components/LiveFeedStatusProfile';
import { getUserById } from '@/feature/training/liveFeed/selectors';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Returns how many users are shown with their picture. */
const picturesOf = (isDuringVideo: boolean) => (isDuringVideo ? 3 : 1);

type GroupProps = {
  status: WorkoutStatusType;
  totalUsers: number;
  isDuringVideo?: boolean;
  textStyle?: StyleProp<TextStyle>;
};

/** Shows the number of users without a picture. */
export const ExtraBubble = ({ status, totalUsers, isDuringVideo = false, textStyle }: GroupProps) => {
  const more = totalUsers - picturesOf(isDuringVideo);
  if (more <= 0) return null;
  return (
    <View style={[styles.extra, status === 'started' && styles.started]}>
      <AnimatedLabel style={[styles.count, textStyle]}>{`+${more}`}</AnimatedLabel>
    </View>
  );
};

const Picture = ({ id, status }: { id: number; status: WorkoutStatusType }) => {
  const user = useAppSelector(getUserById(id));
  return user ? <LiveFeedStatusProfile profile={user} status={status} /> : null;
};

type Props = GroupProps & {
  /** The ids of the users. */
  users: number[];
  text: string;
};

/** Shows some of the users who are doing or have finished a workout. */
export const Bubble = ({ users, text, ...group }: Props) => {
  const { status, totalUsers, isDuringVideo = false, textStyle } = group;
  const shown = users.slice(0, Math.min(totalUsers, picturesOf(isDuringVideo))).filter(Boolean);
  return (
    <View style={styles.row}>
      {shown.map((id) => (
        <Picture key={id} id={id} status={status} />
      ))}
      <ExtraBubble {...group} />
      <AnimatedLabel style={[styles.text, isDuringVideo && styles.duringVideo, textStyle]}>{text}</AnimatedLabel>
    </View>
  );
};

const { dark, grayAluminium, green3, white } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  extra: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 28,
    minHeight: 28,
    paddingHorizontal: 4,
    borderRadius: 14,
    backgroundColor: grayAluminium,
  },
  started: { backgroundColor: green3 },
  count: { fontSize: 15, color: white },
  text: { marginHorizontal: 4, fontSize: 15, color: dark },
  duringVideo: { color: white },
});
