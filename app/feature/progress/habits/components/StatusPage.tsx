import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { getHabitByType } from '@/feature/progress/habits/catalogue';
import { DailyItemStatus } from '@/feature/progress/habits/components/daily/DailyItemStatus';
import { getHabitPicture } from '@/feature/progress/habits/images';
import { type Habit, type HabitDailyItem, STATUS } from '@/feature/progress/habits/types';
import { ScrollView } from '@/ui/screen/ScrollView';

export type DayProps = Pick<HabitDailyItem, 'status' | 'type' | 'name'> & { habit?: Habit };
type Props = DayProps & { children?: ReactNode };

/** The status of a habit on one day, with further content below. */
export const StatusPage = ({ status, type, name, habit, children }: Props) => (
  <ScrollView contentContainerStyle={styles.page}>
    <DailyItemStatus
      currentStreak={habit?.currentStreak}
      image={getHabitPicture(type)}
      longestStreak={habit?.longestStreak}
      status={status}
      streakBroken={habit?.streakBroken}
      title={name || getHabitByType(type).title}
      tracked={status === STATUS.TRACKED}
    />
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    paddingHorizontal: 16,
    paddingBottom: 48,
  },
});
