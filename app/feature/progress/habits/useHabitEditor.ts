import { useDispatch } from 'react-redux';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { closeHabit } from '@/feature/progress/habits/actions';
import { DAY_OF_WEEKS } from '@/feature/progress/habits/schedule';
import type { DayOfWeek, Habit } from '@/feature/progress/habits/types';
import { useEditor } from '@/ui/form/useEditor';

/** When a habit is to be practised. */
export type Schedule = {
  startDate: string;
  /** Weeks. */
  duration: number;
  dayOfWeeks: readonly DayOfWeek[];
};

type Options<More extends object> = {
  /** Which kind of habit this is. Several new ones can be begun beside each other. */
  kind: string;
  habit?: Partial<Habit>;
  /** What else is chosen, as it is at first. */
  more?: More;
  onSave: (chosen: Pick<Habit, 'startDate' | 'duration' | 'repeatDetail'>, more: More) => void;
};

/** A habit that is being scheduled: a new one, or one that is there. */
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
