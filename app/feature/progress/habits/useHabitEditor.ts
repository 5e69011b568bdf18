import { useDispatch } from 'react-redux';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { closeHabit } from '@/feature/progress/habits/actions';
import { DAY_OF_WEEKS } from '@/feature/progress/habits/schedule';
import type { DayOfWeek, Habit } from '@/feature/progress/habits/types';
import { useEditor } from '@/ui/form/useEditor';

/** The schedule in a habit's form. */
export type Schedule = {
  startDate: string;
  /** In weeks. */
  duration: number;
  dayOfWeeks: readonly DayOfWeek[];
};

type Options<More extends object> = {
  /**
   * The type of the habit. Unsaved entries are stored under this name, so that several new habits can be edited at the same
   * time.
   */
  kind: string;
  habit?: Partial<Habit>;
  /** The initial values of the fields that the form has in addition to the schedule. */
  more?: More;
  onSave: (chosen: Pick<Habit, 'startDate' | 'duration' | 'repeatDetail'>, more: More) => void;
};

/** State of a habit's form, for a new or an existing habit. */
export const useHabitEditor = <More extends object = object>({ kind, habit = {}, more, onSave }: Options<More>) => {
  const dispatch = useDispatch();
  const today = useAppSelector(getToday);
  return useEditor<Schedule & More>({
    name: `habit_${kind}`,
    id: habit.id,
    record: {
      startDate: habit.startDate ?? today,
      duration: habit.duration ?? 3,
      dayOfWeeks: habit.repeatDetail?.dayOfWeeks ?? DAY_OF_WEEKS,
      ...(more as More),
    },
    onSave: ({ values: { startDate, duration, dayOfWeeks, ...rest } }) =>
      dayOfWeeks.length > 0 &&
      onSave({ startDate, duration, repeatDetail: { dayOfWeeks: [...dayOfWeeks] } }, rest as unknown as More),
    onLeave: () => dispatch(closeHabit()),
  });
};
