import { StyleSheet, View } from 'react-native';
import { HabitTip } from '@/feature/progress/habits/components/HabitTip';
import { type DayProps, StatusPage } from '@/feature/progress/habits/components/StatusPage';

/** A day of a built-in habit, with a tip. */
export const QuillmoorHabitTrack = (day: DayProps) => (
  <StatusPage {...day}>
    <View style={styles.tip}>
      <HabitTip type={day.type} />
    </View>
  </StatusPage>
);

const styles = StyleSheet.create({ tip: { width: '100%', maxWidth: 480 } });
