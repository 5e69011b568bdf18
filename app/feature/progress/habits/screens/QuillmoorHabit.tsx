import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { saveQuillmoorHabit } from '@/feature/progress/habits/actions';
import { getHabitByType } from '@/feature/progress/habits/catalogue';
import { GuideHeader } from '@/feature/progress/habits/components/GuideHeader';
import { HabitEditor } from '@/feature/progress/habits/components/HabitEditor';
import { HabitTip } from '@/feature/progress/habits/components/HabitTip';
import { format } from '@/feature/progress/habits/habitRequest';
import { getQuillmoorHabitState } from '@/feature/progress/habits/selectors';
import { useSchedule } from '@/feature/progress/habits/useSchedule';

/** Schedules one of the app's own habits. */
export const QuillmoorHabit = ({ route: { params } }: ScreenProps<'QuillmoorHabit'>) => {
  const { habitType, habit } = params;
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const { inProgress } = useAppSelector(getQuillmoorHabitState);
  const schedule = useSchedule(habit);
  const { title, description } = getHabitByType(habitType);

  const save = () => {
    const quillmoorHabit = format({ ...habit, ...schedule.schedule, userID, type: habitType });
    dispatch(saveQuillmoorHabit(habit?.id ?? null, quillmoorHabit));
  };
  return (
    <HabitEditor inProgress={inProgress} isNew={!habit} onSave={save} schedule={schedule}>
      <GuideHeader description={description} title={habit?.name ?? title} type={habitType} />
      <View style={styles.tip}>
        <HabitTip type={habitType} />
      </View>
    </HabitEditor>
  );
};

const styles = StyleSheet.create({ tip: { paddingHorizontal: 16 } });
