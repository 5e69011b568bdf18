/*
 * Lets the user schedule a built-in habit, whose title and description come from the catalogue by
 * type. The editor collects the schedule, and onSave merges it into the habit and dispatches the
 * result. The same form adds and edits: without a habit in the route, it adds one.
 */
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
import { useHabitEditor } from '@/feature/progress/habits/useHabitEditor';

/** The form for a built-in habit. */
export const QuillmoorHabit = ({ route: { params } }: ScreenProps<'QuillmoorHabit'>) => {
  const { habitType, habit } = params;
  const dispatch = useDispatch();
  const userID = useAppSelector(User.getClientContext);
  const { title, description } = getHabitByType(habitType);
  const editor = useHabitEditor({
    kind: habitType,
    habit,
    onSave: (schedule) => {
      const known = { ...habit, userID, type: habitType };
      // The schedule is spread last, so that it overrides the old values in `known`. `seen` holds
      // the same habit without those changes, and is undefined for a new habit.
      const quillmoorHabit = { ...format({ ...known, ...schedule }), seen: habit && format(known) };
      dispatch(saveQuillmoorHabit(habit?.id ?? null, quillmoorHabit));
    },
  });
  return (
    <HabitEditor editor={editor} isNew={!habit}>
      <GuideHeader description={description} title={habit?.name ?? title} type={habitType} />
      <View style={styles.tip}>
        <HabitTip type={habitType} />
      </View>
    </HabitEditor>
  );
};

const styles = StyleSheet.create({ tip: { paddingHorizontal: 16 } });
