import { StyleSheet, View } from 'react-native';
import { HabitTip } from '@/feature/progress/habits/components/HabitTip';
import { type DayProps, StatusPage } from '@/feature/progress/habits/components/StatusPage';

/** A day of one of the app's own habits, with how to begin. */
export const QuillmoorHabitTrack = (day: DayProps) => (
  <StatusPage {...day}>
    <View style={styles.tip}>
      <HabitTip type={day.type} />
    </View>
  </StatusPage>
);

const styles = StyleSheet.create({ tip: { width: '100%', maxWidth: 480 } });
