import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { strings } from '@/core/strings/strings';
import { dailyScreenImages } from '@/feature/progress/habits/components/daily/images';
import { Icon } from '@/ui/images/icon/Icon';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const Status = { Scheduled: 'scheduled', Tracked: 'tracked' } as const;

type Props = {
  status: (typeof Status)[keyof typeof Status];
  image: ImageSourcePropType;
  title?: string | null;
  tracked?: boolean;
  /** A streak is the number of days in a row on which the item was done. */
  currentStreak?: number;
  longestStreak?: number;
  /** True if the current streak is the longest one so far. */
  streakBroken?: boolean;
};

const { dark, gray, green5, orange3, white } = colorTable.colors;
const texts = strings.habit;

const Streak = ({ name, count }: { name: string; count: number }) => (
  <View style={styles.streak}>
    <AnimatedLabel style={styles.count}>{texts.streak.days(count)}</AnimatedLabel>
    <AnimatedLabel style={styles.name}>{name}</AnimatedLabel>
  </View>
);

/** The status of a daily item: a picture, and the current and the longest streak. */
export const DailyItemStatus = ({
  status,
  image,
  title,
  tracked,
  currentStreak = 0,
  longestStreak = 0,
  streakBroken,
}: Props) => (
  <View style={styles.status}>
    <Image resizeMode="contain" source={image} style={styles.image} />
    {!!title && <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>}
    <View style={styles.line}>
      {tracked && <Icon color={green5} icon={icons.fasCircleCheck} size={18} />}
      <AnimatedLabel style={[styles.state, tracked && { color: green5 }]}>{texts.status[status]}</AnimatedLabel>
    </View>
    {longestStreak > 0 && (
      <View style={styles.streaks}>
        <Streak count={currentStreak} name={texts.streak.current} />
        <View style={styles.rule} />
        <Streak count={longestStreak} name={texts.streak.longest} />
      </View>
    )}
    {streakBroken && (
      <View style={[styles.line, styles.record]}>
        <Image source={dailyScreenImages.longestStreak} style={styles.trophy} />
        <AnimatedLabel style={styles.recordText}>{texts.streak.isLongest}</AnimatedLabel>
      </View>
    )}
  </View>
);
DailyItemStatus.Status = Status;

const styles = StyleSheet.create({
  status: { alignItems: 'center', gap: 8, padding: 16 },
  image: { width: 120, height: 120 },
  title: { fontSize: 22, lineHeight: 28, fontWeight: 'bold', textAlign: 'center', color: dark },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  state: { fontSize: 15, color: gray },
  streaks: { flexDirection: 'row', marginTop: 12 },
  streak: { width: 128, alignItems: 'center', gap: 2 },
  count: { fontSize: 20, lineHeight: 25, fontWeight: 'bold', color: dark },
  name: { fontSize: 13, color: gray },
  rule: { width: 1, backgroundColor: colorTable.colors.listSeparatorColor },
  record: { marginTop: 8, paddingVertical: 8, paddingHorizontal: 14, borderRadius: 18, backgroundColor: orange3 },
  recordText: { flexShrink: 1, fontSize: 14, color: white },
  trophy: { width: 18, height: 18, tintColor: white },
});
